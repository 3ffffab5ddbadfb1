/*
 * Looks up the unit on a collider and lets it through only as an enemy of a listed kind.
 */
#include "game/battle/hazards/affected_kinds.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "game/units/enemy.h"
#include "game/units/unit_kind.h"

namespace ZD {

// An empty list matches no enemy, so the result is then null.
Enemy* EnemyAmong(const std::vector<EEnemyType>& kinds, const engine::Collider& collider) {
  Enemy* enemy = AsEnemy(collider.Get<GameUnit>());
  return enemy && std::ranges::count(kinds, enemy->unitType) ? enemy : nullptr;
}

}  // namespace ZD
