// The sale that takes a fraction off the prices of upgrades, as those who ask a price see it.
#pragma once

#include <functional>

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
};

}  // namespace ZD
