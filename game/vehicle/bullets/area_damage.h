// Blasts of the player's side that nothing shields from.
#pragma once

#include "engine/core/layers.h"
#include "engine/core/math.h"

namespace ZD {

// All units there that the player's shots can hurt, once for each of their colliders; never the vehicle.
void DamageArea(engine::Vec2 center, float radius, engine::LayerMask layers, float damage);

}  // namespace ZD
