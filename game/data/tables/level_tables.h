// What progress costs and pays: experience, upgrades of vehicles and equipment. Levels count from 1.
#pragma once

#include <vector>

#include "game/data/ids/difficulty.h"
#include "game/data/tables/table.h"

namespace ZD {

struct DataExp {
  std::vector<int> ExpNeeded;  // to reach each level from the one before
  void Fields(engine::FieldList& f);

  int MaxLevel() const { return static_cast<int>(ExpNeeded.size()); }
  int GetExpNeeded(int level) const;  // beyond the table that of its last level
};

struct StageExp {
  std::vector<float> exp;  // by difficulty
  void Fields(engine::FieldList& f);
};
struct ZoneExp {
  std::vector<StageExp> stageExp;  // by level
  void Fields(engine::FieldList& f);
};
struct DataExpWinModeCampaign {
  std::vector<ZoneExp> ExpWin;  // by zone
  void Fields(engine::FieldList& f);

  float GetExp(int zone, int level, EModeCampaign mode) const;  // 0 for a level that the table lacks
};

struct CostLevelTank {
  int gold = 0, titanium = 0;
  void Fields(engine::FieldList& f);
};
struct DataUpgradeLevelTank {
  std::vector<CostLevelTank> Levels;  // to raise a vehicle from each level to the next
  void Fields(engine::FieldList& f);

  int MaxLevel() const { return static_cast<int>(Levels.size()); }
  const CostLevelTank* GetCostInfo(int level) const;  // none outside the table, for which the prices are -1
  int GetTitaniumUpgradeLevel(int level) const;
  int GetGoldUpgradeLevel(int level) const;
};

struct CostUpgradeEquipment {
  int level = 0;  // that is reached
  int gold = 0, scroll = 0;
  void Fields(engine::FieldList& f);
};
struct DataCostUpgradeEquipment {
  std::vector<CostUpgradeEquipment> costUpgrade;
  void Fields(engine::FieldList& f);

  const CostUpgradeEquipment* GetCostUpgrade(int level) const;  // none for a level without a price
};

namespace Tables {
extern Table<DataExp> playerExp;
extern Table<DataExpWinModeCampaign> dataExpWin;
extern Table<DataUpgradeLevelTank> dataUpgradeLevelTank;
extern Table<DataCostUpgradeEquipment> costUpgradeEquipment;
}  // namespace Tables

}  // namespace ZD
