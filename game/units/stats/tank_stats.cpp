/*
 * Decides whether the vehicle may revive; a spent revival is refused before chance is asked.
 */
#include "game/units/stats/tank_stats.h"

#include "game/core/utils/random_picks.h"

namespace ZD {

bool Substats_RevivalPlayer::CanRevival() const { return !isExcute && Utils::Chance(rate); }

}  // namespace ZD
