// What kind of enemy a unit counts as: a boss's parts count as the boss.
#pragma once

#include "game/units/unit_types.h"

namespace ZD {

class GameUnit;

EEnemyType KindOf(const GameUnit& unit);  // None for what is no enemy

}  // namespace ZD
