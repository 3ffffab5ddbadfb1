/*
 * Clicks at once on a press and repeats from OnFrame while the press lasts. What it knows of the
 * press is in one struct, which a release, disabling or a refused click sets back to its defaults.
 */
#include "game/ui/widgets/click_and_hold.h"

#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "engine/ui/group.h"

namespace ZD {

static const engine::Registered<ClickAndHold> registered;

void ClickAndHold::Fields(engine::FieldList& f) {
  Button::Fields(f);
  f("actionHold", actionHold)("timeDuplicate", timeDuplicate)("timeNext", timeNext);
}

void ClickAndHold::OnPress(const engine::Touch& touch) {
  Button::OnPress(touch);
  OnPointDown();
}

void ClickAndHold::OnRelease(const engine::Touch& touch) {
  Button::OnRelease(touch);
  OnPointUp();
}

void ClickAndHold::OnDisabled() {
  Button::OnDisabled();
  OnPointUp();
}

void ClickAndHold::OnPointDown() {
  // Comes before Act, so that a refusal or a listener in there can still end the press.
  press = {.isClick = true};
  Act();
}

void ClickAndHold::OnFrame() {
  if (!press.isClick) return;
  press.tmpTime += engine::RealDeltaTime();
  if (!press.isHold) {
    // The time isn't set back here, so the first repeat waits for both limits: with 0.5 and 0.8 it
    // comes at 0.8 s.
    press.isHold = press.tmpTime >= timeDuplicate;
  } else if (press.tmpTime >= timeNext) {
    press.tmpTime = 0;
    Act();
  }
}

void ClickAndHold::Act() {
  if (!IsInteractable() || !engine::IsInteractable(object)) return OnPointUp();
  Click();
  actionHold.Raise();
}

}  // namespace ZD
