// Talents: permanent bonuses, of which the game chooses what the next upgrade raises.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/ids/talent_ids.h"
#include "game/data/tables/table.h"

namespace ZD {

struct DataTalentInfo {
  ETalentType type = ETalentType::Power;
  std::vector<float> levelValues;  // percents as fractions

  void Fields(engine::FieldList& f);
  std::string Name() const;
  std::string Desc(int valueIndex) const;  // with the value of that place, from 0; 0 for a place below
  bool IsMaxLevel(int level) const { return level >= static_cast<int>(levelValues.size()); }
};

class DataTalentConfig {
 public:
  void Fields(engine::FieldList& f);
  const DataTalentInfo* GetTalentConfig(ETalentType type) const;
  int MaxLevelTalent(ETalentType type) const;
  float GetValueTalent(ETalentType type, int level) const;  // 0 for a level that there isn't

 private:
  std::vector<DataTalentInfo> listTalentInfo;
};

// What the player's first upgrades raise; later ones are drawn.
class TalentUpgradeOrderLifetime {
 public:
  using Levels = engine::Map<ETalentType, int>;  // of the talents that the player has

  void Fields(engine::FieldList& f);
  // Upgrades count from 1. None when every talent is at its highest level.
  std::optional<ETalentType> GetTalentUpgrade(int upgrade, const Levels& levels) const;
  static std::optional<ETalentType> RandomTalent(const Levels& levels);

 private:
  std::vector<ETalentType> upgradeOrders;
};

// What the player's upgrade of that number costs, the first being 1.
struct CostTalents {
  int level = 0;
  float amount = 0;  // coins
  int levelPlayer = 0;

  void Fields(engine::FieldList& f);
};

class DataCostTalents {
 public:
  void Fields(engine::FieldList& f);
  void Init();

  const CostTalents* GetCost(int timesUpgrade) const;  // none beyond the last
  int GetCostLength() const { return static_cast<int>(listCost.size()); }
  int GetUnlockedUpgradeLevel(int playerLevel) const;  // the last upgrade that such a player may make; 0 for none

 private:
  std::vector<CostTalents> listCost;
  engine::Map<int, size_t> dictLevelTalent;  // places in the list
};

namespace Tables {
extern Table<DataCostTalents> costTalent;
extern Table<DataTalentConfig> talentConfig;
extern Table<TalentUpgradeOrderLifetime> talentUpgradeOrderLifetime;
}  // namespace Tables

}  // namespace ZD
