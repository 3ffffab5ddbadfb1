/*
 * Gives breakable obstacles their damage and their ways to die.
 */
#include "game/battle/obstacles/obstacle.h"

#include "engine/physics/collider.h"
#include "game/battle/maps/path_blocks.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/messages.h"

namespace ZD {

static const engine::Registered<Obstacle> registered;
static const engine::Registered<CoverObstacle> registeredCover;
static const engine::Registered<DieActiveObstacle> registeredRemaining;

float Obstacle::StatsDamage(float without) const {
  return stats ? stats->Damage * GameMultiplier::GetInstance().Damage : without;
}

void Obstacle::Die() {
  // Read first, while the collider still is as it stood in the way.
  const engine::Box freed = HitCollider2D ? HitCollider2D->Bounds() : engine::Box();
  UnitDecore::Die();
  UpdatePaths(freed);
}

void DieActiveObstacle::Die() {
  // Neither base Die runs, so no paths are updated. The mark is set before anyone is told, so a
  // listener that calls Die again returns here.
  if (died) return;
  died = true;
  OnDie.Raise();
  Messages::UnitDie.Send(*this);
  if (DestroyWhenDie) object.Destroy();
}

}  // namespace ZD
