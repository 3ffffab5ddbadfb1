// The shop's cells of cash and coins, wherever the player lacks either.
#pragma once

#include <optional>

#include "game/ui/ui_base.h"

namespace ZD {

class UIPopupMiniShop : public UIBase {
 public:
  struct Coins {
    int cash = 0, coins = 0;
  };
  // The cheapest that pay for the vehicle's next level, while they are all that it lacks and the player has the cash.
  static std::optional<Coins> ForVehicle();
};

}  // namespace ZD
