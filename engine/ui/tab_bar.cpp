#include "engine/ui/tab_bar.h"

#include "engine/core/object.h"
#include "engine/ui/toggle.h"

namespace engine {

static const Registered<TabBar> registered;

void TabBar::Fields(FieldList& f) { f("pages", pages)("OnChange", OnChange)("Select", &TabBar::Select); }

void TabBar::OnCreated() {
  const std::vector<Toggle*> tabs = object.Need<ToggleGroup>().Toggles();
  for (int i = 0; i < std::ssize(tabs); ++i) {
    if (tabs[i]->IsOn()) selected = i;
    tabs[i]->OnChange.Add(this, [this, i](bool isOn) {
      if (!isOn) return;
      ShowPage(i);
      OnChange.Raise(i);
    });
  }
  if (!tabs.empty()) tabs[selected]->SetOnQuietly(true);
  ShowPage(selected);
}

void TabBar::Select(int index) { object.Need<ToggleGroup>().Toggles().at(index)->SetOn(true); }

void TabBar::ShowPage(int index) {
  selected = index;
  for (int i = 0; i < std::ssize(pages); ++i) pages[i]->SetActive(i == index);
}

}  // namespace engine
