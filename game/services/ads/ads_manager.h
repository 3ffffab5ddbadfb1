// Shows video ads, whichever network serves them. The placement names who asks:
//   AdsManager::ShowVideo([] { GiveGas(); }, "video_shop_gas");
// The reward comes seconds later, when the ad closes. A reply that names a window as its asker is dropped with that
// window, so what gives the reward should not.
#pragma once

#include <memory>
#include <string>

#include "engine/core/answer.h"
#include "engine/time/routine.h"
#include "game/services/ads/ads_game.h"

namespace ZD {

class AdsManager : public engine::Referable {
 public:
  explicit AdsManager(engine::World& world);
  static AdsManager& Current();
  void Start();  // asks for consent, then waits for a network

  // Each video that pays counts for the VIP programme. The first one tells nobody when there is none to show.
  static void ShowVideo(engine::Reply<> onRewarded, const std::string& placement);
  static void ShowVideoOrTell(engine::Reply<> onRewarded, const std::string& placement);  // a toast says why not
  static AdStatus ShowRewardedAdsStatus(engine::Reply<> actionReward, const std::string& placement);
  // Spares new players. The reply runs only when an ad was shown.
  static void ShowInter(engine::Reply<> onClosed, const std::string& placement);

  static bool IsShowingAds();
  static bool IsReadyVideoRewards();
  static std::string GetAdvertiserId();  // empty when there is none

 private:
  engine::Routine InitGame();

  std::unique_ptr<IAdsGame> adsGame;
};

}  // namespace ZD
