#include "engine/ui/touch_area.h"

#include "engine/core/object.h"

namespace engine {

static const Registered<TouchArea> registered;

void TouchArea::Fields(FieldList& f) {
  f("OnDown", OnDown)("OnMove", OnMove)("OnUp", OnUp)("OnClick", OnClick)("oneFinger", oneFinger);
}

void TouchArea::OnDisabled() {
  if (!IsHeld()) return;
  fingers = 0;
  OnUp.Raise(last);
}

void TouchArea::OnPress(const Touch& touch) {
  if (oneFinger && IsHeld()) return;
  ++fingers;
  last = touch;
  OnDown.Raise(touch);
}

void TouchArea::OnDrag(const Touch& touch) {
  if (!IsHeld() || !IsMine(touch)) return;
  last = touch;
  OnMove.Raise(touch);
}

void TouchArea::OnRelease(const Touch& touch) {
  if (!IsHeld() || !IsMine(touch)) return;
  --fingers;
  last = touch;
  OnUp.Raise(touch);
}

void TouchArea::OnTap(const Touch& touch) {
  if (!IsHeld() && IsMine(touch)) OnClick.Raise(touch);
}

}  // namespace engine
