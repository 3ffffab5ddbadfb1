/*
 * Puts a prepared set of numbers and triggers on an animator, on demand or again and again by a
 * timer that works through the same Play.
 */
#include "game/enemy/looks/animator_action.h"

#include "engine/anim/animator.h"

namespace ZD {

static const engine::Registered<AnimatorAction> registered;
static const engine::Registered<AnimationTimingController> registeredTiming;

void AnimatorAction::Fields(engine::FieldList& f) {
  values.Fields(f);
  f("Anim", Anim)("Triggers", Triggers)("Play", &AnimatorAction::Play);
}

void AnimatorAction::Play() {
  // The numbers go first, so that whatever the triggers set off already finds them.
  values.SetOn(*Anim);
  for (const std::string& trigger : Triggers) Anim->Trigger(trigger);
}

void AnimationTimingController::Fields(engine::FieldList& f) {
  f("animatorAction", animatorAction)("actionDelay", actionDelay)("activeOnStart", activeOnStart);
}

engine::Routine AnimationTimingController::PlayRun() {
  if (activeOnStart) {
    // The first one comes a frame after enabling, and the delay counts from there. Without
    // activeOnStart and with a delay of 2, the plays come at about 2, 4 and 6 seconds.
    co_await engine::NextFrame();
    animatorAction->Play();
  }
  for (;;) {
    co_await engine::Seconds(actionDelay);
    animatorAction->Play();
  }
}

}  // namespace ZD
