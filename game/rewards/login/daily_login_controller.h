// Counts the server's days on which the player comes, and begins each of them: for the gifts of a newcomer's first
// week, for the calendar of 15 days that follows it, and for the features that have no day of their own. However long
// somebody stays away, they return to the next day. Days count from 1.
#pragma once

#include <string>

#include "engine/core/event.h"
#include "engine/time/date.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/offer_states.h"
#include "game/data/rewards/base_package.h"
#include "game/rewards/flags.h"

namespace ZD {

class Package;

struct DailyLoginDataNew {
  int64_t NextTimeLogin = 0;       // when the next day begins, in seconds since 1970
  int TotalDayReceiveRewards = 1;  // days of the calendar that are open; 0 from its last claim until the next day
  Flags DayClaimRewards{15};
  int RealityDayLogin = 1;  // days on which the player has come
  void Fields(engine::FieldList& f);
};

struct RewardsLogin_7_Days {
  static constexpr int DAYS = 7;

  bool isActiveRewards = false;
  int TotalDayReceiveRewards = 0;  // gifts claimed
  Flags DayClaimRewards{DAYS};
  bool isFirstInit = false;
  int64_t NextDays = 0;  // when the day after the latest claim begins
  int64_t endFinishEventRewards = 0;
  void Fields(engine::FieldList& f);
};

class DailyLoginController : public TimedController {
 public:
  static DailyLoginController& Current();
  void LoadData() override;
  void MinusTime(float seconds) override;

  bool IsLoaded() const { return isLoaded; }
  int RealityDayLogin() const { return dailyLoginData.RealityDayLogin; }
  bool CanReceiveDailyLogin() const;        // a gift of either kind waits
  std::string ConvertTimeCoolDown() const;  // until the next day

  // The calendar. A claim checks, marks and gives in one step, and answers what to show: nothing when there was none.
  EClaimState GetStateDays(int day) const;
  int CountDaysAvailable() const;
  int GetMiniumDayAvaiable() const;  // the last open day when none waits
  static const Package& GetPackage(int day);
  PackageList ClaimGiftDailyLogin(int day, bool isDoubled = false);

  // The first week.
  void LoadDataRewards_7_Days();
  bool CanClaimRewardsLogin(int day) const;
  bool CanOpenPopupRewardToDay() const;  // some day's gift can be claimed
  bool IsClaimRewards(int day) const;
  bool IsEndExpired() const;
  engine::TimeSpan CooldownEndRewards_7_Days() const;
  bool IsEndClaimRewards_7_Days() const;  // the calendar has taken its place
  PackageList ClaimRewardsLogin_7_Days(int day);

  engine::Event<bool> NotifyUpdateNewDays;  // with CanReceiveDailyLogin: after a load, a new day or a calendar claim
  engine::Event<> OnChangeValuetimer;       // each second

 private:
  void OnServerMidnight();
  void UpdateTime();
  void SaveRewardsLogin_7_Days() const;

  // Both are saved as they change.
  DailyLoginDataNew dailyLoginData;
  RewardsLogin_7_Days rewards7_Days;
  bool isLoaded = false;
};

}  // namespace ZD
