// All that can be had for videos, in the order shown. An offer whose feature isn't built is absent.
#pragma once

#include <vector>

#include "game/core/clock/timed_controller.h"
#include "game/services/offers/ads_rw_item.h"

namespace ZD {

class AdsRewardManager : public TimedController {
 public:
  AdsRewardManager();
  static AdsRewardManager& Current();

  const std::vector<std::unique_ptr<AdsRwItem>>& Offers() const { return offers; }
  int Count() const;  // how many can be taken now

 private:
  std::vector<std::unique_ptr<AdsRwItem>> offers;
};

}  // namespace ZD
