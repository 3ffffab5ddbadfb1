/*
 * Two timers built on routines: one destroys its object after a stretch of time, the other hides a
 * list of objects and shows them after a delay.
 */
#include "game/battle/props/timers.h"

namespace ZD {

static const engine::Registered<SkillCheckExistTime> registered;
static const engine::Registered<DelayActiveObject> registeredDelay;

void SkillCheckExistTime::SetupTime(float time) {
  // A new call replaces the running count: SetupTime(10) destroys the object 12 seconds after the
  // latest call.
  StopRoutines();
  Run(Expire(time * 1.2f));
}

engine::Routine SkillCheckExistTime::Expire(float seconds) {
  co_await engine::Seconds(seconds);
  object.Destroy();
}

void DelayActiveObject::Fields(engine::FieldList& f) { f("timeDelay", timeDelay)("listObjects", listObjects); }

engine::Routine DelayActiveObject::ShowLater() {
  Show(false);
  co_await engine::Seconds(timeDelay);
  Show(true);
}

void DelayActiveObject::Show(bool on) {
  for (const auto& one : listObjects)
    if (one) one->SetActive(on);
}

}  // namespace ZD
