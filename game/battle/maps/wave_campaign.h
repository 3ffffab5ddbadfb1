// What a map of the campaign holds for missions, coins and skills. It stands on the map's root; the map maker counts.
#pragma once

#include <algorithm>
#include <vector>

#include "game/battle/maps/wave_component.h"

namespace ZD {

class DropSkill_WaveCampaign;
class FreeSkillHouse;
enum class EMissionCampaign;

enum class EHouseMission { MedicalHouse, FoodHouse, StorageHouse, PowerStatitonHouse, HousePrision };

EMissionCampaign MissionOf(EHouseMission house);

class WaveCampaign : public WaveComponent {
 public:
  struct MissionHouse {
    EHouseMission eHouse = EHouseMission::MedicalHouse;
    int quantity = 0;
    void Fields(engine::FieldList& f);
  };

  // At least one, so that shares of them can be reckoned.
  int TotalEnemy() const { return std::max(totalEnemy, 1); }
  int TotalHouse() const { return std::max(totalHouse, 1); }
  int TotalHitable() const { return std::max(totalHitable, 1); }
  int TotalBoss() const { return totalBoss; }
  int TotalStation() const { return totalStation; }
  int GetQuantityHouse(EHouseMission house) const;  // HousePrision counts the prisoners

  void Init() override;  // one of the free skills' houses stays, or none
  void InitHouseDropSkill(int maxHouse) override;

  void Fields(engine::FieldList& f) override;

 private:
  void Instance_EventCompleteInitMap();

  int totalEnemy = 0, totalHouse = 0, totalStation = 0, totalBoss = 0, totalHitable = 0;
  std::vector<MissionHouse> houseMission;
  std::vector<engine::Ref<DropSkill_WaveCampaign>> unitCanDropSkill;
  std::vector<engine::Ref<FreeSkillHouse>> freeSkillHouses;
};

}  // namespace ZD
