/*
 * Counts a destroyed house for the campaign's missions and shows an icon on houses the chosen
 * level still wants. The icon is decided when the component is enabled; the count is taken at
 * death, whether or not the house was wanted.
 */
#include "game/modes/campaign/mission_house_campaign.h"

#include "game/battle/messages.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/core/game_mode.h"
#include "game/modes/campaign/map_controller.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<MissionHouse_Campaign> registered;

void MissionHouse_Campaign::Fields(engine::FieldList& f) {
  f("houseMission", houseMission)("sources", unit)("iconMission", iconMission);
}

static bool IsCampaign() { return BattleRewards_Campaign::Instance && IsMode(EModeGamePlay::CAMPAIGN); }

// A mission already done on this level and difficulty asks for no house, so playing the level
// again shows no icon for it.
static bool IsWanted(EHouseMission house) {
  const MapController& progress = MapController::Current();
  for (int mission = 0; mission < 3; ++mission)
    if (!progress.IsSuccessMission(mission) && progress.GetIdMission(mission) == MissionOf(house)) return true;
  return false;
}

void MissionHouse_Campaign::OnEnabled() {
  DeathWatcher::OnEnabled();
  if (iconMission) iconMission->SetActive(IsMode(EModeGamePlay::CAMPAIGN) && IsWanted(houseMission));
}

// Prisoners count once they are brought to the helicopter.
void MissionHouse_Campaign::OnUnitDie(GameUnit& /*house*/) {
  if (!IsCampaign() || houseMission == EHouseMission::HousePrision) return;
  BattleRewards_Campaign::Instance->missionCampaignStatistics.Add(houseMission, 1);
  Messages::MissionCounted.Send(MissionOf(houseMission));
}

}  // namespace ZD
