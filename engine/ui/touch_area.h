// A place that reports a finger as it comes, such as a joystick's. It drags from the first touch on.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/ui/touch.h"

namespace engine {

// Hears one finger. Another that came down meanwhile is heard once that one is up.
class TouchArea : public Component, public TouchReceiver {
 public:
  Event<const Touch&> OnDown, OnMove, OnUp;

  void Fields(FieldList& f) override;
  void OnDisabled() override;  // lets go
  bool IsHeld() const { return isHeld; }

  bool TakesDrag(Vec2) const override { return true; }
  void OnPress(const Touch& touch) override;
  void OnDrag(const Touch& touch) override;
  void OnRelease(const Touch& touch) override;

 private:
  Touch last;
  bool isHeld = false;
};

}  // namespace engine
