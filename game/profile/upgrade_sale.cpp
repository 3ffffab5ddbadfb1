/*
 * Lowers the price of an upgrade by the fraction that the current world's reductionOf answers;
 * with no function set, or a fraction not above 0, the full price stands.
 */
#include "game/profile/upgrade_sale.h"

#include "engine/core/world.h"
#include "game/profile/trade.h"

namespace ZD {

UpgradeSale& UpgradeSale::Current() { return engine::World::Current().Part<UpgradeSale>(); }

float UpgradeSale::Reduction(EUpgrade kind) { return Current().reductionOf ? Current().reductionOf(kind) : 0; }

int UpgradeSale::Price(EUpgrade kind, int fullPrice) {
  const float reduction = Reduction(kind);
  return reduction > 0 ? ReducedPrice(fullPrice, reduction) : fullPrice;
}

}  // namespace ZD
