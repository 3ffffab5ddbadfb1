/*
 * Deals a living human soldier, on touch, damage equal to all his remaining HP; the dead and other
 * kinds are spared.
 */
#include "game/battle/hazards/runs_over.h"

#include "engine/physics/collider.h"
#include "game/units/dynamic_enemy.h"

namespace ZD {

static const engine::Registered<RunsOver> registered;

void RunsOver::OnEnter(engine::Collider& other) {
  auto* soldier = other.Get<DynamicEnemy>();
  if (soldier && soldier->unitType == EEnemyType::Human && soldier->IsAlive())
    soldier->TakeDamage(soldier->HP(), false);
}

}  // namespace ZD
