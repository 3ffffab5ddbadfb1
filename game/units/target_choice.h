// Whom to shoot at: enemies before buildings before obstacles; among those of one class the highest priority, then the
// nearest that a straight shot reaches.
#pragma once

#include <span>

#include "engine/core/layers.h"
#include "engine/core/ref.h"
#include "game/units/unit_types.h"

namespace engine {
class Transform;
}

namespace ZD {

class GameUnit;

namespace Helper {

// A unit's place among all targets, from its class and its own number in that.
int GetPirority(ETypePirotity type, int basePrirotity);

// It is there, lives, and the player's shots hurt it.
bool CanAttackUnit(const GameUnit* unit);

// Where the hit colliders of the player's targets lie.
engine::LayerMask GetLayerMaskEnemy();
// All that the player's shots meet.
engine::LayerMask GetLayerMaskStopsShots();

using Units = std::span<const engine::LifeRef<GameUnit>>;

// None when no shot from the owner reaches one within the range.
GameUnit* GetNearestUnitPirority(Units units, const engine::Transform& owner, float range);
// The same for units of one class. What stands in the line of fire is chosen in place of what it hides.
GameUnit* GetNearestEnemy(Units units, const engine::Transform& owner, float range, ETypePirotity typeCheck);

}  // namespace Helper

}  // namespace ZD
