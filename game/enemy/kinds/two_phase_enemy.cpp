/*
 * Registers the enemy and offers its threshold and health check by name, after GroundEnemy's
 * fields.
 */
#include "game/enemy/kinds/two_phase_enemy.h"

namespace ZD {

static const engine::Registered<TwoPhaseEnemy> registered;

void TwoPhaseEnemy::Fields(engine::FieldList& f) {
  GroundEnemy::Fields(f);
  f("phaseChangeHp", phaseChangeHp)("CheckHp", &TwoPhaseEnemy::CheckHp);
}

}  // namespace ZD
