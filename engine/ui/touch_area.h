// A place that reports touches as they come, such as a joystick's. It drags from the first touch.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/ui/touch.h"

namespace engine {

class TouchArea : public Component, public TouchReceiver {
 public:
  Event<const Touch&> OnDown, OnMove, OnUp, OnClick;
  bool oneFinger = true;  // further fingers are ignored while one is held

  void Fields(FieldList& f) override;
  bool IsHeld() const { return held >= 0; }

  bool TakesTaps() const override { return true; }
  bool TakesDrag(Vec2 direction) const override;
  void OnPress(const Touch& touch) override;
  void OnTap(const Touch& touch) override;
  void OnRelease(const Touch& touch) override;
  void OnDrag(const Touch& touch) override;

 private:
  int held = -1;
};

}  // namespace engine
