// Ten gifts for ten days played in the season, and twenty more on a track that is bought once for it.
#pragma once

#include <cstdint>
#include <vector>

#include "game/data/rewards/base_package.h"

namespace ZD {

struct RewardsLoginEvent;

struct LoginInfo {
  int Day = 1;
  int64_t NextDays = 0;  // once that has passed, another day counts

  bool CalculateDay();  // true when it has counted one
  void Fields(engine::FieldList& f);
};

struct InfoRewardLoginEvent {
  static constexpr int DAYS = 10;

  bool canReceiveIAP = false;
  std::vector<bool> claimRewardsNormal = std::vector<bool>(DAYS), claimRewardsIAP = std::vector<bool>(DAYS);
  void Fields(engine::FieldList& f);
};

// Days count from 1.
class LoginTrack {
 public:
  void Load();
  void Save() const;
  void ResetNewSeason();
  void CountDay();

  int GetDailyLogin() const { return loginInfo.Day; }
  bool IsClaimedNormal(int day) const { return infoRewards.claimRewardsNormal.at(day - 1); }
  bool IsClaimedIAP(int day) const { return infoRewards.claimRewardsIAP.at(day - 1); }
  bool CanClaimRewardsNormal(int day) const { return HasCome(day) && !IsClaimedNormal(day); }
  bool CanClaimRewardsIAP(int day) const { return CanReceiveSuperPack() && HasCome(day) && !IsClaimedIAP(day); }
  bool CanClaimAny() const;

  // Each answers what it has given.
  PackageList ClaimRewardsNormal(const RewardsLoginEvent& day);
  PackageList ClaimRewardsIAP(const RewardsLoginEvent& day);

  bool CanReceiveSuperPack() const { return infoRewards.canReceiveIAP; }
  void BuyRewardsIAP();

 private:
  bool HasCome(int day) const { return isLoaded && loginInfo.Day >= day; }

  bool isLoaded = false;
  LoginInfo loginInfo;
  InfoRewardLoginEvent infoRewards;
};

}  // namespace ZD
