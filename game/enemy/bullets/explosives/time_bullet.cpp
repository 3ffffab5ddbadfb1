/*
 * Runs a bomb by the clock: CountDown keeps the collider off until it is armed and ends in
 * Despawn, which shows the burst. Lay fills in a weapon's numbers before it starts the same
 * countdown.
 */
#include "game/enemy/bullets/explosives/time_bullet.h"

#include <utility>

#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

static const engine::Registered<TimeBullet> registered;

void TimeBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("timeAppear", timeAppear)("timeTriggerBomb", timeTriggerBomb)("ExplosionFXPrefab", ExplosionFXPrefab);
}

void TimeBullet::Lay(Weapon& by, float armedAfter, float burstsAfter) {
  weapon = by;
  bulletSpeed = by.bulletSpeed;
  damage = by.damage;
  timeAppear = armedAfter;
  timeTriggerBomb = burstsAfter;
  Init();
}

engine::Routine TimeBullet::CountDown() {
  collider->SetEnabled(false);
  co_await engine::Seconds(timeAppear);
  collider->SetEnabled(true);
  // Both times count from the start: 1 and 3 mean 1 second unarmed, then 2 armed.
  co_await engine::Seconds(timeTriggerBomb - timeAppear);
  Despawn();
}

void TimeBullet::Despawn() {
  // A listener of OnImpact may call Despawn again, and the flag turns that nested call away.
  if (IsOver() || std::exchange(isBursting, true)) return;
  if (ExplosionFXPrefab) Utils::Spawn(*ExplosionFXPrefab, transform.Position());
  OnImpact.Raise();
  isBursting = false;
  EnemyBullet::Despawn();
}

}  // namespace ZD
