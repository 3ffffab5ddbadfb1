/*
 * Moves straight at its target each frame while its picture turns that way more slowly, so the
 * heading doesn't steer the flight. Without an active target it stays where it is.
 */
#include "game/enemy/bullets/lock_on_bullet.h"

#include <algorithm>

#include "engine/time/clock.h"
#include "game/core/utils/turning.h"
#include "game/units/battle_targets.h"

namespace ZD {

static const engine::Registered<LockOnBullet> registered;

constexpr float TURN_RATE = 3, NEAR = 0.05f;

void LockOnBullet::OnFrame() {
  if (!target || !target->IsActiveInScene()) return;
  const engine::Vec2 place = target->transform.Position();
  const engine::Vec2 way = place - transform.Position();
  const float seconds = engine::DeltaTime();
  // At 0.02 seconds a frame this closes 6% of the angle that is left; the cap at 1 keeps a long
  // frame from turning too far.
  transform.Turn(Helper::TurnTo(transform, place) * std::min(TURN_RATE * seconds, 1.0f));
  transform.Move(way.Normalized() * bulletSpeed * std::clamp(bulletSpeed * seconds, 0.0f, 1.0f));
  // Outside of a battle, as in the garage's previews, nothing is there to hit.
  if (!BattleTargets::Current().Vehicle && (place - transform.Position()).Length() < NEAR) object.Destroy();
}

}  // namespace ZD
