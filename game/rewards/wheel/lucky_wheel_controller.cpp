/*
 * Keeps the times and counts that decide when the wheel may be spun, and carries out the spins.
 * LoadData must run first, since both kinds of spin are refused until then. Waits are stored as
 * moments in server time, so the regular MinusTime only compares them with the clock and tells
 * listeners. Spin trades a due spin for a prize, after which SetBuy starts the next wait and
 * saves.
 */
#include "game/rewards/wheel/lucky_wheel_controller.h"

#include <algorithm>

#include "engine/language/language.h"
#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/saved_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/trade.h"
#include "game/profile/user_info.h"
#include "game/rewards/wheel/lucky_wheel_data.h"
#include "game/services/ads/ab_test_ads_controller.h"
#include "game/shop/vip/vip_benefit.h"

namespace ZD {

static const Timed<LuckyWheelController> registered;
static const SavedRecord<LuckyWheelController::LuckyWheelInfo> INFO("PREF_LUCKY_WHEEL_INFO_NEW");

static constexpr double SECONDS_BETWEEN_FREE_SPINS = GameConfigManager::LUCKY_WHEEL_FREE_TIME_CONFIG * 60;
// Worked out anew on each call, since the VIP cut can change. The 600 is in seconds and the
// configured wait in minutes: with a cut of 120, a new player waits 480 seconds.
static double SecondsBetweenAds() {
  constexpr int FOR_NEW_PLAYERS = 600;
  const bool isNew = ABTestAdsController::Current().IsUserNewActive;
  const double seconds = isNew ? FOR_NEW_PLAYERS : GameConfigManager::LUCKY_WHEEL_ADS_TIME_CONFIG() * 60.0;
  return seconds - VipBenefits::GetLuckyWheelCoolDown();
}

void LuckyWheelController::LuckyWheelInfo::Fields(engine::FieldList& f) {
  f("NextFreeTime", NextFreeTime)("NextDayTime", NextDayTime)("NextAdsTime", NextAdsTime);
  f("adsIndex", adsIndex)("startIndex", startIndex);
}

LuckyWheelController& LuckyWheelController::Current() { return TimedControllers::Get<LuckyWheelController>(); }

void LuckyWheelController::LoadData() {
  info = INFO.Get();
  // The saved segment is used to set the wheel's angle, so it is kept within 0 to 9.
  info.startIndex = std::clamp(info.startIndex, 0, LuckyWheelData::SEGMENTS - 1);
  isLoaded = true;
  UpdateSpinBonusByVip();
  // A new day more than a day away cannot be right either; waiting for it would keep the video
  // spins used up too long.
  if (ServerTime::HasCome(info.NextDayTime) || ServerTime::Until(info.NextDayTime).TotalDays() > 1)
    ResetLuckyWheelDaily();
  ServerTime::LimitWait(info.NextFreeTime, SECONDS_BETWEEN_FREE_SPINS);
  ServerTime::LimitWait(info.NextAdsTime, SecondsBetweenAds());
  // Comes last, because CanSpinWheel depends on isLoaded, the VIP bonus and the corrected times.
  Notify();
}

void LuckyWheelController::SaveData() { INFO.Set(info); }

void LuckyWheelController::MinusTime(float /*seconds*/) {
  if (!isLoaded) return;
  if (ServerTime::HasCome(info.NextDayTime)) ResetLuckyWheelDaily();
  Notify();
  OnValueChangeTimer.Raise();
}

// Only the count starts again. A wait between two videos that is still running goes on into the
// new day.
void LuckyWheelController::ResetLuckyWheelDaily() {
  info.NextDayTime = ServerTime::NextDay();
  info.adsIndex = 0;
  SaveData();
  OnResetTime.Raise();
}

void LuckyWheelController::Notify() {
  // Listeners hear only of changes: the flag is flipped and its new value sent along.
  if (CanSpinWheel() != couldSpin) OnChangeNotify.Raise(couldSpin = !couldSpin);
}

void LuckyWheelController::UpdateSpinBonusByVip() { spinBonusByVip = VipBenefits::GetLuckyWheelBonus(); }
int LuckyWheelController::MaxSpin() const { return GameConfigManager::LUCKY_WHEEL_TOTAL_SPIN() + spinBonusByVip; }
bool LuckyWheelController::FreeSpin() const { return isLoaded && ServerTime::HasCome(info.NextFreeTime); }
bool LuckyWheelController::AdsSpin() const { return isLoaded && ServerTime::HasCome(info.NextAdsTime) && NextAds(); }
bool LuckyWheelController::AreAdsRemoved() { return UserInfo::GetRemoveAds(TypeRemoveAds::RM_LuckeyWhell_Ads); }

// The segment must be within the prize list even if the spin is refused, because its reward is
// looked up before the trade is made. A refused trade uses up no spin and advances no daily quest.
PackageList LuckyWheelController::Spin(int segment, bool byAds) {
  Trade trade(PlacementLog::Luckey_Wheel);
  trade.Require(byAds ? AdsSpin() : FreeSpin()).Give(Tables::luckyWheelData->dataRewards.at(segment).GetReward());
  if (!trade.Make()) return {};
  SetBuy(segment, byAds);
  DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::ROLL_LUCKY_WHEEL_2_TIME, 1);
  return trade.Given();
}

void LuckyWheelController::SetBuy(int startIndex, bool byAds) {
  info.startIndex = startIndex;
  if (!byAds)
    info.NextFreeTime = ServerTime::In(SECONDS_BETWEEN_FREE_SPINS);
  else if (++info.adsIndex < MaxSpin())
    info.NextAdsTime = ServerTime::In(SecondsBetweenAds());
  SaveData();
  Notify();
  OnResetTime.Raise();
}

std::string LuckyWheelController::ConvertFreeCooldown() const {
  return FreeSpin() ? engine::Translate("txt_start") : ServerTime::Countdown(info.NextFreeTime);
}
std::string LuckyWheelController::ConverAdsCooldown() const {
  return AdsSpin() || !NextAds() ? "" : ServerTime::Countdown(info.NextAdsTime);
}
std::string LuckyWheelController::ConvertAdsNumb() const { return NextAds() ? "" : ConvertDayCountDown(); }
std::string LuckyWheelController::ConvertDayCountDown() const { return ServerTime::Countdown(info.NextDayTime); }

}  // namespace ZD
