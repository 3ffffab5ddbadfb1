// The VIP programme: points from purchases, videos and logins make a level, and a level has benefits and rewards. All
// of its state lives in the store.
#pragma once

#include <string>

#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/offer_states.h"
#include "game/data/rewards/base_package.h"
#include "game/shop/vip/vip_benefit.h"

namespace ZD {

class Trade;

class VipController : public TimedController, public VipBenefits {
 public:
  static VipController& Current();
  void LoadData() override;
  bool IsLoadedData() const { return isLoadedData; }  // from the first login on

  void SetPointBonus(int pointBonus, PlacementLog placement);
  engine::Event<> ActionChangeVipPoint, ActionChangeVipLevel;

  static int GetVipAds();  // videos watched today
  void SetVipAds(int bonus, const std::string& placement);
  static int GetVipLogin();  // days

  // For the login calendar: the first two on a new day, else the third.
  void ResetDaiLy();
  void SetVipLogin(int bonus);
  void SetFirstLogin();

  // A claim checks, marks and gives in one step. It answers what to show: nothing when it wasn't available.
  static EClaimState FirstRewardState(int vip);
  static EClaimState DailyRewardState();  // of the player's level
  static EClaimState VipAdsState(int index);
  static EClaimState VipLoginState(int index);
  PackageList ClaimFirstReward(int vip);
  PackageList ClaimDailyReward();
  PackageList ClaimVipAds(int index);
  PackageList ClaimVipLogin(int index);

  void CheckActiveNoti();
  engine::Event<bool> ActionActiveNoti;  // whether the VIP button has its badge

  // The popup of a new level doesn't open over the rewards that brought it, but when they close.
  bool IsAllowShowPoupLevelUpVip = true;
  bool IsCanShowPoupLevelUpVip = false;  // one waits; it clears this when it opens
  void OnRewardPopupClosed();

 private:
  void InitFirstVip();
  bool HasSomethingToClaim() const;
  PackageList Give(Trade& trade);

  bool isLoadedData = false;
  bool isNewUserVipAds = false;  // videos for a revival don't count
};

}  // namespace ZD
