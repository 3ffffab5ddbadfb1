/*
 * Steers to the unit in its lock, which is filled from outside, and turns faster with age. The
 * lock is dropped on leaving the cone, on contact and when the rocket is disabled.
 */
#include "game/vehicle/bullets/rocket_laucher_bullet.h"

#include "engine/time/clock.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<RocketLaucherBullet> registered;

void RocketLaucherBullet::Fields(engine::FieldList& f) {
  TankBullet::Fields(f);
  f("minRotateSpeed", minRotateSpeed)("maxRotateSpeed", maxRotateSpeed);
  f("durationUpdateRotateSpeed", durationUpdateRotateSpeed)("animCurveUpdateRotateSpeeed", animCurveUpdateRotateSpeeed);
}

void RocketLaucherBullet::OnFrame() {
  age += engine::DeltaTime();
  if (!lock.cachedUnit || !lock.cachedUnit->IsAlive()) return;
  // Where the curve gives 0.5, the defaults make 300 degrees a second; from half a second on it is
  // the full 500.
  const float share =
      age < durationUpdateRotateSpeed ? animCurveUpdateRotateSpeeed.At(age / durationUpdateRotateSpeed) : 1;
  SteerTo(lock.cachedUnit->transform.Position(), engine::Lerp(minRotateSpeed, maxRotateSpeed, share));
  if (!IsVisibleCone()) lock = {};
}

bool RocketLaucherBullet::IsVisibleCone() const {
  const engine::Vec2 way = transform.Position() - StartPosition();
  // Before the rocket has moved there is no direction to compare, so it counts as inside.
  if (way == engine::Vec2{}) return true;
  const float aside = engine::AngleBetween(engine::AngleOf(lock.axis), engine::AngleOf(way));
  // The cone's angle spans both sides of its axis: 90 allows 45 to each.
  return way.Length() < lock.radiusCone && std::abs(aside) <= lock.maxAngleCone / 2;
}

void RocketLaucherBullet::OnEnter(engine::Collider& other) {
  lock = {};
  TankBullet::OnEnter(other);
}

void RocketLaucherBullet::OnDisabled() {
  TankBullet::OnDisabled();
  lock = {};
  age = 0;
}

}  // namespace ZD
