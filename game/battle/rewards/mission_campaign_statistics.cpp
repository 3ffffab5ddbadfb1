/*
 * Measures how far a battle has met a mission. GetProgressMission gives the value reached,
 * GetQuantityMission the value asked for, and IsCompleteMission compares them in the way the
 * mission's table row says. Both must use the same unit for a mission, so a change to one needs a
 * matching change to the other. Kills and revivals are read live from the rewards that own this
 * object.
 */
#include "game/battle/rewards/mission_campaign_statistics.h"

#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/core/game_manager.h"
#include "game/data/tables/mission_tables.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

using enum EMissionCampaign;

// The kind of house that a mission is about, if it is about one.
static const EHouseMission* HouseOf(EMissionCampaign mission) {
  using enum EHouseMission;
  static constexpr EHouseMission ALL[] = {MedicalHouse, FoodHouse, StorageHouse, PowerStatitonHouse, HousePrision};
  // Compares the mission that belongs to each house with the one given. The result points into a
  // static array, so it stays valid after the return.
  auto found = std::ranges::find(ALL, mission, MissionOf);
  return found == std::end(ALL) ? nullptr : found;
}

float MissionCampaignStatistics::GetProgressMission(const ConfigMissionCampaign& mission) const {
  if (const EHouseMission* house = HouseOf(mission.eMissionCampaign)) return static_cast<float>(GetProgress(*house));
  switch (mission.eMissionCampaign) {
    case COMPLETE_CAMPAIGN_KILL_90_PERCENT_ENEMY:
      // In percent: 3 kills of 4 enemies give 75. Bosses count on neither side.
      return static_cast<float>(rewards.TotalKillEnemy()) * 100 / static_cast<float>(rewards.Wave().TotalEnemy());
    case COMPLETE_CAMPAIGN_50_PERCENT_HP:
      // Without a vehicle the health counts as 0 percent.
      return BattleTargets::Current().Vehicle
                 ? BattleTargets::Current().Vehicle->CurrentHp() * 100 / BattleTargets::Current().Vehicle->HP()
                 : 0;
    case COMPLETE_CAMPAIGN_NO_RIVIVAL:
      return static_cast<float>(rewards.revivalCount);
    case COMPLETE_CAMPAIGN_TIME_3_MINUTES:
    case COMPLETE_CAMPAIGN_TIME_4_MINUTES:
    case COMPLETE_CAMPAIGN_TIME_5_MINUTES:
    case COMPLETE_CAMPAIGN_TIME_6_MINUTES:
      return GameManager::Instance->TotalSecond_SessionBattle;
    default:
      // Marks a mission that has no progress to measure.
      return -1;
  }
}

float MissionCampaignStatistics::GetQuantityMission(const ConfigMissionCampaign& mission) const {
  if (const EHouseMission* house = HouseOf(mission.eMissionCampaign))
    return static_cast<float>(rewards.Wave().GetQuantityHouse(*house));
  switch (mission.eMissionCampaign) {
    case COMPLETE_CAMPAIGN_NO_RIVIVAL:
      return 0;
    case COMPLETE_CAMPAIGN_TIME_3_MINUTES:
    case COMPLETE_CAMPAIGN_TIME_4_MINUTES:
    case COMPLETE_CAMPAIGN_TIME_5_MINUTES:
    case COMPLETE_CAMPAIGN_TIME_6_MINUTES:
      // Turned into seconds to match the battle's clock: a count of 3 becomes 180.
      return mission.count * 60;
    default:
      return mission.count;
  }
}

bool MissionCampaignStatistics::IsCompleteMission(EMissionCampaign mission) const {
  // Answered before the table is asked, whatever the state of the battle.
  if (mission == COMPLETE_CAMPAIGN) return true;
  const ConfigMissionCampaign& config = Tables::dataMissionCampaign->GetInfoMission(mission);
  return Helper::CompareConditional(GetProgressMission(config), GetQuantityMission(config), config.compare);
}

}  // namespace ZD
