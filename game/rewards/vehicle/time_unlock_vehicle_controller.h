// One vehicle is had for videos: so many in all, a few on each of the server's days, with a wait between two.
#pragma once

#include <optional>
#include <string>

#include "engine/core/bus.h"
#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/ids/vehicle_ids.h"

namespace ZD {

namespace Messages {
// Each second in which its wait is over.
inline constexpr engine::Message<EVehicleId> EVENT_UNLOCK_EVEHICLE_BY_ADS{"EVENT_UNLOCK_EVEHICLE_BY_ADS"};
}  // namespace Messages

struct InfoUnlockVehicleAds {
  int openAdsToday = 0, totalAdsOpen = 0;
  double timestampNextDays = 0;                // earlier versions' seconds until the next video
  int64_t NextDays = 0, NextTimeClaimAds = 0;  // when the day ends, and the wait, in seconds since 1970
  void Fields(engine::FieldList& f);
};

class TimeUnlockVehicleController : public TimedController {
 public:
  static constexpr EVehicleId VEHICLE = EVehicleId::DESERT_PATROL_VEHICLE;
  static constexpr const char* PLACEMENT = "video_unlock_Desert_Patrol";

  static TimeUnlockVehicleController& Current();
  void LoadData() override;
  void SaveData() override;
  void MinusTime(float seconds) override;

  bool IsCounting() const;       // the player has logged in, and hasn't the vehicle
  bool IsWatingOpenAds() const;  // the wait is over
  bool IsMaxOpenAdsToDays() const { return GetAdsToday() <= 0; }
  bool CanWatch() const { return IsWatingOpenAds() && !IsMaxOpenAdsToDays(); }
  bool CanUnlockVehicle() const { return GetTotalAdsUnlock() >= GetMaximumVideoUnlock(); }
  static int GetMaximumVideoUnlock();
  int GetTotalAdsUnlock() const { return info ? info->totalAdsOpen : 0; }
  int GetAdsToday() const;          // that are left
  std::string GetCoolDown() const;  // until the next one, also when that is tomorrow's

  bool OpenAds();  // counts a video that was watched; true when that was the last one needed
  engine::Event<> OnOpenAds;

 private:
  void ResetTime();

  std::optional<InfoUnlockVehicleAds> info;
};

}  // namespace ZD
