// How long each map of the campaign takes to load: from its text to a template, and from that to a copy.
#include <cstdio>

#include "bench/costs.h"
#include "engine/core/world.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/data_zone.h"

int main() {
  std::puts("level   with all that it names   copy   (ms of work)");
  for (int zone = 1; zone <= ZD::GameConfigManager::MAX_ZONE; ++zone)
    for (int level = 1; level <= ZD::GameConfigManager::MAX_LEVEL_ZONE; ++level) {
      if (!ZD::DataZone::HasMap(zone, level)) continue;
      engine::World world;
      const double begin = Milliseconds();
      const engine::Object& map = *world.Template("Maps/" + ZD::DataZone::MapPath(zone, level));
      const double made = Milliseconds();
      world.CopyAsleep(map);
      std::printf("%2d-%-2d %24.1f %6.1f\n", zone, level, made - begin, Milliseconds() - made);
    }
}
