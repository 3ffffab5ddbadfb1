// What a battle has done for the level's missions, and which of them are met.
#pragma once

#include <array>

#include "game/modes/campaign/wave_campaign.h"

namespace ZD {

enum class EMissionCampaign;
struct ConfigMissionCampaign;

class MissionCampaignStatistics {
 public:
  void Update(EHouseMission house, int value) { counts[static_cast<size_t>(house)] += value; }
  int GetProgress(EHouseMission house) const { return counts[static_cast<size_t>(house)]; }

  // How far a mission has come, and how far it must: in the unit of the mission.
  float GetProgressMission(const ConfigMissionCampaign& mission) const;
  float GetQuantityMission(const ConfigMissionCampaign& mission) const;
  bool IsCompleteMission(EMissionCampaign mission) const;

 private:
  std::array<int, 5> counts{};  // by kind: houses destroyed, and prisoners brought home
};

}  // namespace ZD
