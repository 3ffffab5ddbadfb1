/*
 * Counts progress on daily quests, pays finished quests and the milestones that their points
 * reach, and clears both once a day by the server's clock. Records are read from the store at each
 * question and written back at each change; the object itself holds just the next reset time and
 * whether it is active. LoadData must run before claims work. After that MinusTime watches for the
 * deadline, and a claim goes from the state check through the stored mark to Give.
 */
#include "game/profile/quests/daily_quest_manager.h"

#include <algorithm>

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/clock/timer_system.h"
#include "game/core/saved_record.h"
#include "game/core/utils/time_texts.h"
#include "game/data/tables/daily_quests.h"
#include "game/profile/quests/quest_progress_reward_config.h"
#include "game/profile/trade.h"

namespace ZD {

using engine::Date;
using ServerTime::Now;

static const Timed<DailyQuestManager> registered;

namespace {

const Saved<int64_t> PREF_NEXT_TIME_DAILY_QUEST("NEXT_TIME_DAILY_QUEST");
const Saved<std::string> OLDER_NEXT_TIME("PREF_DAILY_QUEST_NEXT_TIME");  // a date as text
const SavedRecord<DailyQuestRecord> QUEST("PREF_DAILY_QUEST_RECORD");
const SavedRecord<DataRewardsDailyPoint> MILESTONE("PREF_DAILY_PROGRESS_MILESTONE");

void Save(EDailyQuestId id, const DailyQuestRecord& record) { QUEST.Of(engine::NameOf(id)).Set(record); }
void Save(const DataRewardsDailyPoint& record) { MILESTONE.Of(record.point).Set(record); }

const std::vector<DailyQuestItemConfig>& Quests() { return Tables::dailyQuestconfig->quests; }
const std::vector<QuestProgressReward>& Milestones() { return GetDataQuestRewardsConfig().rewards; }

// The number in seconds wins over the older date text. With neither, the next midnight is taken,
// which lies ahead, so a new save isn't reset on loading.
Date StoredNextTime() {
  if (PREF_NEXT_TIME_DAILY_QUEST.Exists()) return Date::FromUnix(PREF_NEXT_TIME_DAILY_QUEST.Get());
  return OLDER_NEXT_TIME.Exists() ? Helper::ParseDateTime(OLDER_NEXT_TIME.Get()) : Now().NextMidnight();
}

}  // namespace

void DailyQuestRecord::Fields(engine::FieldList& f) {
  f("dailyQuestID", dailyQuestID)("isReceiveRewards", isReceiveRewards)("progress", progress);
}
void DataRewardsDailyPoint::Fields(engine::FieldList& f) { f("point", point)("isReceiveRewards", isReceiveRewards); }

DailyQuestManager& DailyQuestManager::Current() { return TimedControllers::Get<DailyQuestManager>(); }

void DailyQuestManager::LoadData() {
  // Stays off during the reset, so a listener to Reset's event that calls back finds nothing to
  // claim or to show.
  isActived = false;
  const Date next = StoredNextTime();
  // The deadline is set to the next day, so it can't be more than a day ahead unless the clock was
  // moved back. Stored 2 May and now 1 April gives about 30 days, and the quests begin anew.
  const bool clockWentBack = (next - Now()).TotalDays() > 1;
  if (Now() >= next || clockWentBack) Reset();
  // Also runs without a reset, which carries a deadline from the older text key over to the new
  // one.
  ResetNextTime();
  isActived = true;
}

// The server's clock has been counted on by now.
void DailyQuestManager::MinusTime(float /*seconds*/) {
  if (!isActived || !TimerSystem::IsLoginServerSuccess()) return;
  if (ServerTime::HasCome(NextTime)) {
    // The new deadline has to follow the reset, or the next call would reset again. Listeners are
    // told last and so find both the fresh records and the new time.
    Reset();
    ResetNextTime();
    OnResetDailyQuest.Raise();
  }
  OnChangeValuetimer.Raise();
}

void DailyQuestManager::ResetNextTime() {
  NextTime = ServerTime::NextDay();
  PREF_NEXT_TIME_DAILY_QUEST.Set(NextTime);
}

void DailyQuestManager::Reset() {
  // Only the key is given; the other fields take their defaults, so progress is 0 and the reward
  // unclaimed.
  for (const DailyQuestItemConfig& quest : Quests()) Save(quest.questId, {quest.questId});
  for (const QuestProgressReward& milestone : Milestones()) Save({milestone.point});
  OnChangeNotifyRewardsDailyQuest.Raise(false);
}

void DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId questId, int value) {
  // Progress for a quest that today's table doesn't have is dropped, too.
  if (!TimerSystem::IsLoginServerSuccess() || !Tables::dailyQuestconfig->Find(questId)) return;
  DailyQuestRecord record = GetDailyRecord(questId);
  // Adds in 64 bits and caps the result: 2147483647 plus 1 stays 2147483647 and doesn't wrap to a
  // negative number.
  record.progress = static_cast<int>(std::min<int64_t>(int64_t{record.progress} + value, INT32_MAX));
  Save(questId, record);
}

DailyQuestRecord DailyQuestManager::GetDailyRecord(EDailyQuestId questId) {
  // A quest without a record reads as a fresh one with its own id, so callers needn't tell the two
  // apart.
  return QUEST.Of(engine::NameOf(questId)).Find().value_or(DailyQuestRecord{questId});
}

EClaimState DailyQuestManager::QuestState(EDailyQuestId questId) {
  const DailyQuestItemConfig* quest = Tables::dailyQuestconfig->Find(questId);
  const DailyQuestRecord record = GetDailyRecord(questId);
  // A quest that isn't in the table counts as not finished, whatever its record says.
  return ClaimState(quest && quest->CanAvaiable(record.progress), record.isReceiveRewards);
}

// The points aren't stored but summed from the claimed records, so a reset brings them to 0
// without a step of its own.
int DailyQuestManager::TotalDailyPoint() {
  int total = 0;
  for (const DailyQuestItemConfig& quest : Quests())
    if (GetDailyRecord(quest.questId).isReceiveRewards) total += quest.dailyPoints;
  return total;
}

DataRewardsDailyPoint DailyQuestManager::GetRewardsDailyPoint(int point) {
  return MILESTONE.Of(point).Find().value_or(DataRewardsDailyPoint{point});
}

EClaimState DailyQuestManager::MilestoneState(int point) {
  return ClaimState(CanReceiveRewardsDailyPoint(point), GetRewardsDailyPoint(point).isReceiveRewards);
}

PackageList DailyQuestManager::ClaimDailyQuest(EDailyQuestId questId) {
  if (!isActived || QuestState(questId) != EClaimState::Avaiable) return {};
  DailyQuestRecord record = GetDailyRecord(questId);
  // Marked and stored before anything is given, so a second claim, even from a listener during the
  // first, finds the reward taken.
  record.isReceiveRewards = true;
  Save(questId, record);
  return Give(Tables::dailyQuestconfig->Find(questId)->packages);
}

PackageList DailyQuestManager::UpdateMilestoneProgress(int point) {
  // The number must match a milestone exactly: with one at 20, asking for 21 gives nothing even
  // when the player has 25 points.
  const QuestProgressReward* milestone = GetDataQuestRewardsConfig().GetRewards(point);
  if (!isActived || !milestone || MilestoneState(point) != EClaimState::Avaiable) return {};
  Save({point, true});
  return Give(milestone->reward);
}

PackageList DailyQuestManager::Give(const Package& rewards) {
  Trade trade(PlacementLog::Daily_Quest);
  trade.Give(rewards).Make();
  // Raised after the trade, with the claim already marked. Claiming a quest also adds its points,
  // so the answer may stay true because a milestone has just opened.
  OnChangeNotifyRewardsDailyQuest.Raise(CanShowNotify());
  return trade.Given();
}

bool DailyQuestManager::CanAvaiable() const {
  return isActived && std::ranges::any_of(Quests(), [](const DailyQuestItemConfig& quest) {
           return quest.CanAvaiable(GetDailyRecord(quest.questId).progress);
         });
}

bool DailyQuestManager::CanShowNotify() const {
  if (!isActived) return false;
  for (const DailyQuestItemConfig& quest : Quests())
    if (QuestState(quest.questId) == EClaimState::Avaiable) return true;
  // Summed once before the search, since each call reads the records of all quests from the store.
  const int total = TotalDailyPoint();
  return std::ranges::any_of(Milestones(), [total](const QuestProgressReward& milestone) {
    return milestone.point <= total && !GetRewardsDailyPoint(milestone.point).isReceiveRewards;
  });
}

std::string DailyQuestManager::ConvertTimeCoolDown() const { return ServerTime::Countdown(NextTime); }

}  // namespace ZD
