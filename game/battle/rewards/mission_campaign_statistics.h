// What a battle has done for the level's missions, and which of them are met.
#pragma once

#include <array>

#include "game/battle/maps/wave_campaign.h"

namespace ZD {

class BattleRewards_Campaign;
struct ConfigMissionCampaign;

class MissionCampaignStatistics {
 public:
  explicit MissionCampaignStatistics(const BattleRewards_Campaign& rewards) : rewards(rewards) {}

  void Reset() { counts = {}; }
  void Add(EHouseMission house, int value) { counts.at(static_cast<size_t>(house)) += value; }
  int GetProgress(EHouseMission house) const { return counts.at(static_cast<size_t>(house)); }

  // How far a mission has come, and how far it must, in percent, seconds or pieces.
  float GetProgressMission(const ConfigMissionCampaign& mission) const;
  float GetQuantityMission(const ConfigMissionCampaign& mission) const;
  bool IsCompleteMission(EMissionCampaign mission) const;

 private:
  const BattleRewards_Campaign& rewards;  // it counts kills and revivals
  std::array<int, 5> counts{};            // by kind: houses destroyed, and prisoners brought home
};

}  // namespace ZD
