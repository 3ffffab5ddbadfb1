// Blows that are meant for the vehicle alone.
#pragma once

#include "engine/core/math.h"

namespace engine {
class Collider;
}

namespace ZD {

class GameUnit;

GameUnit* LivingVehicle(const engine::Collider& touched);  // none if it is anything else
inline bool IsLivingVehicle(const engine::Collider& touched) { return LivingVehicle(touched); }

void HurtVehicle(const engine::Collider* struck, float damage, GameUnit* source);  // if that is the vehicle's collider
void HurtVehicleWithin(engine::Vec2 center, float radius, float damage, GameUnit* source);

}  // namespace ZD
