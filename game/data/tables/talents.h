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

namespace Tables {
extern Table<DataTalentConfig> talentConfig;
extern Table<TalentUpgradeOrderLifetime> talentUpgradeOrderLifetime;
}  // namespace Tables

}  // namespace ZD
