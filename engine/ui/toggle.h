// A switch, alone or one of a group of which at most one is on. Setting it from code raises its event too.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/ui/touch.h"

namespace engine {

class ToggleGroup;

class Toggle : public Component, public TouchReceiver {
 public:
  Event<bool> OnChange;
  Ref<Object> shownWhenOn, shownWhenOff;
  bool interactable = true;

  void Fields(FieldList& f) override;
  void OnCreated() override;
  void OnDestroyed() override;
  bool IsOn() const { return on; }
  // In a group the one that was on goes off first, with its own event.
  void SetOn(bool on);
  void SetOnQuietly(bool on);  // raises nothing

  bool TakesTaps() const override { return true; }
  void OnTap(const Touch& touch) override;

 private:
  friend class ToggleGroup;
  void Show();
  bool on = false;
  Ref<ToggleGroup> group;  // named in the template, or the nearest above
};

class ToggleGroup : public Component {
 public:
  bool canBeOff = false;  // a tap on the one that is on turns it off

  void Fields(FieldList& f) override;
  Toggle* Chosen() const;  // none when all are off
  void AllOff();
  const std::vector<Ref<Toggle>>& Toggles() const { return toggles; }

 private:
  friend class Toggle;
  std::vector<Ref<Toggle>> toggles;
};

}  // namespace engine
