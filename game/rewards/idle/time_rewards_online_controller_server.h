// The side job: for twelve hours after a claim, coins and blueprints pile up, whether the game runs or not. Besides, a
// video pays three hours at once.
#pragma once

#include <string>

#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"
#include "game/rewards/idle/time_rewards_offline_data.h"

namespace ZD {

class TimeRewardsOnlineControllerServer : public TimedController {
 public:
  static TimeRewardsOnlineControllerServer& Current();
  void LoadData() override;
  void SaveData() override;
  void MinusTime(float seconds) override;

  bool CanClaimRewards_Normal() const { return isInitilized && rewardsData.NextTimeClaim_Normal <= 0; }
  bool CanClaimRewards_ByAds() const { return isInitilized && rewardsData.NextTimeClaim_Ads <= 0; }
  bool CanShowNotify() const { return CanClaimRewards_Normal() || CanClaimRewards_ByAds(); }
  int GetQuantityCoinReceive() const { return rewardsData.totalCoinReceive; }
  int GetQuantityScroll(EScroll scroll) const;
  float ShareUsed() const;  // of the twelve hours
  std::string ConvertTimeReceiveRewards() const;
  std::string ConvertTimeCooldown_ClaimNormal() const;
  std::string ConvertTimeCoolDown_ClaimAds() const;

  // Each answers what to show: nothing when it wasn't open.
  PackageList ClaimRewards_Normal();
  PackageList ClaimRewards_Ads();

  engine::Event<> OnValueChangeTimer;              // each second
  engine::Event<bool> OnShowNotifyReceiveRewards;  // true when a claim has opened, false after one

 private:
  void Count(double seconds);
  PackageList Claim(const Package& rewards, void (TimeRewardsOfflineData::*close)());

  TimeRewardsOfflineData rewardsData;
  int counterSecond = 0;  // towards the next minute
  bool isInitilized = false;
};

}  // namespace ZD
