// The missions of the campaign's levels.
#pragma once

#include <string>
#include <vector>

#include "game/core/utils/comparisons.h"
#include "game/data/tables/table.h"

namespace ZD {

enum class EMissionCampaign {
  COMPLETE_CAMPAIGN = 1,
  COMPLETE_CAMPAIGN_RESCUE_PRISONERS,
  COMPLETE_CAMPAIGN_KILL_90_PERCENT_ENEMY,
  COMPLETE_CAMPAIGN_50_PERCENT_HP,
  COMPLETE_CAMPAIGN_NO_RIVIVAL,
  COMPLETE_CAMPAIGN_DESTROY_ALL_MEDICAL_HOUSE,
  COMPLETE_CAMPAIGN_DESTROY_ALL_FOOD_HOUSE,
  COMPLETE_CAMPAIGN_DESTROY_ALL_POWER_STATION_HOUSE,
  COMPLETE_CAMPAIGN_DESTROY_ALL_STORAGE_HOUSE,
  COMPLETE_CAMPAIGN_TIME_3_MINUTES,
  COMPLETE_CAMPAIGN_TIME_4_MINUTES,
  COMPLETE_CAMPAIGN_TIME_5_MINUTES,
  COMPLETE_CAMPAIGN_TIME_6_MINUTES
};

struct ConfigMissionCampaign {
  EMissionCampaign eMissionCampaign = EMissionCampaign::COMPLETE_CAMPAIGN;
  ECompare compare = ECompare::Equal;  // how what the battle measured is compared with the target
  std::string des;                     // key of the text
  float count = -1;                    // the target, times in minutes; -1 for a text without a number
  void Fields(engine::FieldList& f);
  std::string GetDes() const;
};

class DataMissionCampaign {
 public:
  void Fields(engine::FieldList& f);
  const ConfigMissionCampaign& GetInfoMission(EMissionCampaign mission) const;  // the first one for an unknown mission

 private:
  std::vector<ConfigMissionCampaign> data;
};

namespace Tables {
extern Table<DataMissionCampaign> dataMissionCampaign;
}

}  // namespace ZD
