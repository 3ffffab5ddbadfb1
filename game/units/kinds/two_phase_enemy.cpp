/*
 * Registers TwoPhaseEnemy with the engine; there is no other code here.
 */
#include "game/units/kinds/two_phase_enemy.h"

namespace ZD {

static const engine::Registered<TwoPhaseEnemy> registered;

}  // namespace ZD
