/*
 * Keeps an object on another one, moves it there, or raises an event while the two are close.
 * FollowObject does its work in its own OnUpdate. The other two set ConditionUpdate to a distance
 * test and put the effect into Excute.
 */
#include "game/battle/props/target_actions.h"

#include "engine/time/clock.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<FollowObject> registeredFollow;
static const engine::Registered<MoveToTarget_ConditionDistance> registeredMove;
static const engine::Registered<NearTarget> registeredNear;

static Vec2 Way(const engine::Object& from, const engine::Object& to) {
  return to.transform.Position() - from.transform.Position();
}

void FollowObject::Fields(engine::FieldList& f) { f("followTarget", followTarget)("offset", offset); }

void FollowObject::OnInit() {
  BaseAction::OnInit();
  object.SetActive(true);
  object.SetParent(nullptr);
}

void FollowObject::OnUpdate() {
  if (!IsInitilized) return;
  if (!followTarget || !followTarget->IsActiveInScene()) return object.SetActive(false);
  transform.SetPosition(Vec2(followTarget->transform.Position()) + offset);
}

void MoveToTarget_ConditionDistance::Fields(engine::FieldList& f) {
  f("distanceCheck", distanceCheck)("moveSpeed", moveSpeed)("actionComplete", actionComplete);
}

void MoveToTarget_ConditionDistance::OnInit() {
  BaseAction::OnInit();
  isMoving = false;
  ConditionUpdate = [this] { return Conditional(); };
}

bool MoveToTarget_ConditionDistance::Conditional() {
  if (!target) return false;
  // Once true it stays true, so a target that gets away is still chased. With distanceCheck 5, a
  // target at 6 is ignored, at 4 it starts the move, and back at 6 the move goes on.
  isMoving = isMoving || distanceCheck <= 0 || Way(object, *target).Length() <= distanceCheck;
  return isMoving;
}

void MoveToTarget_ConditionDistance::Excute() {
  const Vec2 way = Way(object, *target);
  // Capped at the way that is left, so that a long frame can't overshoot: at speed 10 and 0.02
  // seconds a step is 0.2, but with 0.05 left it is 0.05.
  const float step = std::min(moveSpeed * engine::DeltaTime(), way.Length());
  transform.SetPosition(Vec2(transform.Position()) + way.Normalized() * step);
  if (way.Length() - step < 0.1f) actionComplete.Raise();
}

void NearTarget::Fields(engine::FieldList& f) { f("distanceCheck", distanceCheck)("eventComplete", eventComplete); }

void NearTarget::OnInit() {
  BaseAction::OnInit();
  ConditionUpdate = [this] { return Conditional(); };
}

bool NearTarget::Conditional() const {
  // Nothing is remembered here: it turns false again as soon as the target leaves the range or is
  // hidden.
  return target && target->IsActiveInScene() && Way(object, *target).Length() <= distanceCheck;
}

}  // namespace ZD
