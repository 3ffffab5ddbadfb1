// What a unit counts as in the fight.
#pragma once

#include "game/units/unit_types.h"

namespace ZD {

class Enemy;
class GameUnit;

// The test for the kind Enemy. None for the player's mates, who share its class only for its mind and its skills.
Enemy* AsEnemy(GameUnit* unit);
const Enemy* AsEnemy(const GameUnit* unit);

bool IsFoe(const GameUnit& unit);         // an enemy, a boss or a part of one
EEnemyType KindOf(const GameUnit& unit);  // a boss's parts count as the boss; None for what is no enemy

}  // namespace ZD
