#include "engine/ui/toggle.h"

#include "engine/core/object.h"

namespace engine {

static const Registered<Toggle> registeredToggle;
static const Registered<ToggleGroup> registeredGroup;

void Toggle::Fields(FieldList& f) {
  f("OnChange", OnChange)("on", on)("whenOn", whenOn)("whenOff", whenOff)("interactable", interactable);
  f("SetOn", &Toggle::SetOn);
}

void Toggle::SetOn(bool newOn) {
  if (on == newOn) return;
  ToggleGroup* group = newOn ? object.GetInParents<ToggleGroup>() : nullptr;
  if (Toggle* other = group ? group->Chosen() : nullptr) other->SetOn(false);
  SetOnQuietly(newOn);
  OnChange.Raise(newOn);
}

void Toggle::SetOnQuietly(bool newOn) {
  on = newOn;
  Show();
}

void Toggle::Show() {
  if (whenOn) whenOn->SetActive(on);
  if (whenOff) whenOff->SetActive(!on);
}

void Toggle::OnTap(const Touch&) {
  ToggleGroup* group = object.GetInParents<ToggleGroup>();
  if (!on || !group || group->canBeOff) SetOn(!on);
}

void ToggleGroup::Fields(FieldList& f) { f("canBeOff", canBeOff)("AllOff", &ToggleGroup::AllOff); }

std::vector<Toggle*> ToggleGroup::Toggles() const {
  std::vector<Toggle*> all;
  object.Collect(all, true);
  return all;
}

Toggle* ToggleGroup::Chosen() const {
  for (Toggle* toggle : Toggles())
    if (toggle->IsOn()) return toggle;
  return nullptr;
}

void ToggleGroup::AllOff() {
  for (Toggle* toggle : Toggles()) toggle->SetOn(false);
}

}  // namespace engine
