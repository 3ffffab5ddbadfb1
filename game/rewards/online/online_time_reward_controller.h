// The tea breaks: six rewards on each of the server's days, one after the other, for minutes spent with the game in
// front. The last two have an extra for a video, which keeps until the day ends.
#pragma once

#include <string>

#include "engine/core/event.h"
#include "engine/time/date.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/rewards/base_package.h"
#include "game/rewards/flags.h"

namespace ZD {

struct OnlineRewardConfig;

class OnlineTimeRewardController : public TimedController {
 public:
  static constexpr int REWARDS = 6, FIRST_WITH_ADS = 4;

  struct OnlineRewardInfo {
    int64_t nextTime = 0;         // when the next day begins, in seconds since 1970
    engine::TimeSpan reviceTime;  // still to wait for the current reward
    int currentRewardindex = 0;
    Flags rewardClaimed{REWARDS}, adsWatched{REWARDS};
    void Fields(engine::FieldList& f);
  };

  static OnlineTimeRewardController& Current();
  void LoadData() override;
  void SaveData() override;
  void MinusTime(float seconds) override;
  void MinusTimeOnline(float seconds) override;
  void ResetDaily();

  static const OnlineRewardConfig& Config(int id);
  static const char* PlacementOf(int id);  // of its video
  bool IsLoaded() const { return isLoaded; }
  int GetCurrentId() const { return onlineRewardInfo.currentRewardindex; }
  bool IsReady(int id) const { return rewardToClaim && id == GetCurrentId(); }
  bool IsClaimed(int id) const { return onlineRewardInfo.rewardClaimed[id]; }
  bool CanWatchAds(int id) const { return id >= FIRST_WITH_ADS && id < REWARDS && !onlineRewardInfo.adsWatched[id]; }
  bool IsAdsDue(int id) const { return CanWatchAds(id) && (id < GetCurrentId() || IsReady(id)); }
  int MinAdsAvailId() const;  // 0 when no video is left
  bool MainUINoti() const { return rewardToClaim || IsAdsDue(MinAdsAvailId()); }
  std::string ConvertCooldown() const;
  std::string ConvertDailyCoolDown() const;

  // Each answers what to show: nothing when it wasn't due. After a video, the normal part comes too if it still waits.
  PackageList Claim(int id);
  PackageList ClaimAds(int id);

  engine::Event<> OnValueChangeTimer;  // each second
  engine::Event<bool> OnChangeNotify;  // whether the current reward is ready: when it gets so, and when another begins
  engine::Event<> OnResetTime;

 private:
  void SetReviced(int id);
  void SetRevicedAds(int id);
  void BeginWait();

  OnlineRewardInfo onlineRewardInfo;
  bool rewardToClaim = false, isLoaded = false;
};

}  // namespace ZD
