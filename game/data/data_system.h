// The front of the tables: one place to ask for definitions. The tables themselves stand in Tables:: beside their types
// and answer more. What a table lacks is none, 0 or empty.
#pragma once

#include <string>
#include <vector>

#include "engine/time/routine.h"
#include "game/data/ids/difficulty.h"
#include "game/data/ids/equipment_ids.h"
#include "game/data/ids/vehicle_ids.h"

namespace ZD {

class Package;
namespace Data {
class BaseEquipment;
class BaseTank;
}  // namespace Data

class DataSystem {
 public:
  // Loads all tables, for a while in each frame.
  static engine::Routine InitData();
  static bool Initialize() { return initialized; }

  // Of the campaign's level that is chosen.
  static float GetDamageMultiplier_Campaign();
  static float GetHPMultiplier_Campaign();

  static int PlayerMaxLevel();
  static float GetExpNeeded(int level);  // to reach it from the one below

  // Equipment, by the base ids that all kinds share.
  static const Data::BaseEquipment* GetBaseEquipment(const std::string& id);
  static EEquipment GetTypeEquipment(const std::string& id);  // throws for an unknown id
  static const Data::BaseEquipment* RandomEquipment(EEquipment kind);
  static const Data::BaseEquipment* RandomEquipment();  // each kind as likely as any other
  static float GetStats(const std::string& id, int level, ERarity rarity);
  static int Total(EEquipment kind);
  static std::vector<std::string> GetListEquipment(EEquipment kind);  // their ids
  static std::vector<std::string> GetAllIDEquipment();                // of weapons, armors, chips and drones

  static const Data::BaseTank* GetBaseTank(const std::string& id);
  static const Data::BaseTank* GetBaseTank(EVehicleId id);

  // Vehicles, by the level to reach; -1 where there is none.
  static int GetTitanium_UpgradeLevelTank(int level);
  static int Getcoin_UpgradeLevelTank(int level);
  static int MaxLevelTank();

  // The bundle of a mission of the campaign, counted from 0.
  static const Package* GetRewardsMission_Campaign(int zone, int level, EModeCampaign mode, int mission);

 private:
  static inline bool initialized = false;
};

}  // namespace ZD
