// The kinds of enemies that a hazard works on.
#pragma once

#include <vector>

#include "game/units/unit_types.h"

namespace engine {
class Collider;
}

namespace ZD {

class Enemy;

// The enemy on that collider, if it is of one of the kinds.
Enemy* EnemyAmong(const std::vector<EEnemyType>& kinds, const engine::Collider& collider);

}  // namespace ZD
