/*
 * Counts the coin videos watched in a server day and keeps the time when the next may follow.
 * LoadData has to come first: until then info is empty, no video is offered and changes are
 * ignored. MinusTime starts a new day when its time has come, and SetWatchedToDay records a video
 * and starts the wait. Both raise OnValueChangeTimer after saving, so listeners read the new
 * state.
 */
#include "game/shop/free/free_coin_ads_controller.h"

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/clock/timer_system.h"
#include "game/core/saved_record.h"
#include "game/core/utils/time_texts.h"
#include "game/data/config/game_config_manager.h"
#include "game/services/ads/ab_test_ads_controller.h"
#include "game/shop/store/iap_item_configs.h"

namespace ZD {

namespace {

using Info = FreeCoinAdsController::InfoFreeCoinAdsShop;

const Timed<FreeCoinAdsController> registered;
const SavedRecord<Info> INFO("SHOP_FREE_COIN_ADS");
const Saved<int64_t> WAIT_END("PREF_NEW_SHOP_COIN_ADS_WAIT");
constexpr int WAIT = 7 * 60;  // seconds

// Used when INFO has no record: builds one from two separate values, with the next day as reset
// time if none was stored.
Info OfOlderSave() {
  const Saved<std::string> reset("PREF_SHOP_COIN_FREE_WATCH_LAST_TIME");
  return {Saved<int>("PREF_SHOP_COIN_FREE_WATCHED_TODAY").Get(),
          reset.Exists() ? Helper::ParseDateTime(reset.Get()).UnixSeconds() : ServerTime::NextDay()};
}

}  // namespace

void FreeCoinAdsController::InfoFreeCoinAdsShop::Fields(engine::FieldList& f) {
  f("counterAdsWatched", counterAdsWatched)("nextDaysReset", nextDaysReset);
}

FreeCoinAdsController& FreeCoinAdsController::Current() { return TimedControllers::Get<FreeCoinAdsController>(); }

void FreeCoinAdsController::LoadData() {
  info = INFO.Find();
  if (!info) info = OfOlderSave();
  nextAdsReset = WAIT_END.Get();
  if (TimerSystem::Instance->IsNewDayServer) BeginDay();
  const engine::TimeSpan left = ServerTime::Until(info->nextDaysReset);
  if (left.Ticks() < 0) nextAdsReset = 0;
  // A reset time more than a day ahead, say 30 hours, would hold back the new day, so it is
  // replaced by the next one.
  if (left.Ticks() < 0 || left.TotalDays() > 1) info->nextDaysReset = ServerTime::NextDay();
  SaveData();
}

void FreeCoinAdsController::SaveData() {
  // Before loading there is nothing to write, and the stored record stays as it is.
  if (!info) return;
  INFO.Set(*info);
  WAIT_END.Set(nextAdsReset);
}

void FreeCoinAdsController::BeginDay() { info = Info{0, ServerTime::NextDay()}; }

// The seconds passed in aren't used; the day is judged by the server's time, hence the need for a
// login.
void FreeCoinAdsController::MinusTime(float) {
  if (!info || !TimerSystem::IsLoginServerSuccess()) return;
  if (ServerTime::HasCome(info->nextDaysReset)) {
    BeginDay();
    SaveData();
  }
  OnValueChangeTimer.Raise();
}

bool FreeCoinAdsController::CanShowAdsFreeCoin() const {
  return info && info->counterAdsWatched < GameConfigManager::MAX_SHOP_COIN_FREE_WATCH_ADS;
}

// True means wait. It applies only to users with IsUserNewActive, and is false once the day's
// videos are used up, so ConvertTimeCooldown then counts to the reset.
bool FreeCoinAdsController::CheckNextAds() const {
  return CanShowAdsFreeCoin() && ABTestAdsController::Current().IsUserNewActive && !ServerTime::HasCome(nextAdsReset);
}

std::string FreeCoinAdsController::ConvertTimeCooldown() const {
  return info ? ServerTime::Countdown(CheckNextAds() ? nextAdsReset : info->nextDaysReset) : "-----";
}

void FreeCoinAdsController::SetWatchedToDay(int count) {
  if (!info) return;
  info->counterAdsWatched = count;
  // WAIT is 7 * 60 = 420 seconds from now.
  nextAdsReset = ServerTime::In(WAIT);
  SaveData();
  OnValueChangeTimer.Raise();
}

int FreeCoinAdsController::Coins() {
  return Tables::iapItemConfigs->GetIapCoinConfig(EShopCoin::Reward_5h_Free)->Coins();
}

}  // namespace ZD
