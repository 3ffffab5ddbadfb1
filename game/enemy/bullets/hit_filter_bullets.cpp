/*
 * Decides whom a bullet hurts by the flags on the unit, and where its hit effect appears. The
 * impact methods and Hit store PositionImpact, which PlayFx reads, so the place has to be set
 * before the effect is played.
 */
#include "game/enemy/bullets/hit_filter_bullets.h"

#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/shows_hits.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<HitEnemyBullet> registered;
static const engine::Registered<HitPlayerEnemyBullet> registeredBoth;

void HitEnemyBullet::Fields(engine::FieldList& f) {
  Bullet::Fields(f);
  f("effectHit", effectHit)("scaleEffectHit", scaleEffectHit);
}

void HitEnemyBullet::ImpactObstacle(engine::Collider& obstacle) {
  if (!canImpactObstacle) return;
  PositionImpact = obstacle.ClosestPoint(transform.Position());
  PlayFx();
  Despawn();
}

void HitEnemyBullet::PlayFx() {
  if (!effectHit || !ShowsHits()) return;
  Utils::Spawn(*effectHit, PositionImpact, effectHit->transform.Angle()).transform.SetLocalScale(scaleEffectHit);
}

void HitEnemyBullet::Hit(GameUnit& unit) {
  if (!unit.TakeDamageByPlayerBullet || !unit.IsAlive()) return;
  // The point is taken on the bullet's own collider, unlike at an obstacle, where it lies on the
  // obstacle's.
  PositionImpact = collider->ClosestPoint(transform.Position());
  unit.TakeDamage(damage, true);
}

void HitPlayerEnemyBullet::Fields(engine::FieldList& f) {
  HitEnemyBullet::Fields(f);
  f("PlayerDamageRatio", PlayerDamageRatio)("delayHit", delayHit);
}

// With its collider off, the bullet flies through its shooter for the first delayHit seconds.
engine::Routine HitPlayerEnemyBullet::DelayEnableCollider() {
  collider->SetEnabled(false);
  co_await engine::Seconds(delayHit);
  collider->SetEnabled(true);
}

void HitPlayerEnemyBullet::Hit(GameUnit& unit) {
  if (!unit.IsAlive()) return;
  PositionImpact = collider->ClosestPoint(transform.Position());
  // The vehicle is tested first, as only its damage is scaled: at damage 10 and a ratio of 0.5 it
  // takes 5, others 10.
  if (unit.TakeDamageByEnemyBullet && BattleTargets::Current().Vehicle == &unit)
    unit.TakeDamage(damage * PlayerDamageRatio, Shooter());
  else if (unit.TakeDamageByEnemyBullet || unit.TakeDamageByPlayerBullet)
    unit.TakeDamage(damage, true);
}

}  // namespace ZD
