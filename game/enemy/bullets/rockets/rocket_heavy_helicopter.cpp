/*
 * Steers a missile to a stored point, which can be refreshed from the target on each step, and
 * keeps a trail object at its tail. Init takes the target's position as it is at that moment and
 * starts the trail. Arrival ends in Despawn, which calls the launcher back, and OnDisabled lets go
 * of callback and trail.
 */
#include "game/enemy/bullets/rockets/rocket_heavy_helicopter.h"

#include <algorithm>
#include <utility>

#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/rockets/rocket.h"

namespace ZD {

static const engine::Registered<RocketHeavyHelicopter> registered;

void RocketHeavyHelicopter::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("NeedUpdateTarget", NeedUpdateTarget)("RotationSpeed", RotationSpeed)("FX", FX)("SmokeAnchor", SmokeAnchor);
}

void RocketHeavyHelicopter::Init() {
  if (FX && !smoke) smoke = Utils::Spawn(*FX, transform.Position());
  if (target) destination = target->transform.Position();
}

void RocketHeavyHelicopter::OnStep() {
  if (NeedUpdateTarget && target) destination = target->transform.Position();
  const engine::Vec3 way = destination - transform.Position();
  const float distance = way.Length(), step = bulletSpeed * engine::DeltaTime();
  // Arrival compares the distance squared with the step: a step of 0.1 ends the flight within
  // about 0.32. The two tests together also keep a zero distance from the division below.
  if (distance * distance <= step || step <= 0) return Despawn();
  const engine::Vec2 up = transform.Up();
  // With a step of 0.1, a distance of 2 and RotationSpeed 4 the share is 0.2; from a distance of
  // 0.4 inwards it is the full 1.
  transform.SetUp(
      engine::Lerp<engine::Vec2>(up, way / distance, std::clamp(step / distance * RotationSpeed, 0.0f, 1.0f)));
  transform.Move(up * step);
  if (smoke) smoke->transform.SetPosition((SmokeAnchor ? SmokeAnchor->transform : transform).Position());
}

void RocketHeavyHelicopter::Despawn() {
  if (IsOver()) return;
  // The field is emptied before the call, so the callback cannot be run a second time through it.
  std::exchange(OnDestroyCallback, {})();
  EnemyBullet::Despawn();
}

void RocketHeavyHelicopter::OnDisabled() {
  EnemyBullet::OnDisabled();
  OnDestroyCallback = {};
  EndTrail(std::exchange(smoke, nullptr).Get());
}

}  // namespace ZD
