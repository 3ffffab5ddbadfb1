/*
 * Answers what levels cost and pay from tables that are loaded by field name. Callers count levels
 * and zones from 1, and the lookups shift them to indexes from 0. What lies outside a table is
 * answered differently by each: the needed experience is clamped, the experience won is 0, and
 * prices are null or -1.
 */
#include "game/data/tables/level_tables.h"

#include <algorithm>

#include "engine/core/log.h"

namespace ZD {

Table<DataExp> Tables::playerExp("playerExp");
Table<DataExpWinModeCampaign> Tables::dataExpWin("dataExpWin");
Table<DataUpgradeLevelTank> Tables::dataUpgradeLevelTank("dataUpgradeLevelTank");
Table<DataCostUpgradeEquipment> Tables::costUpgradeEquipment("costUpgradeEquipment");

void DataExp::Fields(engine::FieldList& f) { f("ExpNeeded", ExpNeeded); }

void StageExp::Fields(engine::FieldList& f) { f("exp", exp); }

void ZoneExp::Fields(engine::FieldList& f) { f("stageExp", stageExp); }

void CostLevelTank::Fields(engine::FieldList& f) { f("gold", gold)("titanium", titanium); }

void CostUpgradeEquipment::Fields(engine::FieldList& f) { f("level", level)("gold", gold)("scroll", scroll); }

int DataExp::GetExpNeeded(int level) const {
  if (ExpNeeded.empty()) return 0;
  // With 50 entries, level 60 reads index 49 and level 0 reads index 0. The check for an empty
  // table above is needed because clamp requires its upper bound not to be below the lower.
  return ExpNeeded[std::clamp(level, 1, MaxLevel()) - 1];
}

void DataExpWinModeCampaign::Fields(engine::FieldList& f) { f("ExpWin", ExpWin); }

float DataExpWinModeCampaign::GetExp(int zone, int level, EModeCampaign mode) const {
  // A zone or level of 0 wraps to a huge index, so the upper bounds tested below are enough. Their
  // order matters, since each one guards the access in the next.
  const size_t z = static_cast<size_t>(zone - 1), l = static_cast<size_t>(level - 1), m = static_cast<size_t>(mode);
  if (z < ExpWin.size() && l < ExpWin[z].stageExp.size() && m < ExpWin[z].stageExp[l].exp.size())
    return ExpWin[z].stageExp[l].exp[m];
  engine::LogOnce(engine::ELog::Error,
                  "no experience for zone " + std::to_string(zone) + ", level " + std::to_string(level));
  return 0;
}

void DataUpgradeLevelTank::Fields(engine::FieldList& f) { f("Levels", Levels); }

const CostLevelTank* DataUpgradeLevelTank::GetCostInfo(int level) const {
  // The pointer leads into Levels and holds only as long as that vector isn't changed.
  return level >= 1 && level <= MaxLevel() ? &Levels[level - 1] : nullptr;
}
int DataUpgradeLevelTank::GetTitaniumUpgradeLevel(int level) const {
  const CostLevelTank* cost = GetCostInfo(level);
  // A price of 0 is possible in a row, so -1 marks a level that has none.
  return cost ? cost->titanium : -1;
}
int DataUpgradeLevelTank::GetGoldUpgradeLevel(int level) const {
  const CostLevelTank* cost = GetCostInfo(level);
  return cost ? cost->gold : -1;
}

void DataCostUpgradeEquipment::Fields(engine::FieldList& f) { f("costUpgrade", costUpgrade); }

const CostUpgradeEquipment* DataCostUpgradeEquipment::GetCostUpgrade(int level) const {
  // Searches by the level written in the row, not by position, so rows may have gaps or stand in
  // any order. Of two rows for one level the first counts.
  auto found = std::ranges::find(costUpgrade, level, &CostUpgradeEquipment::level);
  return found == costUpgrade.end() ? nullptr : &*found;
}

}  // namespace ZD
