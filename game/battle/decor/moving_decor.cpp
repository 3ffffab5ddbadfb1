#include "game/battle/decor/moving_decor.h"

#include <algorithm>
#include <utility>

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/input/keys.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"

namespace ZD {

using engine::Vec3;

static const engine::Registered<WatcherMoving> registeredWatcher;
static const engine::Registered<AnimationFxMoving> registeredFx;
static const engine::Registered<CarMovingAnimation> registeredCar;
static const engine::Registered<MonoWheelSimpleMove> registeredWheel;
static const engine::Registered<TestController> registeredFollower;
static const engine::Registered<SkelectonRotationOverride> registeredOverride;

static constexpr float ARRIVED_WITHIN = 0.1f;

void WatcherMoving::Fields(engine::FieldList& f) {
  f.Required("anim", anim)("startPos", startPos)("endPos", endPos)("moveSpeed", moveSpeed)("waitTime", waitTime);
  f("moveVertical", moveVertical)("animStringTrigger", animStringTrigger);
}

void WatcherMoving::OnStarted() {
  from = transform.Position() + startPos;
  to = transform.Position() + endPos;
  transform.SetPosition(from);
  SetOff();
}

void WatcherMoving::OnLateFrame() {
  if (!isWalking) {
    if ((waited += engine::DeltaTime()) >= waitTime) SetOff();
    return;
  }
  const Vec3 left = to - transform.Position();
  transform.Move(left.Normalized() * std::min(moveSpeed * engine::DeltaTime(), left.Length()));
  if ((to - transform.Position()).Length() <= ARRIVED_WITHIN) Arrive();
}

void WatcherMoving::SetOff() {
  isWalking = true;
  const Vec3 direction = (to - from).Normalized();
  if (!moveVertical) return transform.SetLocalScale({direction.x < 0 ? -1.0f : 1.0f, 1, 1});
  anim->Set("Direction", direction.y);
  anim->Set("Speed", 1);
}

void WatcherMoving::Arrive() {
  isWalking = false;
  waited = 0;
  std::swap(from, to);
  if (!moveVertical) return anim->Trigger(animStringTrigger);
  anim->Set("Direction", (to - from).Normalized().y);
  anim->Set("Speed", 0);
}

void AnimationFxMoving::Fields(engine::FieldList& f) {
  f.Required("baseEffect", baseEffect)("startPos", startPos)("endPos", endPos)("moveSpeed", moveSpeed);
  f("OnMoveDone", OnMoveDone)("StartMove", &AnimationFxMoving::StartMove);
}

void AnimationFxMoving::OnStarted() {
  baseEffect->transform.SetPosition(transform.Position() + startPos);
  baseEffect->SetActive(true);
}

void AnimationFxMoving::StartMove() {
  const auto arrive = [this] {
    baseEffect->SetActive(false);
    OnMoveDone.Raise();
  };
  engine::MoveTo(baseEffect->transform, transform.Position() + endPos, (startPos - endPos).Length() / moveSpeed)
      .OnComplete({this, arrive});
}

void CarMovingAnimation::Fields(engine::FieldList& f) {
  f.Required("Anim", Anim)("Shadow", Shadow)("ShadowFly", ShadowFly)("colliderSkill", colliderSkill);
}

void CarMovingAnimation::OnStarted() { lastPos = transform.Position(); }

void CarMovingAnimation::OnFrame() {
  if (engine::DeltaTime() <= 0) return;
  const bool moves = (transform.Position() - std::exchange(lastPos, transform.Position())).Length() >= 0.00001f;
  Anim->Set("Direction", moves ? 1 : -1);
  if (Shadow && ShadowFly) {
    Shadow->SetActive(!moves);
    ShadowFly->SetActive(moves);
  }
  if (!moves && colliderSkill) colliderSkill->SetEnabled(false);
}

void MonoWheelSimpleMove::Fields(engine::FieldList& f) {
  f.Required("anim", anim)("directionX", directionX)("directionY", directionY)("moveSpeed", moveSpeed);
}

void MonoWheelSimpleMove::OnStarted() { lastPos = transform.Position(); }

void MonoWheelSimpleMove::OnFrame() {
  transform.Move(engine::Keys::Current().Axes() * (moveSpeed * engine::DeltaTime()));
}

void MonoWheelSimpleMove::OnLateFrame() {
  const Vec3 way = (transform.Position() - lastPos).Normalized();
  const auto snapped = [](float part) { return std::abs(part) > 0.5f ? std::copysign(1.0f, part) : 0; };
  if (snapped(way.x) == 0 && snapped(way.y) == 0) return;
  anim->Set(directionX, snapped(way.x));
  anim->Set(directionY, snapped(way.y));
  lastPos = transform.Position();
}

void TestController::Fields(engine::FieldList& f) { f.Required("Anchor", Anchor)("rotationSpeed", rotationSpeed); }

void TestController::OnFrame() {
  transform.SetPosition(Anchor->transform.Position());
  const float share = std::min(engine::DeltaTime() * rotationSpeed, 1.0f);
  transform.Turn(engine::AngleBetween(transform.Angle(), Anchor->transform.Angle()) * share);
}

void SkelectonRotationOverride::Fields(engine::FieldList& f) { f.Required("childSpine", childSpine); }
void SkelectonRotationOverride::OnStarted() { offsetRotation = childSpine->transform.LocalAngle(); }

void SkelectonRotationOverride::OnFrame() {
  childSpine->transform.SetLocalAngle(offsetRotation + transform.LocalAngle());
}

}  // namespace ZD
