/*
 * Describes daily quests for display and finds them by id. The player's progress is not stored
 * here but passed in by the caller, and CanAvaiable decides for the percentage whether a quest is
 * done.
 */
#include "game/data/tables/daily_quests.h"

#include <algorithm>

#include "engine/core/by_enum.h"
#include "engine/language/language.h"
#include "game/data/rewards/reward_kinds.h"

namespace ZD {

Table<ListQuestItemConfig> Tables::dailyQuestconfig("dailyQuestconfig");

void DailyQuestItemConfig::Fields(engine::FieldList& f) {
  f("questId", questId)("requiredNum", requiredNum)("openLink", openLink)("packages", packages);
  f("dailyPoints", dailyPoints);
}

std::string DailyQuestItemConfig::GetTitle() const {
  // Looked up by questId, so the words must stand in the order of EDailyQuestId; each completes a
  // translation key such as lb_daily_quest_login.
  static constexpr engine::ByEnum<EDailyQuestId, const char*> KEYS(
      {"login", "play_campaign", "claim_time_reward", "upgrade_equipment", "upgrade_vehicle", "purchase_daily_pack",
       "open_gold_chest", "open_silver_chest", "iapp", "pay_cash", "video_or_buy_gas", "play_survival", "play_mode_bos",
       "merge_equipment", "play_pvp", "play_escort", "roll_lucky_wheel"});
  return engine::Translate(std::string("lb_daily_quest_") + KEYS[questId], requiredNum);
}
std::string DailyQuestItemConfig::GetDescProgress(int progress) const {
  return questId == EDailyQuestId::LOGIN_GAME ? "1/1" : engine::Format("{0}/{1}", progress, requiredNum);
}
float DailyQuestItemConfig::GetPercentProgress(int progress) const {
  // Returning early caps the result at 1 and keeps a requiredNum of 0 from becoming a divisor.
  // With 4 required, progress 3 gives 0.75 and progress 6 gives 1.
  if (CanAvaiable(progress)) return 1;
  return static_cast<float>(progress) / static_cast<float>(requiredNum);
}

void ListQuestItemConfig::Fields(engine::FieldList& f) { f("quests", quests); }

void ListQuestItemConfig::Init() {
  // This appends to the loaded packages, so it must run once for each load; a second run would
  // give the points twice.
  for (DailyQuestItemConfig& quest : quests)
    quest.packages.Add(PointPackage(EPoint::DAILY_QUEST_POINT, quest.dailyPoints));
}

const DailyQuestItemConfig* ListQuestItemConfig::Find(EDailyQuestId id) const {
  auto found = std::ranges::find(quests, id, &DailyQuestItemConfig::questId);
  return found == quests.end() ? nullptr : &*found;
}

}  // namespace ZD
