#include "game/vehicle/unit_kind.h"

#include "game/units/boss/boss.h"
#include "game/units/boss/boss_part.h"

namespace ZD {

EEnemyType KindOf(const GameUnit& unit) {
  if (dynamic_cast<const Enemy*>(&unit)) return unit.unitType;
  const auto* part = dynamic_cast<const BossPart*>(&unit);
  return part && part->Owner ? part->Owner->unitType : EEnemyType::None;
}

}  // namespace ZD
