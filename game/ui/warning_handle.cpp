/*
 * Runs one looped fade per picture and takes the running tweens themselves as the sign that a
 * warning is on. The strength sits in the group's alpha, apart from the fades.
 */
#include "game/ui/warning_handle.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "engine/ui/group.h"
#include "engine/ui/image.h"

namespace ZD {

static const engine::Registered<WarningHandle> registered;

void WarningHandle::Fields(engine::FieldList& f) { f("lstImages", lstImages); }

void WarningHandle::Show(int loop, float strength) {
  const bool isBlinking = std::ranges::any_of(lstImages, [](const auto& image) { return engine::HasTweens(*image); });
  engine::Group& group = engine::Group::On(object);
  // While it blinks at 0.4, a call with 0.7 raises it and one with 0.2 changes nothing; at rest
  // the old alpha is overwritten.
  group.alpha = isBlinking ? std::max(group.alpha, strength) : strength;
  if (isBlinking) return;
  object.SetActive(true);
  for (const auto& image : lstImages) {
    image->color.a = 0;
    engine::FadeTo(*image, 1, 0.5)
        .Ease(engine::EEase::InOutSine)
        .Loop(loop, engine::ELoop::BackAndForth)
        .OnComplete({this, [this] { Stop(); }});
  }
}

void WarningHandle::Stop() {
  // Each fade calls this at its end, so the first to finish ends the others too.
  for (const auto& image : lstImages) engine::KillTweens(*image);
  Hide();
}

void WarningHandle::Hide() { object.SetActive(false); }

}  // namespace ZD
