/*
 * Feeds animator parameters from the state of a unit, for the most part anew in each frame. The
 * kinds differ in their source: the unit's own speed and facing, the place of its target, or a
 * motion tracked here. OnCreated finds animator and unit where none are set, and the frame methods
 * count on both.
 */
#include "game/units/looks/moving_animation.h"

#include "engine/anim/animator.h"

namespace ZD {

static const engine::Registered<GroundEnemyMovingAnimationController> registered;
static const engine::Registered<SoldierMovingAnimationController> registeredSoldier;
static const engine::Registered<SoldierBazookaSwimAnimationControllerV3> registeredSwimmer;
static const engine::Registered<FullDirectionMovingAnimController> registeredFull;
static const engine::Registered<HumanMovingAnimationController> registeredHuman;
static const engine::Registered<Boss21AnimDirectionController> registeredBoss;

constexpr engine::AnimName SPEED = "Speed", DIRECTION = "Direction", DELTA_X = "DeltaX", DELTA_Y = "DeltaY";

void MovingAnimation::Fields(engine::FieldList& f) { f("Anim", Anim); }

void MovingAnimation::OnCreated() {
  if (!Anim) Anim = Get<engine::Animator>();
}

void GroundEnemyMovingAnimationController::Fields(engine::FieldList& f) {
  MovingAnimation::Fields(f);
  f("unit", unit);
}

void GroundEnemyMovingAnimationController::OnCreated() {
  MovingAnimation::OnCreated();
  if (!unit) unit = object.GetInParents<GroundEnemy>();
}

void GroundEnemyMovingAnimationController::OnFrame() {
  if (unit) Anim->Set(SPEED, unit->speed2);
}

void SoldierMovingAnimationController::OnFrame() {
  // Without a facing nothing is set, and the animator keeps the last direction. The base's OnFrame
  // isn't called, so "Speed" isn't set either.
  if (const auto facing = unit->Facing(unit->IsAlert)) Anim->Set(DIRECTION, facing->y);
}

void SoldierBazookaSwimAnimationControllerV3::OnFrame() {
  // A target at exactly the same height counts as below: -1.
  if (unit->Target) Anim->Set(DIRECTION, unit->Target->transform.Position().y > transform.Position().y ? 1 : -1);
}

void FullDirectionMovingAnimController::OnFrame() {
  // Needed for "Speed", which this override would otherwise lose.
  GroundEnemyMovingAnimationController::OnFrame();
  if (const auto facing = unit->Facing(unit->IsAlert)) {
    Anim->Set(DELTA_X, facing->x);
    Anim->Set(DELTA_Y, facing->y);
  }
}

void HumanMovingAnimationController::Fields(engine::FieldList& f) {
  MovingAnimation::Fields(f);
  f("unit", unit);
}

void HumanMovingAnimationController::OnCreated() {
  MovingAnimation::OnCreated();
  if (!unit) unit = object.GetInParents<Enemy>();
}

void HumanMovingAnimationController::OnFrame() {
  // Fed from this component's own transform, so the motion also counts when something else carries
  // the unit.
  motion.Track(transform.Position());
  // Without a target the last aim stays.
  if (unit->Target) motion.AimDirection = unit->Target->transform.Position() - motion.Position;
  if (const auto facing = motion.Facing(unit->IsAlert)) Anim->Set(DIRECTION, facing->y);
}

void Boss21AnimDirectionController::SetDir(const engine::Vec3& point) {
  // The plain offset, not brought to length 1: from (2, 3) to the point (5, 1) it is 3 and -2.
  AimDirection = point - transform.Position();
  Anim->Set("DirectionX", AimDirection.x);
  Anim->Set("DirectionY", AimDirection.y);
}

}  // namespace ZD
