/*
 * Answers what a talent is worth at a level, what the next upgrade costs and which talent it
 * raises. The first upgrades follow a fixed list; beyond its end a talent is drawn from those
 * below their highest level, which is the number of values that talentConfig holds for them.
 * Levels and upgrades count from 1, places in the lists from 0.
 */
#include "game/data/tables/talents.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/language/language.h"
#include "engine/time/random.h"
#include "game/core/utils/percent_text.h"

namespace ZD {

Table<DataCostTalents> Tables::costTalent("costTalent");
Table<DataTalentConfig> Tables::talentConfig("talentConfig");
Table<TalentUpgradeOrderLifetime> Tables::talentUpgradeOrderLifetime("talentUpgradeOrderLifetime");

namespace {

// Every type but these four counts as a percentage, so a new talent with plain numbers must be
// added here.
bool IsPercent(ETalentType type) {
  using enum ETalentType;
  return type != Power && type != Strength && type != Recover && type != TimeReward;
}

}  // namespace

void DataTalentInfo::Fields(engine::FieldList& f) { f("type", type)("levelValues", levelValues); }

std::string DataTalentInfo::Name() const {
  return std::string(engine::Translate("talent_name_" + std::string(engine::NameOf(type))));
}
// A percentage of 0.125 becomes 12.5 and gets its sign; Power's 3 stays 3. A place outside the
// list shows 0.
std::string DataTalentInfo::Desc(int valueIndex) const {
  const float value =
      valueIndex >= 0 && valueIndex < static_cast<int>(levelValues.size()) ? levelValues[valueIndex] : 0;
  std::string text = engine::NumberText(IsPercent(type) ? value * 100 : value, "0.##");
  if (IsPercent(type)) text = Utils::WithPercentSign(text);
  return engine::Translate("talent_desc_" + std::string(engine::NameOf(type)), text);
}

void DataTalentConfig::Fields(engine::FieldList& f) { f("listTalentInfo", listTalentInfo); }

// The pointer leads into the table's own list, and is null for a type without a row.
const DataTalentInfo* DataTalentConfig::GetTalentConfig(ETalentType type) const {
  auto found = std::ranges::find(listTalentInfo, type, &DataTalentInfo::type);
  return found == listTalentInfo.end() ? nullptr : &*found;
}
int DataTalentConfig::MaxLevelTalent(ETalentType type) const {
  const DataTalentInfo* talent = GetTalentConfig(type);
  return talent ? static_cast<int>(talent->levelValues.size()) : 0;
}
// Level 1 reads place 0. The range check also covers a type without a row, whose highest level is
// 0, so the pointer is never null when used.
float DataTalentConfig::GetValueTalent(ETalentType type, int level) const {
  return level >= 1 && level <= MaxLevelTalent(type) ? GetTalentConfig(type)->levelValues[level - 1] : 0;
}

void CostTalents::Fields(engine::FieldList& f) { f("level", level)("amount", amount)("levelPlayer", levelPlayer); }

void DataCostTalents::Fields(engine::FieldList& f) { f("listCost", listCost); }

// Table calls this whenever it takes new content. Clearing first keeps a repeated call from
// reporting every row as a duplicate.
void DataCostTalents::Init() {
  dictLevelTalent.Clear();
  for (size_t i = 0; i < listCost.size(); ++i) {
    const int level = listCost[i].level;
    if (dictLevelTalent.Has(level)) engine::LogError("costTalent: two rows for upgrade " + std::to_string(level));
    dictLevelTalent.Set(level, i);
  }
}

const CostTalents* DataCostTalents::GetCost(int timesUpgrade) const {
  const size_t* place = dictLevelTalent.Find(timesUpgrade);
  return place ? &listCost[*place] : nullptr;
}

// Looks at all rows, so their order doesn't matter. If upgrades 1, 2 and 3 need player levels 1, 3
// and 5, a player of level 4 gets 2.
int DataCostTalents::GetUnlockedUpgradeLevel(int playerLevel) const {
  int last = 0;
  for (const CostTalents& cost : listCost)
    if (cost.levelPlayer <= playerLevel) last = std::max(last, cost.level);
  return last;
}

void TalentUpgradeOrderLifetime::Fields(engine::FieldList& f) { f("upgradeOrders", upgradeOrders); }

std::optional<ETalentType> TalentUpgradeOrderLifetime::GetTalentUpgrade(int upgrade, const Levels& levels) const {
  if (upgrade >= 1 && upgrade <= static_cast<int>(upgradeOrders.size())) return upgradeOrders[upgrade - 1];
  return RandomTalent(levels);
}
std::optional<ETalentType> TalentUpgradeOrderLifetime::RandomTalent(const Levels& levels) {
  std::vector<ETalentType> unfinished;
  for (const engine::EnumName& entry : engine::ENUM_NAMES<ETalentType>) {
    const ETalentType type = static_cast<ETalentType>(entry.value);
    // A talent that the player doesn't have yet counts as level 0 and can be drawn.
    const int level = levels.Has(type) ? levels.At(type) : 0;
    if (level < Tables::talentConfig->MaxLevelTalent(type)) unfinished.push_back(type);
  }
  if (unfinished.empty()) return {};
  // The upper bound is exclusive, so the size itself is never used as a place.
  return unfinished[engine::RandomInt(0, static_cast<int>(unfinished.size()))];
}

}  // namespace ZD
