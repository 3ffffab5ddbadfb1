/*
 * Tells whether a collider belongs to the current vehicle; false while none is set.
 */
#include "game/units/battle_targets.h"

#include "game/units/game_unit.h"

namespace ZD {

bool IsVehicle(const engine::Collider& collider) {
  const auto& vehicle = BattleTargets::Current().Vehicle;
  return vehicle && GameUnit::Of(collider) == vehicle.Get();
}

}  // namespace ZD
