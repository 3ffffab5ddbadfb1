#include "game/profile/talent_service.h"

#include <algorithm>

#include "engine/core/enum_names.h"
#include "engine/language/language.h"
#include "game/data/tables/equipment_stats.h"
#include "game/data/tables/talents.h"
#include "game/profile/player.h"

namespace ZD {

using enum ETalentType;

static const TotalsPart part([](PlayerTotals& totals) {
  for (const auto& [type, level] : Player::Instance->talents.All())
    if (const auto attribute = TalentService::GetBaseAttribute(type, level)) totals.Add(*attribute);
});

void TalentService::Load() {
  levels.Clear();
  for (StoredRows* stored : {&oldRows, &newRows})
    for (Row& row : stored->Read()) {
      const std::optional<int> type = NumberIn(row, 0, engine::ENUM_NAMES<ETalentType>.back().value);
      if (const std::optional<int> level = NumberIn(row, 1); type && level)
        levels.Set(static_cast<ETalentType>(*type), *level);
      else
        stored->Keep(std::move(row));
    }
}

void TalentService::Save() const {
  RowWriter older, newer;
  for (const auto& [type, level] : levels)
    (type >= SKillPower ? newer : older).Add({std::to_string(static_cast<int>(type)), std::to_string(level)});
  oldRows.Write(std::move(older));
  newRows.Write(std::move(newer));
}

void TalentService::AddTalent(ETalentType type, int level) {
  levels.Set(type, level);
  Save();
  Player::Instance->UpdateTotalPlayerStat();
}
int TalentService::GetLevelTalent(ETalentType type) const {
  const int* level = levels.Find(type);
  return level ? *level : 0;
}
int TalentService::TotalTimesUpgrade() const {
  int total = 0;
  for (const auto& [type, level] : levels) total += level;
  return total;
}
float TalentService::GetValueTalent(ETalentType type, int level) {
  const float value = Tables::talentConfig->GetValueTalent(type, level);
  switch (type) {
    case TimeReward:
    case ItemAbsorption:
    case BonusCoin:
    case SKillPower:
      return value;
    case SkillCooldown:
      return std::min(value, 0.5f);
    default:
      return 0;
  }
}

std::optional<BaseAttribute> TalentService::GetBaseAttribute(ETalentType type, int level) {
  if (type != Power && type != Strength) return {};
  return BaseAttribute{Tables::talentConfig->GetValueTalent(type, level),
                       type == Power ? EAttribute::Damage : EAttribute::Hp};
}

std::string TalentService::GetNameTalent(ETalentType type) {
  return engine::Translate("name_" + std::string(engine::NameOf(type)));
}
std::string TalentService::GetDescTalent(ETalentType type) {
  return engine::Translate("desc_" + std::string(engine::NameOf(type)));
}

}  // namespace ZD
