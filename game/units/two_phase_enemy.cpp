/*
 * Makes TwoPhaseEnemy known to the engine by a static object.
 */
#include "game/units/two_phase_enemy.h"

namespace ZD {

static const engine::Registered<TwoPhaseEnemy> registered;

}  // namespace ZD
