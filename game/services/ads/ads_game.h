// What the game needs of an ad network.
#pragma once

#include <string>

#include "engine/core/answer.h"

namespace ZD {

// Lets a caller start an ad and learn at once whether it went up, while the reply it hands over
// runs later, if at all.
enum class AdStatus { NoInternet, ShowVideoReward, ShowInterstitial, NoVideo };

class IAdsGame {
 public:
  // Virtual because AdsManager owns its network through a pointer to this interface and destroys
  // it that way.
  virtual ~IAdsGame() = default;

  virtual void InitInfo() = 0;
  virtual AdStatus ShowRewardedAdsStatus(engine::Reply<> actionReward, const std::string& placement) = 0;
  virtual AdStatus ShowInterAdsStatus(engine::Reply<> actionClose, const std::string& placement) = 0;
  virtual bool IsReadyVideoRewards() const = 0;
  virtual bool IsReadyInterstitial() const = 0;
  virtual bool IsShowing() const = 0;
};

}  // namespace ZD
