/*
 * Runs the week's quests on one saved record. LoadData finds or begins that record and builds the
 * lists of quests and milestones from the table and the record's marks. What the player does then
 * goes through Count into the record's totals, and CheckAndSave measures the quests and milestones
 * again, raises the events and stores the record. Claims are paid by a Trade, and a quest's
 * experience comes back through ReciveExp, where it can complete milestones. Finished quests and
 * claims are marked both in the lists and in the record, so the two must change together.
 */
#include "game/rewards/week/quest_7_days_controller.h"

#include <algorithm>
#include <cmath>

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/clock/timer_system.h"
#include "game/core/saved_record.h"
#include "game/core/utils/time_texts.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/rewards/reward_taker.h"
#include "game/data/tables/chests.h"
#include "game/modes/campaign/campaign_news.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/profile/user_info.h"
#include "game/rewards/login/daily_login_controller.h"
#include "game/rewards/week/quest_7_days_data.h"

namespace ZD {

using ServerTime::Now;

static const Timed<Quest7DaysController> registered;
// Casts to a reference, which throws for another type: what is given under this name has to be a
// PointPackage.
static const RewardTaker taker("QUEST_7_DAYS_EXP", [](const BasePackage& reward, PlacementLog) {
  Quest7DaysController::Current().ReciveExp(dynamic_cast<const PointPackage&>(reward).quantity);
});

namespace {

constexpr int DAYS = Quest7DaysControllerConfig::DAYS;

const SavedRecord<Quest7DaysControllerConfig> RECORD("PREF_INFO_QUEST_7_DAYS");

using Pieces = EquipmentInventory::Items;

const Pieces& Owned() { return Player::Instance->equipmentInventory.GetListEquipments(); }

// Empty slots are null in the player's list. Without them the callers can read each piece
// directly, and the size is the number of filled slots.
Pieces Worn() {
  Pieces worn = Player::Instance->GetListEquipmentWearing();
  std::erase(worn, nullptr);
  return worn;
}

// Counts pieces of this rarity or a higher one, so it relies on ERarity being declared in rising
// order. The pieces must not be null.
int CountFrom(ERarity rarity, const Pieces& pieces) {
  return static_cast<int>(std::ranges::count_if(pieces, [=](const auto& piece) { return piece->Rarity >= rarity; }));
}

// The weakest piece decides: levels 5, 7 and 3 give 3. While a slot is still empty the set counts
// as level 0.
int LevelOfTheSet() {
  const Pieces worn = Worn();
  if (std::ssize(worn) < GameConfigManager::CurrentEquipmentMaxSlot) return 0;
  return std::ranges::min(worn, {}, &EquipmentResource::Level)->Level;
}

// Some values are read from the player as they are now and can fall again, for instance when
// equipment is taken off; others are totals kept in the record. CheckQuest is what keeps a
// finished quest finished.
int CurrentValue(const Quest7DBaseConfig& quest, const Quest7DaysControllerConfig& record) {
  using enum E7DaysQuestType;
  switch (quest.questType) {
    case Login_Count:
      return record.CurrentDay();
    case Zone_Pass:
      // The highest zone is the one being played, not yet passed: at zone 4, three are passed.
      return UserInfo::GetMaxZone() - 1;
    case Level_Reach:
      return Player::Instance->Level();
    case Talent_Level:
      return Player::Instance->talents.TotalTimesUpgrade();
    case Equip_FullSet_Rarity:
      return CountFrom(quest.Rarity(), Worn());
    case Equip_Rare_Count:
      return CountFrom(ERarity::Rare, Worn());
    case Equip_FullSet_Level:
      return LevelOfTheSet();
    case Own_1_Equip_Level:
      // The largest element of an empty range is undefined, hence the test first.
      return Owned().empty() ? 0 : std::ranges::max(Owned(), {}, &EquipmentResource::Level)->Level;
    case Own_1_Equip_Rarity:
    case Own_3_Equip_Rarity:
      return CountFrom(quest.Rarity(), Owned());
    case Kill_Total_Enemy:
      return record.totalKill;
    case Revice_Total_Coin:
      return record.totalCoin;
    case Revice_Total_Cash:
      return record.totalCash;
    case Open_Golden_Chest_Count:
      return record.totalGoldenChest;
  }
  return 0;
}

}  // namespace

void Quest7DaysControllerConfig::Fields(engine::FieldList& f) {
  f("endTime", endTime)("revicedMilstone", revicedMilstone)("questComplete", questComplete);
  f("questReviced", questReviced)("totalCoin", totalCoin)("totalCash", totalCash)("totalKill", totalKill);
  f("totalGoldenChest", totalGoldenChest)("currentExp", currentExp);
}

engine::TimeSpan Quest7DaysControllerConfig::CountDown7Days() const { return ServerTime::Until(endTime); }

int Quest7DaysControllerConfig::CurrentDay() const {
  // Counts back from the end: 6.5 days left is day 1, 5.2 is day 2, and 0.3 is day 7. With exactly
  // 7 days left the difference is 0, which is raised to 1.
  return std::max(DAYS - static_cast<int>(std::floor(CountDown7Days().TotalDays())), 1);
}

static const CampaignEnded kills([](const QuestBattle& battle) {
  Quest7DaysController::Current().UpdateKillCount(battle.kills);
});
static const CampaignGoesOn zones([] { Quest7DaysController::Current().CheckProgress(); });

Quest7DaysController& Quest7DaysController::Current() { return TimedControllers::Get<Quest7DaysController>(); }

// ---- Days

bool Quest7DaysController::LoadOrBegin() {
  const int daysPlayed = DailyLoginController::Current().RealityDayLogin();
  // From the ninth day played on, not even a stored record is looked at.
  if (daysPlayed > DAYS + 1) return false;
  if (const auto stored = RECORD.Find()) {
    config = *stored;
    ServerTime::LimitWait(config.endTime, DAYS * 24 * 3600);
    // A stored week goes on until its end even if the quests were switched off in the meantime;
    // CanShowPopup is what hides it then.
    return !ServerTime::HasCome(config.endTime);
  }
  config = {.endTime = Helper::GetNextTime(Now(), DAYS * 24).UnixSeconds()};
  // A new week begins on the first day played only. When this answers false, LoadData stops before
  // the fresh record is saved.
  return daysPlayed <= 1 && GameConfigManager::ACTIVE_QUEST_7_DAYS();
}

void Quest7DaysController::LoadData() {
  // Cleared first, so that a login without a week leaves IsRunning false and the lists of the last
  // load out of use.
  isInitialised = false;
  if (!LoadOrBegin()) return OnCloseEvent.Raise();
  const Quest7DaysData& table = GetQuest7DaysData();
  quests.clear();
  for (size_t i = 0; const Quest7DBaseConfig& quest : table.questConfigs) {
    // Saved marks belong to quests by their position in the table, so moving or inserting an entry
    // there would hand them to other quests. The element keeps a pointer into the table, not a
    // copy.
    quests.push_back({&quest, config.questComplete[i], config.questReviced[i], quest.Target()});
    ++i;
  }
  mileStones.clear();
  for (int i = 0; const QuestProgressReward& mileStone : table.mileStoneReward) {
    mileStones.push_back({&mileStone.reward, i, mileStone.point, config.revicedMilstone[i]});
    ++i;
  }
  config.questComplete.Extend(quests.size());
  config.questReviced.Extend(quests.size());
  config.revicedMilstone.Extend(mileStones.size());
  currentDay = config.CurrentDay();
  // Set before the events below, since their listeners may ask CanShowNoti, which is false until
  // then.
  isInitialised = true;
  OnCloseEvent.Raise();  // a window that shows the last load
  CheckAndSave();
}

void Quest7DaysController::MinusTime(float /*seconds*/) {
  if (!isInitialised) return;
  if (!IsRunning()) return OnCloseEvent.Raise();
  // If the day turns while the login isn't complete, currentDay stays behind and a later tick
  // makes up for it. The check is needed because Login_Count depends on the day.
  if (config.CurrentDay() != currentDay && IsCounting()) {
    currentDay = config.CurrentDay();
    CheckAndSave();
    OnChangeDays.Raise();
  }
  OnChangeTime.Raise();
}

void Quest7DaysController::HackDays() {
  if (!IsRunning()) return;
  // An end that is one day nearer puts CurrentDay one further: 5.2 days left is day 2, 4.2 is day
  // 3.
  config.endTime -= 24 * 60 * 60;
  CheckAndSave();
  OnChangeDays.Raise();
}

bool Quest7DaysController::IsRunning() const { return isInitialised && ServerTime::SecondsUntil(config.endTime) >= 0; }
bool Quest7DaysController::CanShowPopup() const { return IsRunning() && GameConfigManager::ACTIVE_QUEST_7_DAYS(); }

// ---- Progress

// Not while a save from the server is being read: this record would go over the one that has come.
bool Quest7DaysController::IsCounting() const { return IsRunning() && TimerSystem::IsLoginServerSuccess(); }

void Quest7DaysController::CheckProgress() {
  if (IsCounting()) CheckAndSave();
}

// The total is a reference into config, so it is stored by the same call. What arrives while
// IsCounting is false is dropped, not kept for later.
void Quest7DaysController::Count(int& total, int amount) {
  if (!IsCounting()) return;
  // Added in 64 bits and then capped: 2,147,483,000 and 1,000 would pass the largest int, so the
  // total stays at 2,147,483,647 and doesn't turn negative.
  total = static_cast<int>(std::min<int64_t>(int64_t{total} + amount, INT32_MAX));
  CheckAndSave();
}

void Quest7DaysController::UpdateKillCount(int kills) { Count(config.totalKill, kills); }
void Quest7DaysController::UpdateTotalCoin(int change) {
  if (change > 0) Count(config.totalCoin, change);
}
void Quest7DaysController::UpdateTottalCash(int change) {
  if (change > 0) Count(config.totalCash, change);
}

void Quest7DaysController::UpdateGoldenChest(EShopChest chest) {
  using enum EShopChest;
  const bool isOne = chest == Golden_Chest || chest == Event_Chest;
  const bool isTen = chest == Golden_Chest_Combo_10 || chest == Event_Chest_Combo_10;
  // A pack of ten counts as ten chests; other kinds add 0.
  Count(config.totalGoldenChest, isOne ? 1 : isTen ? 10 : 0);
}

void Quest7DaysController::ReciveExp(int exp) {
  Count(config.currentExp, exp);
  // Raised after Count, so listeners find the new experience and the milestones it completed.
  OnExpChange.Raise();
}

// Saves last, because CheckAllQuest sets marks in the record that have to be stored with it.
void Quest7DaysController::CheckAndSave() {
  CheckAllQuest();
  CheckMileStone();
  RECORD.Set(config);
}

void Quest7DaysController::CheckAllQuest() {
  for (int i = 0; i < std::ssize(quests); ++i) CheckQuest(i);
  OnQuestChange.Raise();
}

void Quest7DaysController::CheckQuest(int index) {
  Quest7DaysConfigElement& quest = quests[index];
  // Capped for display: 130 kills towards 100 show as 100. A finished quest shows its full target
  // even if the player's value has dropped since.
  quest.currentValue =
      quest.completed ? quest.targetValue : std::min(CurrentValue(*quest.configBase, config), quest.targetValue);
  // Finished quests leave here, so the events below are raised once, at the moment of finishing.
  if (quest.completed || quest.currentValue < quest.targetValue) return;
  quest.completed = true;
  config.questComplete.Set(index);
  OnNotiDays.Raise(true, quest.configBase->dayId);
  OnChangeNotify.Raise(true);
}

void Quest7DaysController::CheckMileStone() {
  for (Quest7DaysConfigMileStoneElement& mileStone : mileStones) {
    if (mileStone.completed) continue;
    // A claimed milestone counts as completed even if the table later asks for more experience
    // than the player has.
    mileStone.completed = mileStone.recived || config.currentExp >= mileStone.unlockValue;
    // Reached only in the check that completes the milestone. Completion isn't saved, so after
    // each load an unclaimed one is announced again.
    if (mileStone.State() == EClaimState::Avaiable) OnChangeNotify.Raise(true);
  }
  OnMileStoneChange.Raise();
}

// ---- Claims

EClaimState Quest7DaysController::QuestState(int index) const {
  // Throws for an index outside the list. A quest of day 5 that is finished on day 3 isn't
  // available until day 5.
  const Quest7DaysConfigElement& quest = quests.at(index);
  return ClaimState(quest.completed && quest.configBase->dayId <= config.CurrentDay(), quest.recived);
}

bool Quest7DaysController::IsWaitingOn(int day) const {
  for (int i = 0; i < std::ssize(quests); ++i)
    if (quests[i].configBase->dayId == day && QuestState(i) == EClaimState::Avaiable) return true;
  return false;
}

bool Quest7DaysController::CanShowNoti() const {
  if (!IsRunning()) return false;
  for (int day = 1; day <= DAYS; ++day)
    if (IsWaitingOn(day)) return true;
  return std::ranges::count(mileStones, EClaimState::Avaiable, &Quest7DaysConfigMileStoneElement::State) > 0;
}

PackageList Quest7DaysController::ReciveQuestReward(int index) {
  // IsRunning is asked first: before a week has been loaded the list is empty, and QuestState
  // would throw.
  if (!IsRunning() || QuestState(index) != EClaimState::Avaiable) return {};
  const Quest7DBaseConfig& quest = *quests[index].configBase;
  Trade trade(PlacementLog::Quest7Days);
  trade.Give(CurrencyPackage(EMoney::Cash, quest.cashReward))
      .Give(PointPackage(EPoint::QUEST_7_DAYS_EXP, quest.xpReward));
  // Marked as claimed only after the trade has gone through, so one that fails leaves the reward
  // available.
  if (!trade.Make()) return {};
  quests[index].recived = true;
  config.questReviced.Set(index);
  // Comes after the mark, because listeners ask CanShowNoti in answer and would otherwise still
  // find this reward waiting.
  OnChangeNotify.Raise(false);
  OnNotiDays.Raise(false, quest.dayId);
  CheckAndSave();
  return trade.Given();
}

PackageList Quest7DaysController::RecivedMileStoneReward(int index, const BasePackage* chosen) {
  if (!IsRunning() || mileStones.at(index).State() != EClaimState::Avaiable) return {};
  Trade trade(PlacementLog::Quest7Days);
  // The chosen package replaces the milestone's own reward; it isn't added to it.
  chosen ? trade.Give(*chosen) : trade.Give(*mileStones[index].reward);
  if (!trade.Make()) return {};
  mileStones[index].recived = true;
  config.revicedMilstone.Set(index);
  OnChangeNotify.Raise(false);
  CheckAndSave();
  return trade.Given();
}

}  // namespace ZD
