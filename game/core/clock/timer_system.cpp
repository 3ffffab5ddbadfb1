#include "game/core/clock/timer_system.h"

#include <cmath>

#include "engine/time/clock.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/network_checker.h"
#include "game/core/notification_manager.h"
#include "game/core/server_session.h"

namespace ZD {

static const engine::Registered<TimerSystem> registered;

void TimerSystem::Init() {
  TimedControllers::Current().Make({"TimeFreeChestIAPController",
                                    "FreeCoinAdsController",
                                    "DailyLoginController",
                                    "WeeklyPackController",
                                    "MonthlyPackController",
                                    "DailyPackController",
                                    "SmugglePackController",
                                    "OnlineTimeRewardController",
                                    "LuckyWheelController",
                                    "TimeUnlockVehicleController",
                                    "AdsRewardManager",
                                    "ZoneRewardManager",
                                    "PackVehicleFixedContext",
                                    "EventGeneraityContext",
                                    "TimeRewardsOnlineControllerServer",
                                    "EventSaleCashController",
                                    "EventSaleIngredientController",
                                    "DiceEventController",
                                    "EventSaleCoinController",
                                    "CoinBonusCampaignController",
                                    "TimeUnlockCaptainController",
                                    "SalesProgressController",
                                    "EventInappController",
                                    "EventOpenChestController",
                                    "EventShopBlackfridayController",
                                    "VipController",
                                    "Quest7DaysController"});
  ReloadData();
  Run(WaitForConnectedServer());
  isInittilaized = true;
}

void TimerSystem::ReloadData() {
  LoadDeviceDay();
  TimedControllers& controllers = TimedControllers::Current();
  controllers.Load({"ZoneRewardManager"});
  controllers.Renew("PvpContext");
  controllers.Load({"DiceEventController"});
  for (const char* name : {"FriendManager", "ChangeNameController", "LuckyChestController", "ABTestAdsController",
                           "SaleUpgradeController"})
    controllers.Renew(name);
}

void TimerSystem::ReloadDataServer() {
  // Another login in this run: what has been counted since the last one is kept.
  if (isLoadDataTimeClientSuccess && IsLoginServerSuccess()) SaveData();

  TimedControllers& controllers = TimedControllers::Current();
  controllers.Load({"VipController",
                    "WeeklyPackController",
                    "MonthlyPackController",
                    "LuckyWheelController",
                    "TimeRewardsOnlineControllerServer",
                    "OnlineTimeRewardController",
                    "SmugglePackController",
                    "FreeCoinAdsController",
                    "TimeFreeChestIAPController",
                    "DailyPackController",
                    "DailyQuestManager",
                    "TimeUnlockVehicleController",
                    "AdsRewardManager",
                    "PackVehicleFixedContext",
                    "ModeBossController",
                    "EventSaleCashController",
                    "EventSaleIngredientController",
                    "DiceEventController",
                    "MonthPackController",
                    "EventSaleCoinController",
                    "CoinBonusCampaignController",
                    "PvpContext",
                    "ModeEscortController",
                    "EventGeneraityContext",
                    "TimeUnlockCaptainController",
                    "PackController",
                    "SupplyPackController",
                    "DailyLoginController"});
  isLoadDataTimeClientSuccess = true;
  controllers.Load({"SalesProgressController", "EventInappController", "EventOpenChestController",
                    "EventShopBlackfridayController"});
  OnLoginSuccess.Raise();
  controllers.Load({"WorldBossController", "Quest7DaysController", "LuckyChestController", "SaleUpgradeController"});
}

void TimerSystem::SaveData() {
  SaveDays();
  TimedControllers::Current().Save(
      {"LuckyWheelController", "OnlineTimeRewardController", "TimeRewardsOnlineControllerServer",
       "FreeCoinAdsController", "TimeFreeChestIAPController", "TimeUnlockVehicleController",
       "CoinBonusCampaignController", "DailyLoginController", "EventGeneraityContext", "Quest7DaysController"});
}

void TimerSystem::LoadUTCTimeServer(engine::Date now) {
  IsNewDayServer = false;
  SetServerTime(now);
  if (IsLoginServerSuccess()) {
    CompareWithLastLogin();
    ReloadDataServer();
    SaveLoginServer();
  }
  engine::AlignClock(now);
}

void TimerSystem::ReloadTimeServer() {
  SetServerTime(UTCNowServer());
  CompareWithLastLogin();
  SaveLoginServer();
}

void TimerSystem::OnLateFrame() {
  if (isFocusApp || !isInittilaized) return;
  storedTickCount += engine::RealDeltaTime();
  if (storedTickCount < 1) return;
  storedTickCount -= 1;
  Tick(1, false);
}

// Features compare their own times with the server's: where each one stands decides whether it sees this second's.
void TimerSystem::Tick(float time, bool isApplicationPause) {
  totalTimeSecond += static_cast<int64_t>(std::ceil(time));
  TimedControllers& controllers = TimedControllers::Current();
  controllers.MinusTime(
      {"ModeSurvivalController", "ModeEscortController", "DailyLoginController", "WeeklyPackController",
       "OnlineTimeRewardController", "LuckyWheelController", "ModeBossController", "EventGeneraityContext",
       "DiceEventController", "PVPManager", "PvpContext"},
      time, isApplicationPause);
  if (IsLoginServerSuccess()) AdvanceServerTime(time);
  controllers.MinusTime(
      {"TimeRewardsOnlineControllerServer", "FreeCoinAdsController", "TimeFreeChestIAPController",
       "DailyPackController", "DailyQuestManager", "SmugglePackController", "TimeUnlockVehicleController",
       "PackVehicleFixedContext", "EventSaleCashController", "EventSaleIngredientController", "MonthPackController",
       "EventSaleCoinController", "CoinBonusCampaignController", "TimeUnlockCaptainController"},
      time, isApplicationPause);
  CheckNextDaysRuntime();
  controllers.MinusTime(
      {"WorldBossController", "PackController", "SupplyPackController", "SalesProgressController",
       "EventInappController", "EventOpenChestController", "EventShopBlackfridayController", "Quest7DaysController"},
      time, isApplicationPause);
  OnChangeValueTimer.Raise(totalTimeSecond);
}

void TimerSystem::OnPause(bool paused) {
  if (!isInittilaized || paused == isInBackground) return;
  isInBackground = paused;
  if (paused) {
    isFocusApp = true;
    leftAt = UTCNow();
    SaveData();
    NotificationManager::SendNoti();
    return;
  }
  float away = static_cast<float>((UTCNow() - leftAt).TotalSeconds());
  storedTickCount = 0;
  Tick(away, true);
  Run(FocusApp());
  OnChangeTimeFocusGame.Raise(away);
  SaveData();
  NotificationManager::CancelAllNoti();
}

engine::Routine TimerSystem::FocusApp() {
  co_await engine::EndOfFrame();
  isFocusApp = isInBackground;
}

void TimerSystem::OnFocus(bool focused) {
  if (focused) return NotificationManager::CancelAllNoti();
  SaveData();
  NotificationManager::SendNoti();
}

void TimerSystem::OnQuit() {
  SaveData();
  NotificationManager::SendNoti();
}

engine::Routine TimerSystem::WaitForConnectedServer() {
  co_await engine::Until([] { return ServerSession::Current().IsLogined; });
  co_await engine::Seconds(0.5);
  LoadDataSurvival();
  co_await engine::Until([] {
    auto* escort = dynamic_cast<SeasonController*>(TimedControllers::Current().Find("ModeEscortController"));
    return escort && escort->IsLoadData();
  });
  LoadDataEscort(false);
}

void TimerSystem::LoadSeason(const char* mode, bool requestWhenEndSeason) {
  auto* season = dynamic_cast<SeasonController*>(TimedControllers::Current().Find(mode));
  if (!season) return;
  engine::Reply<bool> answer(this, [this, mode](bool loaded) {
    if (!loaded) Run(LoadSeasonAgain(mode));
  });
  if (NetworkChecker::HasInternetAvaiableAndUserLogin())
    season->LoadFromServer(requestWhenEndSeason, answer);
  else
    answer(false);
}

engine::Routine TimerSystem::LoadSeasonAgain(const char* mode) {
  co_await engine::Seconds(10);
  LoadSeason(mode, false);
}

}  // namespace ZD
