// Which group of the test of ads for new players this one is in. Screens offer fewer videos to one of the groups.
#pragma once

#include "game/core/clock/timed_controller.h"

namespace ZD {

class ABTestAdsController : public TimedController {
 public:
  static ABTestAdsController& Current();  // the clock makes it anew whenever the profile loads: don't keep it
  void LoadData() override;

  bool IsUserNewActive = false;     // in the group with fewer ads
  int TypeUser = 0;                 // 0 is not in the test, 1 sees all ads, 2 fewer
  bool UserInTierAdsInter = false;  // sees an ad after battles of the campaign
};

}  // namespace ZD
