/*
 * Holds the counts of a campaign wave's enemies, stations, bosses and houses as read from its
 * fields. MissionOf ties a kind of house to its mission, and GetQuantityHouse says how many of
 * that kind the wave lists.
 */
#include "game/modes/campaign/wave_campaign.h"

#include "game/data/tables/mission_tables.h"

namespace ZD {

static const engine::Registered<WaveCampaign> registered;

void WaveCampaign::MissionHouse::Fields(engine::FieldList& f) { f("eHouse", eHouse)("quantity", quantity); }

// The switch has no default, so a compiler that checks enums can report a house that was added but
// not listed.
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
  // A value outside the cases counts towards plain completion of the level.
  return EMissionCampaign::COMPLETE_CAMPAIGN;
}

void WaveCampaign::Fields(engine::FieldList& f) {
  f("totalEnemy", totalEnemy)("totalStation", totalStation)("totalBoss", totalBoss)("houseMission", houseMission);
  f("totalHouse", totalHouse)("totalHitable", totalHitable);
}

int WaveCampaign::GetQuantityHouse(EHouseMission house) const {
  // The first entry of a kind decides: entries of 2 and 3 for the same house give 2, not 5. A kind
  // that is not listed gives 0.
  auto found = std::ranges::find(houseMission, house, &MissionHouse::eHouse);
  return found == houseMission.end() ? 0 : found->quantity;
}

}  // namespace ZD
