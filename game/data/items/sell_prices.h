// What the player gets for a piece of equipment.
#pragma once

#include "game/data/ids/equipment_ids.h"

namespace ZD::Helper {

// Blueprints; nothing for what is too rare to be sold.
constexpr int GetScrollSellEquipment(ERarity rarity) {
  switch (rarity) {
    case ERarity::Common:
      return 2;
    case ERarity::Great:
      return 6;
    case ERarity::Rare:
      return 18;
    case ERarity::Epic:
      return 54;
    default:
      return 0;
  }
}
constexpr int GetCoinSellEquipment(ERarity rarity) { return GetScrollSellEquipment(rarity) * 250; }

}  // namespace ZD::Helper
