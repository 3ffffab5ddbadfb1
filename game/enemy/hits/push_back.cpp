/*
 * Slides a unit away from its target when its hit points drop. PushedByHits decides whether a
 * change counts as a hurt and hands the direction to Push; soldiers make one tween up to a wall,
 * while boxes go through Move, which may run a second time for a bounce. A unit has one tween for
 * its pushes, so a new push kills the last. For boxes, slide holds the state from the start of a
 * push to its end or to disabling.
 */
#include "game/enemy/hits/push_back.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<PushSoldierController> registeredSoldier;
static const engine::Registered<EnemyPushBackQuorr> registeredEnemy;
static const engine::Registered<PushBoxController> registeredBox;

void PushedByHits::Fields(engine::FieldList& f) {
  f("owner", owner)("anim", anim)("triggerHit", triggerHit)("distancePush", distancePush);
  f("UnitHpChangedEvent", &PushedByHits::UnitHpChangedEvent)("StopPushBack", &PushedByHits::StopPushBack);
}

void PushedByHits::OnCreated() {
  if (!owner) owner = object.GetInParents<GameUnit>();
}

void PushedByHits::UnitHpChangedEvent(float currentHp, float hp) {
  if (!TakesNotice()) return;
  // The first change after enabling is measured against full hit points. Out of 10, a change to 8
  // pushes, healing to 9 doesn't, and 7 pushes again.
  const bool isHurt = currentHp > 0 && currentHp < previousHP.value_or(hp);
  // Stored before the returns below, so a hurt without a target still counts as the new level.
  previousHP = owner->CurrentHp();
  if (!isHurt || !owner->Target || !object.IsActiveInScene()) return;
  if (anim && !triggerHit.empty()) anim->Trigger(triggerHit);
  Push(Vec2(owner->transform.Position() - owner->Target->transform.Position()).Normalized());
}

// --- Soldiers

void PushSoldierController::Fields(engine::FieldList& f) {
  PushedByHits::Fields(f);
  f("isPush", isPush)("timePush", timePush)("layerCheckCollision", layerCheckCollision);
  f("radiusCheckLayer", radiusCheckLayer);
}

void PushSoldierController::Push(Vec2 direction) {
  const Vec2 here = owner->transform.Position();
  const engine::Hit wall =
      engine::CastCircle(here, radiusCheckLayer, direction, distancePush, layerCheckCollision, &owner->object);
  const Vec2 end = wall ? StopAt(wall.collider->ClosestPoint(here)) : here + direction * distancePush;
  tweenerMove.Kill();
  tweenerMove = engine::MoveTo(owner->transform, end, timePush);
}

Vec2 EnemyPushBackQuorr::StopAt(Vec2 wall) const {
  // With a radius of 0.2, a wall 0.4 away gives a stop 0.2 short of it; at 0.1 the unit stays, or
  // it would be moved out from the wall.
  const Vec2 here = owner->transform.Position(), out = here - wall;
  return out.Length() < radiusCheckLayer ? here : wall + out.Normalized() * radiusCheckLayer;
}

// --- Boxes

void PushBoxController::Fields(engine::FieldList& f) {
  PushedByHits::Fields(f);
  f("speedPush", speedPush)("radiusCheckBlock", radiusCheckBlock)("layerCheckBlock", layerCheckBlock);
  f("curveMove", curveMove)("pushOtherBox", pushOtherBox)("useBouncing", useBouncing)("distanceBounce", distanceBounce);
  f("speedBounce", speedBounce)("radiusCheckBounce", radiusCheckBounce)("spacingCanBound", spacingCanBound);
  f("layerCheckCollision", layerCheckCollision)("radiusCheckCollison", radiusCheckCollison);
  f("OnCollisonWhenPushed", OnCollisonWhenPushed);
}

void PushBoxController::OnDisabled() {
  PushedByHits::OnDisabled();
  // A box disabled in mid-bounce would otherwise stay IsBounced and ignore hits when enabled
  // again.
  slide = {};
}

void PushBoxController::Move(Vec2 direction, float distance, MoveState state) {
  tweenerMove.Kill();
  // Cleared before EndOfPush, which may set it anew; EndOfBounce doesn't, so one push leads to one
  // bounce at most.
  slide.rebound.reset();
  slide.moveState = state;
  const bool bounces = state == MoveState::IsBounced;
  const Vec2 end = bounces ? EndOfBounce(direction, distance) : EndOfPush(direction, distance);
  const float speed = bounces ? speedBounce : speedPush;
  // Timed by the full distance even when a wall cuts it short: 0.5 at a speed of 2.5 takes 0.2, so
  // a shorter way is covered more slowly.
  tweenerMove = engine::MoveTo(transform, end, speed > 0 ? (bounces ? distanceBounce : distancePush) / speed : 0);
  tweenerMove.Ease(curveMove).OnStep({this, [this] { OnIsPushed(); }});
  tweenerMove.OnComplete({this, [this] { OnIsPushedEnd(); }});
}

Vec2 PushBoxController::EndOfPush(Vec2 direction, float distance) {
  const Vec2 here = transform.Position();
  const engine::Hit wall = engine::CastCircle(here, radiusCheckBlock, direction, distance, layerCheckBlock, &object);
  if (!wall) return here + direction * distance;
  // Mirrors the direction on the wall: (0.6, -0.8) against a normal of (0, 1) gives (0.6, 0.8).
  slide.rebound = (direction - wall.normal * (2 * direction.Dot(wall.normal))).Normalized();
  return wall.center;
}

Vec2 PushBoxController::EndOfBounce(Vec2 direction, float distance) const {
  const Vec2 here = transform.Position();
  const engine::Hit wall = engine::CastCircle(here, radiusCheckBounce, direction, distance, layerCheckBlock, &object);
  if (!wall) return here + direction * distance;
  if (wall.distance > spacingCanBound || !owner->Target) return wall.center;
  return here + (Vec2(owner->Target->transform.Position()) - here).Normalized() * distanceBounce;
}

void PushBoxController::OnIsPushed() {
  if (slide.executedFx) return;
  for (engine::Collider* met :
       engine::InCircle(transform.Position(), radiusCheckCollison, layerCheckCollision, &object)) {
    if (!object.IsActiveInScene()) return;  // it has burst on the one before
    if (auto* other = pushOtherBox ? met->object.GetInParents<PushBoxController>() : nullptr) {
      // Only a push knocks, not a bounce, and only boxes at rest, so two moving boxes don't hurt
      // each other at each step while they touch.
      if (State() == MoveState::IsPushed && other->State() == MoveState::Static) other->owner->TakeDamage(1, true);
    } else {
      slide.executedFx = true;
      OnCollisonWhenPushed.Raise();
    }
  }
}

void PushBoxController::OnIsPushedEnd() {
  if (useBouncing && slide.rebound) return Move(*slide.rebound, distanceBounce, MoveState::IsBounced);
  slide = {};
}

}  // namespace ZD
