// What a battle of the campaign pays at its end: all that the vehicle has collected, and experience for a win.
#pragma once

#include "game/data/rewards/base_package.h"

namespace ZD {

struct CampaignPayout {
  PackageList rewards;  // the experience first
  int newLevels = 0;    // that the player has gained by it

  // Gives and saves it. After a win the player stands before the next level.
  static CampaignPayout Receive(bool isWin);
};

}  // namespace ZD
