/*
 * Attacks by pointing each skill's up axis from the unit towards its target; without a target the
 * skills play as they stand.
 */
#include "game/enemy/kinds/bazooka_enemy.h"

#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

static const engine::Registered<BazookaEnemyv3> registered;

void BazookaEnemyv3::Attack() {
  IsAttacking = true;
  for (const auto& skill : Skills) {
    if (Target) skill->transform.SetUp(Target->transform.Position() - transform.Position());
    skill->Play();
  }
}

}  // namespace ZD
