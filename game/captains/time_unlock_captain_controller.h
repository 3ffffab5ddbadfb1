// One captain joins for rewarded videos: so many in all, a few on each of the server's days, with a wait between two.
#pragma once

#include <cstdint>
#include <string>

#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/ids/captain_ids.h"

namespace engine {
class FieldList;
}

namespace ZD {

struct InfoUnlockCaptainAds {
  int openAdsToday = 0, totalAdsOpen = 0;
  int64_t NextDays = 0, NextTimeClaimAds = 0;  // unix seconds: when the day ends, and the wait
  void Fields(engine::FieldList& f);
};

// A captain whose condition isn't "Ads" takes no videos.
class TimeUnlockCaptainController : public TimedController {
 public:
  static constexpr ECaptain CAPTAIN = ECaptain::Kofa_Renbri;
  static TimeUnlockCaptainController& Current();

  void LoadData() override;
  void SaveData() override;
  void MinusTime(float seconds) override;

  void OpenAds();       // counts a video that was watched
  bool CheckCaptain();  // lets the captain join when they are enough; true when that has happened now

  bool IsWatingOpenAds() const;
  bool IsMaxOpenAdsToDays() const;
  bool CanWatch() const { return isInitilazied && !IsWatingOpenAds() && GetAdsToday() > 0; }
  bool CanUnlockCaptain() const;
  int GetMaximumVideoUnlock() const;
  int GetTotalAdsUnlock() const { return info.totalAdsOpen; }
  int GetAdsToday() const { return GetMaxAdsDaily() - info.openAdsToday; }  // that are left
  int GetMaxAdsDaily() const;
  std::string GetCoolDown() const;
  std::string GetNextDay() const;

  engine::Event<> ActionResetDay;
  engine::Event<ECaptain> ActionOpenAdsSuccess;

 private:
  void ResetTime();

  InfoUnlockCaptainAds info;
  bool isInitilazied = false;
};

}  // namespace ZD
