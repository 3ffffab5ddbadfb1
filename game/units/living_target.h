#pragma once

#include "engine/core/object.h"
#include "game/units/game_unit.h"

namespace ZD {

// Whom a unit goes for. None if that is a wreck, which is put far away until it is revived.
inline engine::Object* LivingTarget(const GameUnit* unit) {
  engine::Object* target = unit ? unit->Target.Get() : nullptr;
  const GameUnit* aimed = target ? target->Get<GameUnit>() : nullptr;
  return aimed && !aimed->IsAlive() ? nullptr : target;
}

}  // namespace ZD
