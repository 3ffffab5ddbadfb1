#include <cstdio>

#include "engine/core/world.h"
#include "game/battle/maps/map.h"
#include "game/data/tables/data_zone.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/boss/boss.h"
#include "tools/balance/curves.h"
#include "tools/balance/fit.h"
#include "tools/balance/free_player.h"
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
    for (size_t i = 0; i < std::min(boss->Attackers.size(), boss->bossStats->Parts.size()); ++i)
      hp += boss->bossStats->Parts[i].HP * static_cast<float>(boss->Attackers[i].Parts.size());
  }
  return hp;
}

void Report() {
  engine::World world;
  const ZD::EnemyStats& rifleman = *world.Template("Enemies/Rifleman")->Need<ZD::Enemy>().stats;
  std::puts("Who pays nothing, before each level: shots at a rifleman and hits by one; seconds of fire at the boss.\n");
  std::puts("        coins:             next vehicle                                  shots    hits");
  std::puts(" level    so far  a level  level costs    vehicle  gun  rarity   ATK     HP  to kill  to die  boss");
  const std::vector<FreePlayer> players = FreePlayer::BeforeEachLevel();
  for (int n = 1; n <= ALL; ++n) {
    const FreePlayer& player = players[n - 1];
    const float bossHp = BossHp(world, n);
    if (n > 20 && Level(n) != 1 && Level(n) % 5 != 0 && bossHp == 0) continue;
    const int vehicle = player.LevelOf(FreePlayer::VEHICLE);
    std::printf("%3d-%-3d %8.0f %8.0f %12.0f %10d %4d %7d %5.0f %6.0f %8.1f %7.0f", Zone(n), Level(n), player.Earned(),
                Coins(n), VehicleCoins(vehicle), vehicle, player.LevelOf(FreePlayer::GUN), player.Rarity(),
                player.Atk(), player.Hp(), rifleman.HP * FittedHp(n) / player.Atk(),
                player.Hp() / (rifleman.Skills.at(0).BulletDamage * FittedDamage(n)));
    if (bossHp > 0) std::printf(" %5.0f", bossHp * FittedHp(n) / player.DamageASecond());
    std::puts("");
  }
}

}  // namespace balance
