/*
 * Holds the counted totals of a map and answers questions about its missions from them. The field
 * names match the keys that MapTotals writes, so both must change together. Init hooks the check
 * for a win to an event of the gameplay manager and thins out the houses with free skills.
 */
#include "game/battle/maps/wave_campaign.h"

#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/skills/drop_skill_wave_campaign.h"
#include "game/battle/skills/free_skill_house.h"
#include "game/core/game_mode.h"
#include "game/core/utils/random_picks.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/mission_tables.h"

namespace ZD {

static const engine::Registered<WaveCampaign> registered;

void WaveCampaign::MissionHouse::Fields(engine::FieldList& f) { f("eHouse", eHouse)("quantity", quantity); }

EMissionCampaign MissionOf(EHouseMission house) {
  switch (house) {
    case EHouseMission::MedicalHouse:
      return EMissionCampaign::COMPLETE_CAMPAIGN_DESTROY_ALL_MEDICAL_HOUSE;
    case EHouseMission::FoodHouse:
      return EMissionCampaign::COMPLETE_CAMPAIGN_DESTROY_ALL_FOOD_HOUSE;
    case EHouseMission::StorageHouse:
      return EMissionCampaign::COMPLETE_CAMPAIGN_DESTROY_ALL_STORAGE_HOUSE;
    case EHouseMission::PowerStatitonHouse:
      return EMissionCampaign::COMPLETE_CAMPAIGN_DESTROY_ALL_POWER_STATION_HOUSE;
    case EHouseMission::HousePrision:
      return EMissionCampaign::COMPLETE_CAMPAIGN_RESCUE_PRISONERS;
  }
  // Reached only by a value outside the enum. Without a default case, a compiler can warn of a new
  // house that has no line above.
  return EMissionCampaign::COMPLETE_CAMPAIGN;
}

void WaveCampaign::Fields(engine::FieldList& f) {
  f("totalEnemy", totalEnemy)("totalStation", totalStation)("totalBoss", totalBoss)("houseMission", houseMission);
  f("totalHouse", totalHouse)("totalHitable", totalHitable);
  f("unitCanDropSkill", unitCanDropSkill)("freeSkillHouses", freeSkillHouses);
}

void WaveCampaign::Instance_EventCompleteInitMap() { MapCreator::Instance->CheckWinMapCampaign(); }

void WaveCampaign::Init() {
  if (GameplayManager::Instance)
    GameplayManager::Instance->EventCompleteInitMap.Add(this, &WaveCampaign::Instance_EventCompleteInitMap);
  const CampaignAdsSkillConfig config = GameConfigManager::ADS_SKILL_CAMPAIGN_CONFIG();
  // With the config inactive, all the houses stay.
  if (freeSkillHouses.empty() || !config.IsActive) return;
  // The chance is rolled only in the campaign mode; in others none is kept. Of three houses,
  // either two or all three are destroyed.
  const bool keepsOne = IsMode(EModeGamePlay::CAMPAIGN) && Utils::Chance(config.percentRate);
  const FreeSkillHouse* kept = keepsOne ? Utils::Random(freeSkillHouses).Get() : nullptr;
  for (const auto& house : freeSkillHouses)
    if (house && house.Get() != kept) house->object.Destroy();
}

void WaveCampaign::InitHouseDropSkill(int maxHouse) { DropSkill_WaveCampaign::Choose(unitCanDropSkill, maxHouse); }

int WaveCampaign::GetQuantityHouse(EHouseMission house) const {
  // A kind that the map doesn't hold has no entry and counts as 0.
  auto found = std::ranges::find(houseMission, house, &MissionHouse::eHouse);
  return found == houseMission.end() ? 0 : found->quantity;
}

}  // namespace ZD
