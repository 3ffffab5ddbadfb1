#include "game/garage/equipment/equipment_collection_point.h"

#include <algorithm>

#include "game/profile/player.h"

namespace ZD {

// For each level, by rarity. What is rarer than legendary counts as that.
static constexpr int POINTS[] = {1, 3, 9, 27, 87, 243};

int EquipmentCollectionPoint::GetTotalPoint() {
  int total = 0;
  for (const auto& piece : Player::Instance->equipmentInventory.GetListEquipments())
    total += POINTS[static_cast<int>(std::min(piece->Rarity, ERarity::Legendary))] * piece->Level;
  return total;
}

}  // namespace ZD
