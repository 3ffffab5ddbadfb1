/*
 * Spawns a random number of burning soldiers at the object's own position and sends each to its
 * own random spot in a box.
 */
#include "game/battle/decor/region_enemy_die.h"

#include "engine/time/random.h"
#include "game/battle/effects/soldier_effects.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<RegionEnemyDie> registered;

void RegionEnemyDie::Fields(engine::FieldList& f) {
  f.Required("fxEnemyDie", fxEnemyDie)("Width", Width)("Height", Height)("Offset", Offset)("min", min)("max", max);
  f("MinSpeed", MinSpeed)("MaxSpeed", MaxSpeed)("SpawnEnemyDie", &RegionEnemyDie::SpawnEnemyDie);
}

void RegionEnemyDie::SpawnEnemyDie() {
  // Zero counts as unset and is replaced in the field itself.
  if (min == 0) min = 2;
  if (max == 0) max = 4;
  const engine::Vec2 middle = engine::Vec2(transform.Position()) + Offset;
  // The upper bound is exclusive, so 2 and 4 give two, three or four soldiers.
  for (int left = engine::RandomInt(min, max + 1); left > 0; --left) {
    const engine::Vec2 aside{engine::RandomFloat(-Width, Width) / 2, engine::RandomFloat(-Height, Height) / 2};
    Utils::Spawn(*fxEnemyDie, transform.Position()).Move(middle + aside, engine::RandomFloat(MinSpeed, MaxSpeed));
  }
}

}  // namespace ZD
