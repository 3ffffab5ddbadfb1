/*
 * Sorts units by their class at run time, leaving out the player's mates, who are built on Enemy
 * too.
 */
#include "game/units/unit_kind.h"

#include "game/units/boss/boss.h"
#include "game/units/boss/boss_part.h"
#include "game/units/player_mate.h"

namespace ZD {

Enemy* AsEnemy(GameUnit* unit) { return dynamic_cast<PlayerMate*>(unit) ? nullptr : dynamic_cast<Enemy*>(unit); }
// The const is lifted only for the casts, which change nothing.
const Enemy* AsEnemy(const GameUnit* unit) { return AsEnemy(const_cast<GameUnit*>(unit)); }

bool IsFoe(const GameUnit& unit) { return unit.IsEnemy() || unit.IsBoss(); }

// A part without an owner gives None, as do mates.
EEnemyType KindOf(const GameUnit& unit) {
  if (AsEnemy(&unit)) return unit.unitType;
  const auto* part = dynamic_cast<const BossPart*>(&unit);
  return part && part->Owner ? part->Owner->unitType : EEnemyType::None;
}

}  // namespace ZD
