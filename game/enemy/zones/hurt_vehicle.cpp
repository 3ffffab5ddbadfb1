/*
 * Checks whether a touched collider belongs to the battle's current vehicle and passes damage on
 * only then. A null collider or another unit takes nothing.
 */
#include "game/enemy/zones/hurt_vehicle.h"

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/utils/constant.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static GameUnit* VehicleOf(const engine::Collider& touched) {
  GameUnit* unit = touched.object.Get<GameUnit>();
  return unit && BattleTargets::Current().Vehicle == unit ? unit : nullptr;
}

// Being alive is asked only here; the hurting functions pass damage on whatever state the vehicle
// is in.
GameUnit* LivingVehicle(const engine::Collider& touched) {
  GameUnit* vehicle = VehicleOf(touched);
  return vehicle && vehicle->IsAlive() ? vehicle : nullptr;
}

void HurtVehicle(const engine::Collider* struck, float damage, GameUnit* source) {
  if (GameUnit* vehicle = struck ? VehicleOf(*struck) : nullptr) vehicle->TakeDamage(damage, source);
}

// One collider at most is struck, so a vehicle with several colliders in the circle takes the
// damage once.
void HurtVehicleWithin(engine::Vec2 center, float radius, float damage, GameUnit* source) {
  HurtVehicle(engine::FirstInCircle(center, radius, {Constant::LAYER_PLAYER}), damage, source);
}

}  // namespace ZD
