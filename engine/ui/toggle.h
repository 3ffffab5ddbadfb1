// A switch, alone or below a ToggleGroup, of which at most one is on. Setting it from code raises its event too.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/ui/touch.h"

namespace engine {

class Toggle : public Component, public TouchReceiver {
 public:
  Event<bool> OnChange;
  bool interactable = true;

  void Fields(FieldList& f) override;
  void OnCreated() override { Show(); }

  bool IsOn() const { return on; }
  void SetOn(bool newOn);         // in a group, the one that was on goes off first, with its own event
  void SetOnQuietly(bool newOn);  // raises nothing and leaves the group alone

  bool TakesTaps() const override { return interactable; }
  void OnTap(const Touch&) override;

 private:
  void Show();

  bool on = false;
  Ref<Object> whenOn, whenOff;  // what is active then
};

class ToggleGroup : public Component {
 public:
  bool canBeOff = false;  // a tap on the one that is on turns it off

  void Fields(FieldList& f) override;
  Toggle* Chosen() const;  // the first that is on; none when all are off
  void AllOff();
  std::vector<Toggle*> Toggles() const;  // in the order of the hierarchy, inactive ones too
};

}  // namespace engine
