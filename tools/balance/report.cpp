/*
 * Prints a table that sets a player's expected gear against the enemies, level by level, to judge
 * the curves by eye. Report takes the player from the ExpectedGear row of each level and the
 * enemies from the world's templates, which it scales with FittedHp and FittedDamage. BossHp adds
 * up a map's bosses unscaled, and its 0 leaves the last column blank.
 */
#include <algorithm>
#include <cstdio>
#include <string_view>

#include "engine/core/world.h"
#include "game/app/expected_gear.h"
#include "game/battle/maps/map.h"
#include "game/data/tables/data_zone.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/boss/boss.h"
#include "tools/balance/curves.h"
#include "tools/balance/fit.h"
#include "tools/balance/items.h"
#include "tools/balance/makers.h"

namespace balance {

// Of all parts of the bosses on a level's map, before the multiplier. 0 without a map.
static float BossHp(engine::World& world, int n) {
  const bool mayHaveBoss = Level(n) % 5 == 0 || Level(n) == 8;
  const engine::Object* map =
      mayHaveBoss ? world.Template("Maps/" + ZD::DataZone::MapPath(Zone(n), Level(n))) : nullptr;
  if (!map) return 0;
  float hp = 0;
  for (const auto& unit : map->Need<ZD::Map>().Bosses) {
    const auto* boss = dynamic_cast<const ZD::Boss*>(unit.Get());
    if (!boss || !boss->bossStats) continue;
    // Attackers and stats go in pairs, up to the shorter list. Each attacker's parts share one HP
    // figure: three parts of 100 add 300.
    for (size_t i = 0; i < std::min(boss->Attackers.size(), boss->bossStats->Parts.size()); ++i)
      hp += boss->bossStats->Parts[i].HP * static_cast<float>(boss->Attackers[i].Parts.size());
  }
  return hp;
}

void Report() {
  engine::World world;
  const ZD::EnemyStats& rifleman = *world.Template("Enemies/Rifleman")->Need<ZD::Enemy>().stats;
  // ITEMS must keep an entry with this id, as the result is used without a check.
  const float rate = std::ranges::find(ITEMS, std::string_view("Stapler"), &Item::id)->rate;
  std::puts("Who pays nothing, before each level: shots at a rifleman and hits by one; seconds of fire at the boss.\n");
  std::puts("         coins    vehicle                  shots    hits");
  std::puts(" level a level  level costs   ATK     HP  to kill  to die  boss");
  for (int n = 1; n <= ALL; ++n) {
    const ZD::ExpectedGear::Row& player = ZD::ExpectedGear::Rows().at(n - 1);
    const float bossHp = BossHp(world, n);
    // Past the first 20 levels only a zone's first level, every fifth and those with a boss are
    // printed.
    if (n > 20 && Level(n) != 1 && Level(n) % 5 != 0 && bossHp == 0) continue;
    const int vehicle = player.vehicles.At(player.vehicle);
    std::printf("%3d-%-3d %6.0f %6d %5.0f %5.0f %6.0f %8.1f %7.0f", Zone(n), Level(n), Coins(n), vehicle,
                VehicleCoins(vehicle), player.attack, player.hp, rifleman.HP * FittedHp(n) / player.attack,
                player.hp / (rifleman.Skills.at(0).BulletDamage * FittedDamage(n)));
    if (bossHp > 0) std::printf(" %5.0f", bossHp * FittedHp(n) / (player.attack * rate));
    std::puts("");
  }
}

}  // namespace balance
