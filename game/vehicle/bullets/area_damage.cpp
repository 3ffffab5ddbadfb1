/*
 * Deals the same damage to attackable units found through their colliders in a circle.
 */
#include "game/vehicle/bullets/area_damage.h"

#include "engine/physics/query.h"
#include "game/units/target_choice.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

void DamageArea(engine::Vec2 center, float radius, engine::LayerMask layers, float damage) {
  for (engine::Collider* near : engine::InCircle(center, radius, layers)) {
    GameUnit* unit = GameUnit::Of(*near);
    // The cast spares the player's own vehicle even inside the circle.
    if (Helper::CanAttackUnit(unit) && !dynamic_cast<BaseTank*>(unit)) unit->TakeDamage(damage, true);
  }
}

}  // namespace ZD
