// Drives the device's ad service: keeps one ad of each kind loaded, tries again ever more slowly when that fails, and
// decides whether a video has earned its reward.
#pragma once

#include <optional>

#include "engine/device/ads.h"
#include "engine/time/timer.h"
#include "game/services/ads/ads_game.h"

namespace ZD {

enum TypeAdsMax { Inter = 1, Reward = 2 };

class AdsMaxController : public IAdsGame, public engine::Referable {
 public:
  explicit AdsMaxController(int typeAdsUse) : TypeAdsUse(typeAdsUse) {}

  void InitInfo() override;
  AdStatus ShowRewardedAdsStatus(engine::Reply<> actionReward, const std::string& placement) override;
  AdStatus ShowInterAdsStatus(engine::Reply<> actionClose, const std::string& placement) override;
  bool IsReadyVideoRewards() const override { return IsReady(EAd::Rewarded); }
  bool IsReadyInterstitial() const override { return IsReady(EAd::Interstitial); }
  bool IsShowing() const override { return onScreen.has_value(); }

 private:
  using EAd = engine::EAd;
  struct OnScreen {
    engine::Reply<> action;
    bool isFinished = false;  // closing it now runs the action
  };

  engine::Routine RetryInit();
  void OnInitialized();
  bool Uses(EAd kind) const { return TypeAdsUse & (kind == EAd::Rewarded ? Reward : Inter); }
  bool IsReady(EAd kind) const;
  void Load(EAd kind);
  AdStatus Show(EAd kind, engine::Reply<> action, const std::string& placement);
  int& RetryAttempt(EAd kind) { return kind == EAd::Rewarded ? rewardedRetryAttempt : interstitialRetryAttempt; }

  void OnLoaded(EAd kind) { RetryAttempt(kind) = 0; }
  void OnLoadFailed(EAd kind);
  void OnDisplayed(EAd kind);
  void OnFailedToDisplay(EAd kind);
  void OnClicked(EAd kind);
  void OnReceivedReward();
  void OnHidden(EAd kind);
  void OnRevenuePaid(const engine::AdRevenue& impression);

  const int TypeAdsUse;
  bool isInitSuccess = false;
  int interstitialRetryAttempt = 0, rewardedRetryAttempt = 0;  // loads that failed in a row
  std::optional<OnScreen> onScreen;
  engine::Timer finishAds;
};

}  // namespace ZD
