/*
 * Adds a spark to Bullet, shown only while ShowsHits() agrees, and passes a hit on only for units
 * whose TakeDamageByEnemyBullet is set.
 */
#include "game/enemy/bullets/enemy_bullet.h"

#include "game/core/pool/spawn.h"
#include "game/core/utils/shows_hits.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<EnemyBullet> registered;

void EnemyBullet::Fields(engine::FieldList& f) {
  Bullet::Fields(f);
  f("effectHit", effectHit);
}

void EnemyBullet::ImpactObstacle(engine::Collider& obstacle) {
  if (canImpactObstacle) PlayFx();
  Bullet::ImpactObstacle(obstacle);
}

void EnemyBullet::PlayFx() {
  // Half a turn from the flight: a bullet flying at 90 leaves its spark at 270.
  if (effectHit && ShowsHits()) Utils::Spawn(*effectHit, PositionImpact, transform.Angle() + 180);
}

void EnemyBullet::Hit(GameUnit& unit) {
  if (unit.TakeDamageByEnemyBullet) Bullet::Hit(unit);
}

}  // namespace ZD
