// Blows that are meant for the vehicle alone.
#pragma once

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/utils/constant.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

// None if it is anything else.
inline GameUnit* LivingVehicle(const engine::Collider& touched) {
  GameUnit* unit = touched.object.Get<GameUnit>();
  return unit && BattleTargets::Current().Vehicle == unit && unit->IsAlive() ? unit : nullptr;
}
inline bool IsLivingVehicle(const engine::Collider& touched) { return LivingVehicle(touched); }

// If that is the vehicle's collider.
inline void HurtVehicle(const engine::Collider* struck, float damage, GameUnit* source) {
  GameUnit* unit = struck ? struck->object.Get<GameUnit>() : nullptr;
  if (unit && BattleTargets::Current().Vehicle == unit) unit->TakeDamage(damage, source);
}

inline void HurtVehicleWithin(engine::Vec2 center, float radius, float damage, GameUnit* source) {
  HurtVehicle(engine::FirstInCircle(center, radius, {Constant::LAYER_PLAYER}), damage, source);
}

}  // namespace ZD
