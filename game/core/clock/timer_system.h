// The one clock of the game: keeps the calendar, and each second counts down all timed features. Reached as
// TimerSystem::Instance; a feature's controller as TimedControllers::Get<WeeklyPackController>().
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/core/clock/calendar.h"
#include "game/core/sole.h"

namespace ZD {

enum class ETimeType;

class TimerSystem : public engine::Component, public Calendar {
 public:
  static inline Sole<TimerSystem> Instance;

  void Init();                               // once the tables, the profile and the language are there
  void ReloadData();                         // what goes by the device's day
  void ReloadDataServer();                   // what goes by the server's
  void LoadUTCTimeServer(engine::Date now);  // a login brought the server's time
  void ReloadTimeServer();                   // after the server's save took the place of the one here
  void SaveData();

  bool IsLoadDataTimeClientSuccess() const { return isLoadDataTimeClientSuccess; }
  int64_t TotalTimeSecond() const { return totalTimeSecond; }  // counted since the start

  // Of the seasonal event, of its exchange, and of the dice event: CLOSE when there is none.
  static ETimeType GetStateEventGenerality();
  static ETimeType GetStateExchangeRewardsEvent();
  static ETimeType GetStateEventDice();

  engine::Event<int64_t> OnChangeValueTimer;   // each second, with TotalTimeSecond
  engine::Event<float> OnChangeTimeFocusGame;  // back from the background or a sleep, with its seconds
  engine::Event<> OnLoginSuccess;              // the features that need the server's time have loaded

  // From the server; asked again until it works.
  void LoadDataSurvival() { LoadSeason("ModeSurvivalController", false); }
  void LoadDataEscort(bool requestWhenEndSeason) { LoadSeason("ModeEscortController", requestWhenEndSeason); }

  void OnCreated() override { Instance = this; }
  void OnLateFrame() override;
  void OnPause(bool paused) override;
  void OnFocus(bool focused) override;
  void OnQuit() override;

 private:
  void Tick(float time, bool isApplicationPause);
  void CountAway(float seconds);
  void LoadSeason(const char* mode, bool requestWhenEndSeason);
  engine::Routine WaitForConnectedServer();
  engine::Routine LoadSeasonAgain(const char* mode);
  engine::Routine FocusApp();

  float storedTickCount = 0;  // seconds towards the next tick
  int64_t totalTimeSecond = 0;
  engine::Date leftAt;
  bool isInBackground = false;
  bool isFocusApp = false;  // then too, and until the end of the frame in which the game is back
  bool isInittilaized = false;
  bool isLoadDataTimeClientSuccess = false;
};

}  // namespace ZD
