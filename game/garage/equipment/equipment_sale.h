// Selling a piece of equipment: for what its levels cost, and a price for its rarity.
#pragma once

#include "game/data/rewards/base_package.h"

namespace ZD {

class EquipmentResource;

namespace EquipmentSale {

int CoinsFor(const EquipmentResource& piece);
int BlueprintsFor(const EquipmentResource& piece);
PackageList PriceOf(const EquipmentResource& piece);  // those blueprints, then those coins
PackageList Sell(const EquipmentResource& piece);     // what was paid; nothing for a piece that the player hasn't

}  // namespace EquipmentSale

}  // namespace ZD
