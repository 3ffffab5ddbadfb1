// What the levels of the campaign pay: coins and drops, and a bundle for each of their three missions.
#pragma once

#include <array>
#include <vector>

#include "game/data/ids/difficulty.h"
#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

// A number for each difficulty and level.
template <class T>
struct LevelGrid {
  std::array<std::vector<T>, 3> modes;
  void Fields(engine::FieldList& f) { f("Easy", modes[0])("Normal", modes[1])("Hard", modes[2]); }
  T Get(int level, EModeCampaign mode) const {
    size_t m = static_cast<size_t>(mode), l = static_cast<size_t>(level - 1);
    return m < modes.size() && l < modes[m].size() ? modes[m][l] : T();
  }
};

// What a zone drops. 0 for levels and difficulties that there aren't.
class ZoneResource {
 public:
  int zoneID = 0;
  void Fields(engine::FieldList& f);

  int GetQuantityCoin(int level, EModeCampaign mode) const { return coins.Get(level, mode); }  // in the whole level
  // Chances in percent, shared out among the level's enemies, and how many drop at most.
  float GetRateTitanium(int level, EModeCampaign mode) const { return rateTitanium.Get(level, mode); }
  float GetRateBlueprint(int level, EModeCampaign mode) const { return rateBlueprint.Get(level, mode); }
  float GetRateEquipmentConmon(int level, EModeCampaign mode) const { return rateEquipment.Get(level, mode); }
  int GetMaxDropTitanium(int level, EModeCampaign mode, int owned) const;  // none for who has plenty
  int GetMaxDropBlueprint(int level, EModeCampaign mode) const { return maxBlueprint.Get(level, mode); }
  int GetMaxDropEquipmentCommon(int level, EModeCampaign mode) const { return maxEquipment.Get(level, mode); }

 private:
  LevelGrid<int> coins;
  LevelGrid<float> rateTitanium, rateBlueprint, rateEquipment;
  LevelGrid<int> maxTitanium, maxBlueprint, maxEquipment;
};

class DataDropResources_Campaign {
 public:
  void Fields(engine::FieldList& f);
  const ZoneResource& GetZoneResource(int zone) const;  // an empty one for a zone that there isn't

 private:
  std::vector<ZoneResource> zoneResources;
};

// Dog tags or medals that a zone drops.
class NewZoneResource {
 public:
  int zoneID = 0;
  void Fields(engine::FieldList& f);
  int GetQuantity(int level, EModeCampaign mode) const { return quantity.Get(level, mode); }  // at most
  float GetRate(int level, EModeCampaign mode) const { return rate.Get(level, mode); }  // of the level, in percent

 private:
  LevelGrid<int> quantity;
  LevelGrid<float> rate;
};

class DropResourceData {
 public:
  void Fields(engine::FieldList& f);
  const NewZoneResource& GetDogTagZoneResource(int zone) const;
  const NewZoneResource& GetMedalZoneResource(int zone) const;

 private:
  std::vector<NewZoneResource> zoneResourceDogTags, zoneResourceMedals;
};

struct LevelRewards {
  static constexpr size_t MOST = 5;  // of all missions together: the level's windows have so many cells
  int id = 0;
  std::array<Package, 3> missions;
  void Fields(engine::FieldList& f);
};
struct ZoneRewards {
  int id = 0;
  std::vector<LevelRewards> lstStageRewards_Normal, lstStageRewards_Easy, lstStageRewards_Hard;  // by level
  void Fields(engine::FieldList& f);
};
class DataReward_Campaign {
 public:
  void Fields(engine::FieldList& f);
  void Init();  // complains of a level with too many rewards
  // None for what the table lacks. Missions count from 0.
  const Package* GetPackage(int zone, int level, EModeCampaign mode, int mission) const;

 private:
  std::vector<ZoneRewards> lstZoneRewards;
};

namespace Tables {
extern Table<DataDropResources_Campaign> dataDropResource_Campaign;
extern Table<DropResourceData> dropResourceData;
extern Table<DataReward_Campaign> dataRewardMission_Campaign;
// Other rewards for the first two zones, which servers can try.
extern Table<DataReward_Campaign> dataRewardMission_Campaign_AB_Test_ZONE_1_2;
}  // namespace Tables

}  // namespace ZD
