/*
 * Keeps the level of each talent, stores them in two row lists and feeds their attributes into the
 * player's totals. A change goes through AddTalent, which stores it and then has the player's
 * stats worked out anew. What a level is worth comes from BaseTalent, and a type it doesn't know
 * counts for nothing.
 */
#include "game/profile/talent_service.h"

#include "engine/core/enum_names.h"
#include "engine/language/language.h"
#include "game/data/tables/equipment_stats.h"
#include "game/data/tables/talents.h"
#include "game/garage/talents/base_talent.h"
#include "game/profile/player.h"

namespace ZD {

using enum ETalentType;

// Registering stores just the function. Player::Instance is read when totals are summed, so it
// needn't exist during static initialization.
static const TotalsPart part([](PlayerTotals& totals) {
  for (const auto& [type, level] : Player::Instance->talents.All())
    if (const auto attribute = TalentService::GetBaseAttribute(type, level)) totals.Add(*attribute);
});

void TalentService::Load() {
  levels.Clear();
  for (StoredRows* stored : {&oldRows, &newRows})
    for (Row& row : stored->Read()) {
      // The type may not pass the last named one. A row with an unknown type or an unreadable
      // number is kept with the list it came from, for Save to write back.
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
  // Comes last because the totals read the levels through the part registered above.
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
bool TalentService::CanUpgradeTalent(int upgrade) {
  const CostTalents* cost = Tables::costTalent->GetCost(upgrade);
  // Without a cost entry for this upgrade the answer is no, whatever the player's level.
  return cost && Player::Instance->Level() >= cost->levelPlayer;
}

float TalentService::GetValueTalent(ETalentType type, int level) {
  const BaseTalent* kind = BaseTalent::Of(type);
  return kind ? kind->GetValue(level) : 0;
}

std::optional<BaseAttribute> TalentService::GetBaseAttribute(ETalentType type, int level) {
  const BaseTalent* kind = BaseTalent::Of(type);
  return kind ? kind->GetBaseAttribute(level) : std::nullopt;
}

std::string TalentService::GetNameTalent(ETalentType type) {
  return engine::Translate("name_" + std::string(engine::NameOf(type)));
}
std::string TalentService::GetDescTalent(ETalentType type) {
  return engine::Translate("desc_" + std::string(engine::NameOf(type)));
}

}  // namespace ZD
