#include "game/battle/props/animator_hooks.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"

namespace ZD {

static const engine::Registered<EventAnimator> registered;
static const engine::Registered<AnimationThrowController> registeredThrow;
static const engine::Registered<BattleBossCamera> registeredCamera;

void EventAnimator::Fields(engine::FieldList& f) { f("PlayEvent", &EventAnimator::PlayEvent); }

void EventAnimator::PlayEvent() {
  if (eventAnimator) eventAnimator();
}

// --- Thrown

void AnimationThrowController::Fields(engine::FieldList& f) {
  f.Required("anim", anim);
  f("StartThrow", &AnimationThrowController::StartThrow)("EndThrow", &AnimationThrowController::EndThrow);
}

void AnimationThrowController::StartThrow() { anim->Set("Status", 0); }
void AnimationThrowController::EndThrow() { anim->Set("Status", 2); }

void AnimationThrowController::OnEnabled() {
  isEnded = false;
  StartThrow();
}

void AnimationThrowController::OnFrame() {
  if (isEnded || engine::DeltaTime() == 0) return;  // in a pause nothing moves
  const engine::Vec2 before = std::exchange(positionCurrent, transform.Position());
  isEnded = (positionCurrent - before).SquaredLength() < 0.00001f;
  if (isEnded) EndThrow();
}

// --- A boss's entrance

void BattleBossCamera::Fields(engine::FieldList& f) {
  f.Required("animator", animator);
  f("onCompleteAnimationOpen", onCompleteAnimationOpen)("onCompleteAnimationClose", onCompleteAnimationClose);
  f("PlayAnimationOpen", &BattleBossCamera::PlayAnimationOpen);
  f("PlayAnimationClose", &BattleBossCamera::PlayAnimationClose);
  f("CompleteAnimationOpen", &BattleBossCamera::CompleteAnimationOpen);
  f("CompleteAnimationClose", &BattleBossCamera::CompleteAnimationClose);
}

void BattleBossCamera::PlayAnimationOpen() { animator->Play("Open"); }
void BattleBossCamera::PlayAnimationClose() { animator->Play("Close"); }

void BattleBossCamera::OnDisabled() {
  onCompleteAnimationOpen.Clear();
  onCompleteAnimationClose.Clear();
}

}  // namespace ZD
