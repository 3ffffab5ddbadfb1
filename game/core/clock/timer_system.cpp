#include "game/core/clock/timer_system.h"

#include <algorithm>
#include <cmath>

#include "engine/time/clock.h"
#include "game/core/clock/time_type.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/clock/timed_order.h"
#include "game/core/network_checker.h"
#include "game/core/notification_manager.h"
#include "game/core/server_session.h"

namespace ZD {

static const engine::Registered<TimerSystem> registered;

static constexpr const char* SEASONAL_EVENT = "EventGeneraityContext";
static constexpr float SLEEP = 60;  // seconds: so long a frame takes only when the device has slept

void TimerSystem::Init() {
  TimedControllers::Current().Make(TimedOrder::MADE_AT_START);
  ReloadData();
  Run(WaitForConnectedServer());
  isInittilaized = true;
}

void TimerSystem::ReloadData() {
  LoadDeviceDay();
  TimedControllers& controllers = TimedControllers::Current();
  for (std::string_view name : TimedOrder::LOADED_AT_START) {
    if (std::ranges::count(TimedOrder::RENEWED, name))
      controllers.Renew(name);
    else
      controllers.Load({name});
  }
}

void TimerSystem::ReloadDataServer() {
  // Another login in this run: what has been counted since the last one is kept.
  if (isLoadDataTimeClientSuccess && IsLoginServerSuccess()) SaveData();

  TimedControllers& controllers = TimedControllers::Current();
  controllers.Load(TimedOrder::LOADED_AT_LOGIN);
  isLoadDataTimeClientSuccess = true;
  controllers.Load(TimedOrder::LOADED_BEFORE_LOGIN_IS_TOLD);
  OnLoginSuccess.Raise();
  controllers.Load(TimedOrder::LOADED_AFTER_LOGIN_IS_TOLD);
}

void TimerSystem::SaveData() {
  if (!isInittilaized) return;  // the marks of the last run haven't been read yet
  SaveDays();
  if (!IsLoginServerSuccess()) return;  // the store may hold a save from the server that nobody has read yet
  TimedControllers& controllers = TimedControllers::Current();
  controllers.Save(TimedOrder::SAVED);
  if (GetStateExchangeRewardsEvent() == ETimeType::OPEN) controllers.Save({SEASONAL_EVENT});
  controllers.Save(TimedOrder::SAVED_LAST);
}

template <class Event>
static ETimeType StateOf(const char* name, ETimeType (Event::*ask)() const) {
  const auto* event = dynamic_cast<const Event*>(TimedControllers::Current().Find(name));
  return event ? (event->*ask)() : ETimeType::CLOSE;
}

ETimeType TimerSystem::GetStateEventGenerality() { return StateOf(SEASONAL_EVENT, &TimedEvent::GetState); }
ETimeType TimerSystem::GetStateExchangeRewardsEvent() {
  return StateOf(SEASONAL_EVENT, &ExchangeEvent::GetStateExchangeRewards);
}
ETimeType TimerSystem::GetStateEventDice() { return StateOf("DiceEventController", &TimedEvent::GetState); }

void TimerSystem::LoadUTCTimeServer(engine::Date now) {
  IsNewDayServer = false;
  // Another login in this run: what the ticks have counted is no time away.
  if (isLoadDataTimeClientSuccess && IsLoginServerSuccess()) SaveLoginServer();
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
  if (storedTickCount > SLEEP) return CountAway(storedTickCount);
  if (storedTickCount < 1) return;
  storedTickCount -= 1;
  Tick(1, false);
}

void TimerSystem::Tick(float time, bool isApplicationPause) {
  totalTimeSecond += static_cast<int64_t>(std::ceil(time));
  TimedControllers& controllers = TimedControllers::Current();
  controllers.MinusTime(TimedOrder::TICKED_BEFORE_SERVER_TIME, time, isApplicationPause);
  if (IsLoginServerSuccess()) AdvanceServerTime(time);
  controllers.MinusTime(TimedOrder::TICKED_BEFORE_NEXT_DAY, time, isApplicationPause);
  CheckNextDaysRuntime();
  controllers.MinusTime(TimedOrder::TICKED_LAST, time, isApplicationPause);
  OnChangeValueTimer.Raise(totalTimeSecond);
}

void TimerSystem::CountAway(float seconds) {
  storedTickCount = 0;
  Tick(seconds, true);
  OnChangeTimeFocusGame.Raise(seconds);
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
  CountAway(static_cast<float>((UTCNow() - leftAt).TotalSeconds()));
  Run(FocusApp());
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
