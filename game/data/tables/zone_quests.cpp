/*
 * Binds the bosses of the zones' quests to field names and finds one by its zone.
 */
#include "game/data/tables/zone_quests.h"

#include <algorithm>

#include "engine/anim/skeleton_data.h"

namespace ZD {

Table<DataZoneQuest> Tables::dataZoneQuest("Data_Zone_Quest");

void DataZoneQuest::ZoneConditional::Fields(engine::FieldList& f) {
  f("indexZone", indexZone)("skeletonBoss", skeletonBoss)("animationBossName", animationBossName);
}

void DataZoneQuest::Fields(engine::FieldList& f) { f("zones", zones); }

const DataZoneQuest::ZoneConditional* DataZoneQuest::Find(int zone) const {
  // The search goes by indexZone and not by position, so zones may be listed in any order or left
  // out.
  auto found = std::ranges::find(zones, zone, &ZoneConditional::indexZone);
  return found == zones.end() ? nullptr : &*found;
}

}  // namespace ZD
