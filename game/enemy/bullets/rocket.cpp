/*
 * Flies a homing projectile from Init until it arrives or its time is up. Init resets the state of
 * the flight and sets up the destination, the trail and the mark; OnStep then checks the time,
 * follows, tests for arrival, turns and moves, in that order. Despawn shows the burst and tells
 * the launcher, while OnDisabled clears what belongs to this flight, so that the next one starts
 * without it.
 */
#include "game/enemy/bullets/rocket.h"

#include <algorithm>
#include <utility>

#include "engine/core/object.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/turning.h"

namespace ZD {

static const engine::Registered<Rocket> registered;

void Rocket::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("TargetOffset", TargetOffset)("FollowTarget", FollowTarget)("FollowTime", FollowTime);
  f("DestroyWhenReachTarget", DestroyWhenReachTarget)("DestroyDeltaDistance", DestroyDeltaDistance);
  f("CanRotate", CanRotate)("StartRotateAcceleration", StartRotateAcceleration);
  f("RotateAcceleration", RotateAcceleration)("haveForce", haveForce)("speedWhenSpawn", speedWhenSpawn);
  f("timeReturnSpeed", timeReturnSpeed)("TimeRocketAlive", TimeRocketAlive);
  f("UseAttackWarning", UseAttackWarning)("HideAttackWarningTime", HideAttackWarningTime);
  f("AttackWarningPrefab", AttackWarningPrefab)("ExplosionFXPrefab", ExplosionFXPrefab);
  f("DestroyedMarkPrefab", DestroyedMarkPrefab)("FX", FX)("SmokeAnchor", SmokeAnchor);
}

void Rocket::Init() {
  sharpness = StartRotateAcceleration;
  turnTime = flightTime = 0;
  follows = FollowTarget;
  steers = CanRotate;
  if (FX && !smoke) {
    smoke = Utils::Spawn(*FX, transform.Position());
    FollowSmoke();
  }
  // A target overrides a point set before Init; without one that point stays.
  if (target) SetDestination(target->transform.Position());
  if (FollowTarget && FollowTime > 0)
    timers.Add(engine::After(FollowTime, {this, [this] {
                                            follows = false;
                                            // It still curves to the last destination if it is to
                                            // burst there, else it flies straight on.
                                            steers = DestroyWhenReachTarget;
                                          }}));
  if (!UseAttackWarning || !AttackWarningPrefab || warning) return;
  warning = Utils::Spawn(*AttackWarningPrefab, destination);
  if (HideAttackWarningTime > 0) timers.Add(engine::After(HideAttackWarningTime, {this, [this] { HideWarning(); }}));
}

void Rocket::OnStep() {
  const float seconds = engine::DeltaTime();
  flightTime += seconds;
  if (TimeRocketAlive > 0 && flightTime > TimeRocketAlive) return Despawn();
  const bool isPushed = haveForce && flightTime <= timeReturnSpeed;
  if (!isPushed && follows && target) {
    SetDestination(target->transform.Position());
    if (warning) warning->transform.SetPosition(destination);
  }
  if (HasArrived()) return Despawn();
  if (!isPushed && steers) Steer();
  transform.Move(transform.Up() * ((isPushed ? speedWhenSpawn : speed) * seconds));
  FollowSmoke();
}

bool Rocket::HasArrived() const {
  const float near = std::max(DestroyDeltaDistance, speed * engine::DeltaTime());  // a fast one doesn't fly past it
  return DestroyWhenReachTarget && (destination - transform.Position()).Length() < near;
}

// The nearer it is, the faster it turns.
void Rocket::Steer() {
  const float seconds = engine::DeltaTime();
  // The sharpness grows by a fixed amount about once per unit flown: at speed 5, after 0.2 seconds
  // of steering.
  if (turnTime < 1 / speed) {
    turnTime += seconds;
  } else {
    sharpness += RotateAcceleration;
    turnTime = 0;
  }
  const engine::Vec2 way = destination - transform.Position();
  // With sharpness 1, 0.02 seconds, speed 5 and 3 units to go the limit is 90 * 0.02 * 5 / 3 = 3
  // degrees; at 1 unit it is 9. The floor avoids a division by zero at the destination.
  const float most = sharpness * 90 * seconds * speed / std::max(way.Length(), 1e-3f);
  transform.SetAngle(transform.Angle() + std::clamp(Helper::TurnTo(transform, destination), -most, most));
}

void Rocket::FollowSmoke() {
  if (!smoke) return;
  const engine::Transform& tail = SmokeAnchor ? SmokeAnchor->transform : transform;
  smoke->transform.SetPosition(tail.Position());
  smoke->transform.SetAngle(tail.Angle());
}

void Rocket::HideWarning() {
  Utils::Despawn(warning.Get());
  warning = nullptr;
}

void Rocket::Despawn() {
  const engine::Vec3 place = transform.Position();
  if (ExplosionFXPrefab) Utils::Spawn(*ExplosionFXPrefab, place);
  if (DestroyedMarkPrefab) Utils::Spawn(*DestroyedMarkPrefab, place);
  // The callback is taken out before it is called, so it can't run a second time if it leads back
  // here.
  std::exchange(OnDestroyCallback, {})();
  OnImpact.Raise();
  EnemyBullet::Despawn();
}

void Rocket::OnDisabled() {
  EnemyBullet::OnDisabled();
  // A timer left running would end the following of a later flight.
  timers.Clear();
  OnDestroyCallback = {};
  HideWarning();
  // The trail ends by itself, and goes back to its pool then.
  if (auto* trail = smoke ? smoke->Get<engine::ParticleSystem>() : nullptr) trail->Stop();
  smoke = nullptr;
}

}  // namespace ZD
