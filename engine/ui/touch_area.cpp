#include "engine/ui/touch_area.h"

#include "engine/core/object.h"

namespace engine {

static const Registered<TouchArea> registered;

void TouchArea::Fields(FieldList& f) { f("OnDown", OnDown)("OnMove", OnMove)("OnUp", OnUp); }

void TouchArea::OnDisabled() { OnRelease(last); }

void TouchArea::OnPress(const Touch& touch) {
  if (isHeld) return;
  isHeld = true;
  last = touch;
  OnDown.Raise(touch);
}

void TouchArea::OnDrag(const Touch& touch) {
  OnPress(touch);
  if (last.id != touch.id) return;
  last = touch;
  OnMove.Raise(touch);
}

void TouchArea::OnRelease(const Touch& touch) {
  if (!isHeld || last.id != touch.id) return;
  isHeld = false;
  OnUp.Raise(touch);
}

}  // namespace engine
