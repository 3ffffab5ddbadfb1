/*
 * Trigger parts for a fight among trains. Carriages hurt a living vehicle or push it aside, a
 * spring starts its animation when something strikes it, a fire harms what stays in it, and a
 * screen stops blocking while an enemy shot is inside. They act on their own, each from its
 * collider's calls, and damage is multiplied by the game's factor at the moment of contact.
 */
#include "game/battle/hazards/rail_yard.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/tween.h"
#include "game/battle/hazards/runs_over.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/walls.h"
#include "game/data/tables/game_multiplier.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<TrainMB23> registeredCarriage;
static const engine::Registered<TrainPushPlayer> registeredPush;
static const engine::Registered<SpringMiniboss24> registeredSpring;
static const engine::Registered<FireMiniBoss24> registeredFire;
static const engine::Registered<ColliderControllerBulletMB24> registeredScreen;

// Tag and layer must both fit. The spring passes a wider mask, which also takes shots on the enemy
// layer.
static bool IsEnemyShot(const engine::Collider& collider, engine::LayerMask layers = {Constant::LAYER_BULLET_ENEMY}) {
  return collider.object.HasTag(Constant::TAG_ENEMY_BULLET) && layers.Has(collider.object.Layer());
}

void TrainMB23::Fields(engine::FieldList& f) { f("damage", damage); }

void TrainMB23::OnEnter(engine::Collider& other) {
  if (GameUnit* vehicle = LivingVehicle(other)) vehicle->TakeDamage(damage * GameMultiplier::GetInstance().Damage);
}

void TrainPushPlayer::Fields(engine::FieldList& f) {
  f("distancePush", distancePush)("speedPush", speedPush)("AnimationCurve", AnimationCurve)("TrainLeft", TrainLeft);
}

void TrainPushPlayer::OnEnter(engine::Collider& other) {
  GameUnit* vehicle = LivingVehicle(other);
  if (!vehicle) return;
  constexpr float CLEARANCE = 0.5f;
  const engine::Vec3 here = vehicle->transform.Position(), side(TrainLeft ? 1 : -1, 0);
  // The ray reaches CLEARANCE beyond the push, to find walls the vehicle would end up too close
  // to. For a push of 2, a wall at 2.2 stops it at 1.7, and one at 2.6 is not met, so it goes the
  // whole 2.
  const engine::Hit wall = engine::CastRay(here, side, distancePush + CLEARANCE, Walls());
  // Nearer than this, the distance less CLEARANCE would be negative and draw the vehicle back
  // towards the train.
  if (wall && wall.distance <= CLEARANCE) return;
  const engine::Vec3 posPush = here + side * (wall ? wall.distance - CLEARANCE : distancePush);
  engine::MoveTo(vehicle->transform, posPush, engine::AtSpeed(speedPush)).Ease(AnimationCurve);
}

void SpringMiniboss24::Fields(engine::FieldList& f) { f.Required("Anim", Anim); }

void SpringMiniboss24::OnEnter(engine::Collider& other) {
  if (IsEnemyShot(other, {Constant::LAYER_BULLET_ENEMY, Constant::LAYER_ENEMY}) || other.Get<RunsOver>())
    Anim->Trigger("VaCham");
}

void FireMiniBoss24::Fields(engine::FieldList& f) {
  f("damage", damage)("reducePercent", reducePercent)("fireHitInterval", fireHitInterval)("unit", unit);
}

void FireMiniBoss24::OnStay(engine::Collider& other) {
  const float Damage = damage * GameMultiplier::GetInstance().Damage;
  clock.Touch(other, fireHitInterval, Damage, unit.Get());
  // Outside the clock, so it comes with every stay call and not once an interval. reducePercent is
  // a plain factor: damage 10, multiplier 2 and 0.1 make 2 a call.
  if (auto* burnt = other.Get<GameUnit>()) burnt->TakeDamage(reducePercent * Damage, unit.Get());
}

void ColliderControllerBulletMB24::Fields(engine::FieldList& f) {
  f.Required("colliderBlockBullet", colliderBlockBullet);
}

// Begins closed, however the last use left it.
void ColliderControllerBulletMB24::OnEnabled() { colliderBlockBullet->SetEnabled(true); }

void ColliderControllerBulletMB24::OnStay(engine::Collider& other) {
  // Repeated while a shot is inside, so if an earlier shot's CloseSoon shuts the screen meanwhile,
  // the next call opens it again.
  if (IsEnemyShot(other)) colliderBlockBullet->SetEnabled(false);
}

void ColliderControllerBulletMB24::OnExit(engine::Collider& other) {
  // Starts no routine unless the component is running; OnEnabled closes the screen when it is next
  // switched on.
  if (IsEnemyShot(other) && IsRunning()) Run(CloseSoon());
}

engine::Routine ColliderControllerBulletMB24::CloseSoon() {
  // The screen stays open 0.3 seconds after a shot has left.
  co_await engine::Seconds(0.3f);
  colliderBlockBullet->SetEnabled(true);
}

}  // namespace ZD
