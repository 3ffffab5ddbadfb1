/*
 * Counts the player's login days on the server clock and hands out the gifts tied to them.
 * LoadData restores the calendar and then the first week, and begins a new day if the saved
 * midnight has passed; while the game runs, the midnight event does the same. UpdateTime is the
 * one place where a day begins: it moves the mark, opens a calendar day unless the first week is
 * active, and resets the daily state of other features. Claims check the day, make the trade, and
 * mark and save only when it succeeds.
 */
#include "game/rewards/login/daily_login_controller.h"

#include <ranges>

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/clock/timer_system.h"
#include "game/core/saved_record.h"
#include "game/core/utils/time_texts.h"
#include "game/data/config/game_config_manager.h"
#include "game/events/jackpot/jackpot_controller.h"
#include "game/garage/profile/frame_info.h"
#include "game/profile/trade.h"
#include "game/profile/user_info.h"
#include "game/pvp/world_boss/season/world_boss_controller.h"
#include "game/rewards/login/login_tables.h"
#include "game/services/analytics/analytics.h"
#include "game/shop/sales/black_friday/event_shop_blackfriday_controller.h"
#include "game/shop/starter_pack/pack_controller.h"
#include "game/shop/vip/vip_controller.h"

namespace ZD {

using engine::Date;
using GameConfigManager::MAX_DAILY_LOGIN_REWARDS;
using ServerTime::Now;

static const Timed<DailyLoginController> registered;

namespace {

constexpr int WEEK = RewardsLogin_7_Days::DAYS;
// That is 216 hours, counted from the moment the week starts and not from midnight.
constexpr int HOURS_FOR_THE_WEEK = 9 * 24;  // two days may be missed

// As earlier versions kept the calendar.
struct DailyLoginData {
  Date NextTimeLogin;
  int TotalDayReceiveRewards = 1;
  Flags DayClaimRewards;
  int RealityDayLogin = 1;

  void Fields(engine::FieldList& f) {
    f("NextTimeLogin", NextTimeLogin)("TotalDayReceiveRewards", TotalDayReceiveRewards);
    f("DayClaimRewards", DayClaimRewards)("RealityDayLogin", RealityDayLogin);
  }
};

const SavedRecord<DailyLoginDataNew> CALENDAR("PREF_DAILY_LOGIN_INFO_NEW");
const SavedRecord<DailyLoginData> OLDER_CALENDAR("PREF_DAILY_LOGIN_INFO");
const SavedRecord<RewardsLogin_7_Days> PREF_REWARDS_LOGIN_7_DAYS("rw_login_7_days");

DailyLoginDataNew FirstCalendar() {
  DailyLoginDataNew calendar{.NextTimeLogin = ServerTime::NextDay()};
  const auto older = OLDER_CALENDAR.Find();
  if (!older) return calendar;
  // The old mark is kept only if it is at most a day ahead. One in the past passes too, so a
  // returning player gets a new day at once; one further off gives way to the coming midnight.
  if ((older->NextTimeLogin - Now()).TotalDays() <= 1) calendar.NextTimeLogin = older->NextTimeLogin.UnixSeconds();
  calendar.TotalDayReceiveRewards = older->TotalDayReceiveRewards;
  calendar.RealityDayLogin = older->RealityDayLogin;
  for (int i = 0; i < MAX_DAILY_LOGIN_REWARDS; ++i)
    if (older->DayClaimRewards[i]) calendar.DayClaimRewards.Set(i);
  return calendar;
}

// Runs at the end of UpdateTime, so once for each counted day, but not on a new player's very
// first day, which begins without it.
void ResetOtherFeatures() {
  PackController::Current().SetShowStarterPackToDay(false);
  JackpotController::ResetDaily();
  WorldBossController::ResetDaily();
  UserInfo::SetCountShowSalesProgress(0);
  EventShopBlackfridayController::SetAutoShowIntroBlackFriday(true);
  VipController::Current().ResetDaiLy();
  VipController::Current().SetVipLogin(1);
}

}  // namespace

void DailyLoginDataNew::Fields(engine::FieldList& f) {
  f("NextTimeLogin", NextTimeLogin)("TotalDayReceiveRewards", TotalDayReceiveRewards);
  f("DayClaimRewards", DayClaimRewards)("RealityDayLogin", RealityDayLogin);
}

void RewardsLogin_7_Days::Fields(engine::FieldList& f) {
  f("isActiveRewards", isActiveRewards)("TotalDayReceiveRewards", TotalDayReceiveRewards);
  f("DayClaimRewards", DayClaimRewards)("isFirstInit", isFirstInit)("NextDays", NextDays);
  f("endFinishEventRewards", endFinishEventRewards);
}

DailyLoginController& DailyLoginController::Current() { return TimedControllers::Get<DailyLoginController>(); }

// ---- Days

void DailyLoginController::LoadData() {
  const auto stored = CALENDAR.Find();
  dailyLoginData = stored ? *stored : FirstCalendar();
  // It may stand a day further off, see OnServerMidnight.
  if (ServerTime::Until(dailyLoginData.NextTimeLogin).TotalDays() > 2)
    ServerTime::LimitDay(dailyLoginData.NextTimeLogin);
  CALENDAR.Set(dailyLoginData);
  // A later load reads the data again but must not add the midnight listener a second time, or log
  // another session start.
  if (!isLoaded) {
    Analytics::LogSessionStartAppsflyer();
    TimerSystem::Instance->OnChangeDays_Server.Add(this, &DailyLoginController::OnServerMidnight);
  }
  NotifyUpdateNewDays.Raise(CanReceiveDailyLogin());
  UserInfo::SetRealityDailyLogin(RealityDayLogin());
  using enum EConditionalQuestFrame;
  for (auto condition : {Login, Login_90, Login_365})
    FrameInfo::Current().UpdateQuest(condition, RealityDayLogin(), TypeUpdateQuest::ALL);
  // Must come before UpdateTime. The week may start only while the day count is still 1, and
  // UpdateTime needs to know whether it is active before it opens a calendar day.
  LoadDataRewards_7_Days();
  if (ServerTime::HasCome(dailyLoginData.NextTimeLogin)) {
    UpdateTime();
    Analytics::LogDailyLogin(RealityDayLogin());
  } else {
    VipController::Current().SetFirstLogin();
  }
  isLoaded = true;
}

void DailyLoginController::MinusTime(float /*seconds*/) {
  if (isLoaded) OnChangeValuetimer.Raise();
}

// A login may set the clock back over a midnight that has been counted.
void DailyLoginController::OnServerMidnight() {
  // After a counted midnight the mark already stands at the next one. If the clock slips back and
  // crosses the same midnight again, NextDay gives that same mark, and the day isn't counted
  // twice.
  if (dailyLoginData.NextTimeLogin != ServerTime::NextDay()) UpdateTime();
}

// Adds exactly one day, however many have passed since the last visit.
void DailyLoginController::UpdateTime() {
  dailyLoginData.NextTimeLogin = ServerTime::NextDay();
  ++dailyLoginData.RealityDayLogin;
  int& openDays = dailyLoginData.TotalDayReceiveRewards;
  // During the first week the calendar stands still at the days it already has open. Afterwards it
  // opens one a day up to its maximum and waits there until all gifts are claimed.
  if (!rewards7_Days.isActiveRewards && openDays < MAX_DAILY_LOGIN_REWARDS) {
    // Zero means that the last round was finished, so this day starts a new one with no gift
    // claimed and day 1 open.
    if (openDays == 0) dailyLoginData.DayClaimRewards = Flags(MAX_DAILY_LOGIN_REWARDS);
    ++openDays;
  }
  NotifyUpdateNewDays.Raise(CanReceiveDailyLogin());
  CALENDAR.Set(dailyLoginData);
  ResetOtherFeatures();
}

bool DailyLoginController::CanReceiveDailyLogin() const {
  if (!isLoaded) return false;
  // In the first week only today's gift counts here, although missed ones can still be claimed.
  // The limit also keeps the day within the week's flags. From day 8 on, the calendar decides,
  // even if the week is still active.
  if (rewards7_Days.isActiveRewards && RealityDayLogin() <= WEEK) return CanClaimRewardsLogin(RealityDayLogin());
  return CountDaysAvailable() > 0;
}

std::string DailyLoginController::ConvertTimeCoolDown() const {
  return ServerTime::Countdown(dailyLoginData.NextTimeLogin);
}

// ---- The calendar

static auto Days(int count) { return std::views::iota(1, count + 1); }

// A finished round answers Claimed for whatever day is asked, so this test comes before the range
// check. Otherwise days past the open ones are Unavaiable, and flags are read at day - 1.
EClaimState DailyLoginController::GetStateDays(int day) const {
  if (dailyLoginData.TotalDayReceiveRewards == 0) return EClaimState::Claimed;
  if (day < 1 || day > dailyLoginData.TotalDayReceiveRewards) return EClaimState::Unavaiable;
  return ClaimState(true, dailyLoginData.DayClaimRewards[day - 1]);
}

int DailyLoginController::CountDaysAvailable() const {
  int count = 0;
  for (int day : Days(MAX_DAILY_LOGIN_REWARDS)) count += GetStateDays(day) == EClaimState::Avaiable;
  return isLoaded ? count : 0;
}

int DailyLoginController::GetMiniumDayAvaiable() const {
  for (int day : Days(MAX_DAILY_LOGIN_REWARDS))
    if (GetStateDays(day) == EClaimState::Avaiable) return day;
  // This is 0 after a finished round. Claiming that day is harmless, because GetStateDays then
  // answers Claimed and nothing is given.
  return dailyLoginData.TotalDayReceiveRewards;
}

const Package& DailyLoginController::GetPackage(int day) { return Tables::dailyLoginGiftConfig->GetPackage(day); }

PackageList DailyLoginController::ClaimGiftDailyLogin(int day, bool isDoubled) {
  if (!isLoaded || GetStateDays(day) != EClaimState::Avaiable) return {};
  const Package& gift = GetPackage(day);
  Trade trade(PlacementLog::Login_15D);
  if (!trade.Give(isDoubled ? gift.GetAvaiablePackages(2) : gift.GetAvaiablePackages()).Make()) return {};
  dailyLoginData.DayClaimRewards.Set(day - 1);
  // Checked after the flag is set, so that the gift just taken no longer counts as waiting. With
  // all 15 days open and day 3 still unclaimed the round goes on; once that is taken too, it
  // closes until UpdateTime opens day 1.
  if (dailyLoginData.TotalDayReceiveRewards >= MAX_DAILY_LOGIN_REWARDS && CountDaysAvailable() == 0) {
    dailyLoginData.TotalDayReceiveRewards = 0;
    dailyLoginData.DayClaimRewards = Flags(MAX_DAILY_LOGIN_REWARDS);
  }
  CALENDAR.Set(dailyLoginData);
  NotifyUpdateNewDays.Raise(CanReceiveDailyLogin());
  return trade.Given();
}

// ---- The first week

void DailyLoginController::LoadDataRewards_7_Days() {
  RewardsLogin_7_Days& week = rewards7_Days;
  week = PREF_REWARDS_LOGIN_7_DAYS.Get();
  // The configuration decides only while nothing is saved. Later loads keep the stored answer.
  if (!PREF_REWARDS_LOGIN_7_DAYS.Exists()) week.isActiveRewards = GameConfigManager::ACTIVE_QUEST_7_DAYS();
  // Done once per player, as isFirstInit is saved. Whoever is past their first day when this runs
  // gets no week, and the end date isn't moved by later loads.
  if (week.isActiveRewards && !week.isFirstInit) {
    week.isFirstInit = true;
    week.isActiveRewards = RealityDayLogin() <= 1;
    if (week.isActiveRewards) week.endFinishEventRewards = Helper::GetNextTime(Now(), HOURS_FOR_THE_WEEK).UnixSeconds();
  }
  // Keeps the stored end within 216 hours, or 777600 seconds, from now.
  ServerTime::LimitWait(week.endFinishEventRewards, HOURS_FOR_THE_WEEK * 3600);
  ServerTime::LimitDay(week.NextDays);
  // An expired week is switched off here, during a load. Until then it stays active and goes on
  // holding the calendar back.
  if (IsEndExpired()) week.isActiveRewards = false;
  SaveRewardsLogin_7_Days();
}

void DailyLoginController::SaveRewardsLogin_7_Days() const { PREF_REWARDS_LOGIN_7_DAYS.Set(rewards7_Days); }

// Missed days stay open while the week is active: on login day 4, days 1 to 4 can be claimed if
// they haven't been. The day must be 1 to 7, as it is used as a flag index less one.
bool DailyLoginController::CanClaimRewardsLogin(int day) const {
  return rewards7_Days.isActiveRewards && day <= RealityDayLogin() && !IsClaimRewards(day);
}

bool DailyLoginController::CanOpenPopupRewardToDay() const {
  return rewards7_Days.TotalDayReceiveRewards < WEEK && !IsEndExpired() &&
         std::ranges::any_of(Days(WEEK), [this](int day) { return CanClaimRewardsLogin(day); });
}

// Answers false for an inactive week, whatever its flags say, so it tells nothing about the past
// once the week is over.
bool DailyLoginController::IsClaimRewards(int day) const {
  return rewards7_Days.isActiveRewards && rewards7_Days.DayClaimRewards[day - 1];
}

engine::TimeSpan DailyLoginController::CooldownEndRewards_7_Days() const {
  return isLoaded ? ServerTime::Until(rewards7_Days.endFinishEventRewards) : engine::TimeSpan();
}

// The end itself still belongs to the week; only a negative rest counts as expired.
bool DailyLoginController::IsEndExpired() const {
  return ServerTime::SecondsUntil(rewards7_Days.endFinishEventRewards) < 0;
}

bool DailyLoginController::IsEndClaimRewards_7_Days() const {
  if (!isLoaded || IsEndExpired()) return true;
  const double untilNextDay = ServerTime::SecondsUntil(rewards7_Days.NextDays);
  // Claiming the seventh gift doesn't end an active week at once. It lasts until the midnight
  // stored with that claim.
  if (rewards7_Days.isActiveRewards) return rewards7_Days.TotalDayReceiveRewards >= WEEK && untilNextDay <= 0;
  return rewards7_Days.TotalDayReceiveRewards < 2 || untilNextDay >= 0;
}

// Expiry is tested separately, because a week can run out while the game is open and still be
// marked active. Unlike a calendar claim, this raises no event, so the caller refreshes its own
// view.
PackageList DailyLoginController::ClaimRewardsLogin_7_Days(int day) {
  if (!CanClaimRewardsLogin(day) || IsEndExpired()) return {};
  Trade trade(PlacementLog::DailyLogin);
  if (!trade.Give(Tables::dataRewardsLogin7Days->GetInfoDataRewards(day).GetListBasePackage()).Make()) return {};
  rewards7_Days.DayClaimRewards.Set(day - 1);
  ++rewards7_Days.TotalDayReceiveRewards;
  rewards7_Days.NextDays = ServerTime::NextDay();
  SaveRewardsLogin_7_Days();
  return trade.Given();
}

}  // namespace ZD
