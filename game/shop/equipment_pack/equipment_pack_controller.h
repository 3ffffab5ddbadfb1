// The equipment that an offer or a prize lets the player choose from.
// TODO(shop): the pack itself: its price, its stored choice, and when it is offered.
#pragma once

#include "game/data/ids/equipment_ids.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

class EquipmentPackController {
 public:
  static PackageList GetListReward(EEquipment kind, ERarity rarity);
  static PackageList GetAllListReward(ERarity rarity);  // guns, armor, drones and chips
};

}  // namespace ZD
