/*
 * Answers questions about campaign zones and loads the maps of all modes. The GetMap methods only
 * work out a path and pass it to Load, which lets go of the previous map, loads the template over
 * several frames and calls back with the result. A callback must be ready for null, for which
 * LoadMapDefaultWhenNull offers a replacement.
 */
#include "game/data/tables/data_zone.h"

#include <algorithm>

#include "engine/core/asset.h"
#include "engine/core/asset_files.h"
#include "engine/core/log.h"
#include "engine/language/language.h"

namespace ZD {

Table<DataZone> Tables::zone("zone");

void DataZone::ZoneConfig::Fields(engine::FieldList& f) { f("zoneId", zoneId)("zoneLength", zoneLength); }

void DataZone::DefaultMap::Fields(engine::FieldList& f) { f("totalAttack", totalAttack)("map", map); }

std::string DataZone::ZoneConfig::Name() const {
  return std::string(engine::Translate("name_Zone_" + std::to_string(zoneId)));
}
std::string DataZone::ZoneConfig::Desc() const {
  return std::string(engine::Translate("desc_Zone_" + std::to_string(zoneId)));
}

void DataZone::Fields(engine::FieldList& f) { f("lstZone", lstZone)("defaultMaps", defaultMaps); }

const DataZone::ZoneConfig& DataZone::GetZoneConfig(int zoneId) const {
  static const ZoneConfig none;
  if (lstZone.empty()) return none;
  // An unknown zone is logged but still answered: with 8 zones, 12 gives the last and 0 the first.
  // Only an empty table gives the default config.
  if (zoneId < 1 || zoneId > static_cast<int>(lstZone.size()))
    engine::LogOnce(engine::ELog::Error, "there is no zone " + std::to_string(zoneId));
  return lstZone[std::clamp(zoneId - 1, 0, static_cast<int>(lstZone.size()) - 1)];
}

// With zones of 10 levels, zone 3 and wave 4 add 10 + 10 + 4. The order of the list doesn't
// matter, since ids are compared.
int DataZone::GetWaveCountTotal(int zoneId, int waveId) const {
  int total = 0;
  for (const ZoneConfig& zone : lstZone) {
    if (zone.zoneId < zoneId) total += zone.zoneLength;
    if (zone.zoneId == zoneId) total += waveId;
  }
  return total;
}

std::string DataZone::MapPath(int zone, int wave) {
  const std::string folder = "zone_" + std::to_string(zone);
  return folder + "/" + (wave == 10 ? "level_boss" : folder + "_level_" + std::to_string(wave));
}

bool DataZone::HasMap(int zone, int wave) {
  const std::string file = "templates/Maps/" + MapPath(zone, wave);
  return engine::HasAsset(file + ".map") || engine::HasAsset(file + ".json");
}

namespace {
// Tables outlive worlds; a map that was loaded doesn't.
struct LastMap {
  explicit LastMap(engine::World&) {}
  bool isLoaded = false;
};
}  // namespace

// The path and callback are taken by value because the routine goes on over later frames, when
// references to a caller's temporaries would dangle.
engine::Routine DataZone::Load(std::string path, MapCallback callBack) {
  // All modes share this flag of the current world, so a survival map is let go before a campaign
  // map is loaded.
  bool& isLoaded = engine::World::Current().Part<LastMap>().isLoaded;
  if (isLoaded) {
    engine::World::Current().UnloadUnused();
    co_await engine::EndOfFrame();  // the old map is unloaded here, and a new one would go with it
    co_await engine::NextFrame();
  }
  isLoaded = false;
  engine::Load load = engine::World::Current().LoadTemplate("Maps/" + path);
  while (!load.IsDone()) co_await engine::NextFrame();
  // Stays false after a failed load, so the next call skips the unloading and its wait.
  isLoaded = load.Result() != nullptr;
  if (callBack) callBack(load.Result());
}

engine::Routine DataZone::GetMap(int zone, int wave, MapCallback callBack) {
  return Load(MapPath(zone, wave), std::move(callBack));
}
engine::Routine DataZone::GetMapEscort(int indexMap, MapCallback callBack) {
  return Load("MapEscort/escort_1_level_" + std::to_string(indexMap), std::move(callBack));
}
engine::Routine DataZone::GetMapSurvival(int map, MapCallback callBack) {
  return Load("MapSurvival/surv_" + std::to_string(map), std::move(callBack));
}
engine::Routine DataZone::GetMapWorldBoss(int map, MapCallback callBack) {
  return Load("MapWorldBoss/map_wb_" + std::to_string(map), std::move(callBack));
}
engine::Routine DataZone::GetMapModeBoss(int level, MapCallback callBack) {
  // Two levels share a zone, the odd one at wave 5 and the even one at wave 10: level 3 gives zone
  // 2, wave 5, and level 4 gives zone 2, wave 10.
  return GetMap((level + 1) / 2, level % 2 ? 5 : 10, std::move(callBack));
}
engine::Routine DataZone::GetMapModeEventBoss(int zone, int level, MapCallback callBack) {
  return GetMap(zone, level == 5 ? 5 : 10, std::move(callBack));
}

engine::Object* DataZone::LoadMapDefaultWhenNull(float totalAttack) {
  // The first match wins, which is why the highest attack must come first: with thresholds 500,
  // 100 and 0, an attack of 300 takes the second. If its template is missing, the search goes on
  // to lower ones.
  for (const DefaultMap& map : defaultMaps)
    if (totalAttack >= map.totalAttack)
      if (engine::Object* found = engine::World::Current().Template("Maps/" + map.map)) return found;
  return nullptr;
}

void DataZone::UnLoadAllMap() { engine::World::Current().UnloadUnused(); }

}  // namespace ZD
