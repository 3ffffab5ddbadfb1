// The zones of the campaign, and the maps of all modes by path.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/world.h"
#include "engine/time/routine.h"
#include "game/data/tables/table.h"

namespace ZD {

class DataZone {
 public:
  struct ZoneConfig {
    int zoneId = 0;  // from 1
    int zoneLength = 10;
    std::string Name() const;
    std::string Desc() const;
    void Fields(engine::FieldList& f);
  };

  void Fields(engine::FieldList& f);

  const ZoneConfig& GetZoneConfig(int zoneId) const;  // the nearest zone that there is
  const std::vector<ZoneConfig>& GetListZoneConfig() const { return lstZone; }
  // Levels from the beginning of the campaign up to this one: 24 for level 4 of zone 3.
  int GetWaveCountTotal(int zoneId, int waveId) const;

  // Each loads the map's template over some frames, lets go of the one before, and hands it to the callback; none when
  // there is no such map.
  using MapCallback = std::function<void(engine::Object* map)>;
  engine::Routine GetMap(int zone, int wave, MapCallback callBack);
  engine::Routine GetMapEscort(int indexMap, MapCallback callBack);
  engine::Routine GetMapSurvival(int map, MapCallback callBack);
  engine::Routine GetMapWorldBoss(int map, MapCallback callBack);
  engine::Routine GetMapModeBoss(int level, MapCallback callBack);  // levels 5 and 10 of the zones, in turn
  engine::Routine GetMapModeEventBoss(int zone, int level, MapCallback callBack);
  // In place of one that couldn't be loaded, by the player's attack.
  engine::Object* LoadMapDefaultWhenNull(float totalAttack);
  void UnLoadAllMap();

  static bool HasMap(int zone, int wave);
  // "zone_4/zone_4_level_9", "zone_4/level_boss"
  static std::string MapPath(int zone, int wave);

 private:
  struct DefaultMap {
    float totalAttack = 0;  // from which on it is taken
    std::string map;
    void Fields(engine::FieldList& f);
  };
  engine::Routine Load(std::string path, MapCallback callBack);

  std::vector<ZoneConfig> lstZone;
  std::vector<DefaultMap> defaultMaps;  // the highest attack first
};

namespace Tables {
extern Table<DataZone> zone;
}

}  // namespace ZD
