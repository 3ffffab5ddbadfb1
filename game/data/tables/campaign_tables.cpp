/*
 * Reads what campaign levels drop and pay, and answers lookups by zone, level and difficulty. Drop
 * tables return a reference in every case, to an empty entry if the zone is missing, while
 * GetPackage returns null for what it can't find. Both find a zone by its position in the list and
 * not by its id, so the data must list zones in order and without gaps.
 */
#include "game/data/tables/campaign_tables.h"

#include "engine/core/log.h"
#include "engine/time/format.h"
#include "game/data/config/game_config_manager.h"

namespace ZD {

Table<DataDropResources_Campaign> Tables::dataDropResource_Campaign("dataDropResource_Campaign");
Table<DropResourceData> Tables::dropResourceData("dropResourceData");
Table<DataReward_Campaign> Tables::dataRewardMission_Campaign("dataRewardMission_Campaign");
Table<DataReward_Campaign> Tables::dataRewardMission_Campaign_AB_Test_ZONE_1_2(
    "dataRewardMission_Campaign_AB_Test_ZONE_1_2");

void NewZoneResource::Fields(engine::FieldList& f) { f("zoneID", zoneID)("Quantity", quantity)("Rate", rate); }

namespace {

// Zone 1 is at index 0, so zone 3 of a list of three reads zones[2], and zone 4 is logged. The
// fallback is one static object for each T, which keeps the returned reference valid after the
// call.
template <class T>
const T& OfZone(const std::vector<T>& zones, int zone, const char* what) {
  if (zone >= 1 && zone <= static_cast<int>(zones.size())) return zones[zone - 1];
  engine::LogOnce(engine::ELog::Error, "no " + std::string(what) + " for zone " + std::to_string(zone));
  static const T none;
  return none;
}

}  // namespace

void ZoneResource::Fields(engine::FieldList& f) {
  f("zoneID", zoneID)("QuantityCoin", coins)("RateTitanium", rateTitanium)("RateBlueprint", rateBlueprint);
  f("RateEquipmentConmon", rateEquipment)("maxDropTitanium", maxTitanium)("maxDropBlueprint", maxBlueprint);
  f("maxDropEquipmentConmon", maxEquipment);
}
int ZoneResource::GetMaxDropTitanium(int level, EModeCampaign mode, int owned) const {
  // The table's limit applies in full until owned reaches the threshold, so one level can still
  // carry the player past it; from the threshold on it is 0.
  return owned >= GameConfigManager::MAX_TITANIUM_CHECK ? 0 : maxTitanium.Get(level, mode);
}

void DataDropResources_Campaign::Fields(engine::FieldList& f) { f("zoneResources", zoneResources); }

const ZoneResource& DataDropResources_Campaign::GetZoneResource(int zone) const {
  return OfZone(zoneResources, zone, "drops");
}

void DropResourceData::Fields(engine::FieldList& f) {
  f("zoneResourceDogTags", zoneResourceDogTags)("zoneResourceMedals", zoneResourceMedals);
}

const NewZoneResource& DropResourceData::GetDogTagZoneResource(int zone) const {
  return OfZone(zoneResourceDogTags, zone, "dog tags");
}
const NewZoneResource& DropResourceData::GetMedalZoneResource(int zone) const {
  return OfZone(zoneResourceMedals, zone, "medals");
}

void LevelRewards::Fields(engine::FieldList& f) {
  f("id", id)("mission_1_rewards", missions[0])("mission_2_rewards", missions[1])("mission_3_rewards", missions[2]);
}
void ZoneRewards::Fields(engine::FieldList& f) {
  f("id", id)("lstStageRewards_Normal", lstStageRewards_Normal)("lstStageRewards_Easy", lstStageRewards_Easy);
  f("lstStageRewards_Hard", lstStageRewards_Hard);
}

void DataReward_Campaign::Fields(engine::FieldList& f) { f("lstZoneRewards", lstZoneRewards); }

// GetPackage indexes this by the numeric value of the mode, so the order must follow EModeCampaign
// and not the order in which ZoneRewards declares its lists.
static constexpr std::vector<LevelRewards> ZoneRewards::*STAGES[] = {
    &ZoneRewards::lstStageRewards_Easy, &ZoneRewards::lstStageRewards_Normal, &ZoneRewards::lstStageRewards_Hard};

void DataReward_Campaign::Init() {
  for (const ZoneRewards& zone : lstZoneRewards)
    for (const auto stages : STAGES)
      for (const LevelRewards& level : zone.*stages) {
        // The limit is for the three missions together: 2, 2 and 1 rewards make 5 and pass, 2, 2
        // and 2 make 6 and are logged. The level stays in the table either way.
        size_t count = 0;
        for (const Package& mission : level.missions) count += mission.GetAvaiablePackages().size();
        if (count > LevelRewards::MOST)
          engine::LogError(engine::Format("level {0}-{1} gives {2} rewards, and its windows show {3}", zone.id,
                                          level.id, count, LevelRewards::MOST));
      }
}

const Package* DataReward_Campaign::GetPackage(int zone, int level, EModeCampaign mode, int mission) const {
  // Numbers below 1 wrap around to huge unsigned values, so the upper bound checks reject them as
  // well: zone 0 gives the largest size_t, zone 1 gives 0. The mission stays signed and needs both
  // of its bounds checked.
  const size_t z = static_cast<size_t>(zone - 1), l = static_cast<size_t>(level - 1), m = static_cast<size_t>(mode);
  if (z >= lstZoneRewards.size() || m >= std::size(STAGES) || mission < 0 || mission > 2) return nullptr;
  const std::vector<LevelRewards>& levels = lstZoneRewards[z].*STAGES[m];
  return l < levels.size() ? &levels[l].missions[mission] : nullptr;
}

}  // namespace ZD
