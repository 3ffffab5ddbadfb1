// The sale that takes a fraction off the prices of upgrades, as those who ask a price see it.
#pragma once

#include <functional>

#include "engine/core/event.h"

namespace engine {
class World;
}

namespace ZD {

enum class EUpgrade { Equipment, Tank, Captain, Talent };

class UpgradeSale {
 public:
  explicit UpgradeSale(engine::World&) {}
  static UpgradeSale& Current();

  static float Reduction(EUpgrade kind);  // 0 while there is no sale of that kind
  static int Price(EUpgrade kind, int fullPrice);

  std::function<float(EUpgrade)> reductionOf;  // SaleUpgradeController answers it
  engine::Event<> OnChange;                    // it has begun or ended: whoever shows a price shows the new one
};

}  // namespace ZD
