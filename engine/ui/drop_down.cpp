/*
 * Shows the chosen text on its own Button and fills the list with copies of a hidden option. Open
 * makes a copy for each text, a click on one leads to Choose, and Close destroys them all.
 */
#include "engine/ui/drop_down.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/ui/button.h"

namespace engine {

static const Registered<DropDown> registered;

void DropDown::Fields(FieldList& f) {
  f("OnChange", OnChange)("options", options)("chosen", chosen)("opened", opened)("option", option);
  f("Open", &DropDown::Open)("Close", &DropDown::Close);
}

void DropDown::OnCreated() {
  object.Need<Button>().OnClick.Add(this, &DropDown::Open);
  option->SetActive(false);
  Close();
  SetOptions(options);
}

void DropDown::SetOptions(std::vector<std::string> texts) {
  options = std::move(texts);
  // Fewer texts pull the choice back without raising OnChange: chosen 5 of 3 texts becomes 2. With
  // none it becomes 0, which is why the options are checked before they are indexed.
  chosen = std::clamp(chosen, 0, std::max(static_cast<int>(options.size()) - 1, 0));
  object.Need<Button>().SetText(options.empty() ? "" : options[chosen]);
}

void DropDown::Choose(int index) {
  Close();
  if (index == chosen || index < 0 || index >= static_cast<int>(options.size())) return;
  chosen = index;
  object.Need<Button>().SetText(options[chosen]);
  OnChange.Raise(chosen);
}

void DropDown::Open() {
  // Clears the last list first, so that opening twice doesn't show each text twice.
  Close();
  opened->SetActive(true);
  for (size_t i = 0; i < options.size(); ++i) {
    Object& copy = object.world.Copy(*option, option->Parent());
    buttons.push_back(copy);
    copy.SetActive(true);
    Button& button = copy.Need<Button>();
    button.SetText(options[i]);
    button.OnClick.Add(this, [this, i] { Choose(static_cast<int>(i)); });
  }
}

void DropDown::Close() {
  for (const Ref<Object>& button : buttons)
    if (button) button->Destroy();
  buttons.clear();
  opened->SetActive(false);
}

}  // namespace engine
