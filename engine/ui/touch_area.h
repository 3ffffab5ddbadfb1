// A place that reports fingers as they come, such as a joystick's. It drags from the first touch on.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/ui/touch.h"

namespace engine {

class TouchArea : public Component, public TouchReceiver {
 public:
  Event<const Touch&> OnDown, OnMove, OnUp;
  Event<const Touch&> OnClick;  // let go over the area, after OnUp
  bool oneFinger = true;        // others are ignored while one is down

  void Fields(FieldList& f) override;
  void OnDisabled() override;  // lets go
  bool IsHeld() const { return fingers > 0; }

  bool TakesTaps() const override { return true; }
  bool TakesDrag(Vec2) const override { return true; }
  void OnPress(const Touch& touch) override;
  void OnDrag(const Touch& touch) override;
  void OnRelease(const Touch& touch) override;
  void OnTap(const Touch& touch) override;

 private:
  bool IsMine(const Touch& touch) const { return !oneFinger || last.id == touch.id; }
  Touch last;
  int fingers = 0;
};

}  // namespace engine
