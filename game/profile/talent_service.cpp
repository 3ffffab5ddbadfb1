#include "game/profile/talent_service.h"

#include <algorithm>

#include "engine/store/record.h"
#include "engine/time/format.h"
#include "game/data/tables/talents.h"
#include "game/profile/player.h"

namespace ZD {

namespace {

using enum ETalentType;

// The store keeps the two newest talents apart.
constexpr const char *OLD_KEY = "PREF_USER_INFO_TALENT", *NEW_KEY = "PREF_USER_INFO_TALENT_NEW";
bool IsNew(ETalentType type) { return type == SKillPower || type == SkillCooldown; }

const TotalsPart part([](PlayerTotals& totals) {
  const TalentService& talents = Player::Instance->talents;
  totals.atk += Tables::talentConfig->GetValueTalent(Power, talents.GetLevelTalent(Power));
  totals.hp += Tables::talentConfig->GetValueTalent(Strength, talents.GetLevelTalent(Strength));
});

}  // namespace

void TalentService::Load() {
  levels.Clear();
  for (const char* key : {OLD_KEY, NEW_KEY}) {
    std::vector<std::vector<std::string>> rows;
    engine::ReadRecord(engine::Store::Current(), key, rows);
    for (const std::vector<std::string>& row : rows) {
      const auto type = row.size() == 2 ? engine::ParseInt(row[0]) : std::nullopt;
      const auto level = row.size() == 2 ? engine::ParseInt(row[1]) : std::nullopt;
      if (type && level) levels.Set(static_cast<ETalentType>(*type), static_cast<int>(*level));
    }
  }
}
void TalentService::Save() const {
  std::vector<std::vector<std::string>> oldRows, newRows;
  for (const auto& [type, level] : levels)
    (IsNew(type) ? newRows : oldRows).push_back({std::to_string(static_cast<int>(type)), std::to_string(level)});
  engine::WriteRecord(engine::Store::Current(), OLD_KEY, oldRows);
  engine::WriteRecord(engine::Store::Current(), NEW_KEY, newRows);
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

}  // namespace ZD
