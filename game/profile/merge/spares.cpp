/*
 * Counts owned pieces like the given one and asks for two, as the piece itself is the third.
 */
#include "game/profile/merge/spares.h"

#include <algorithm>

#include "game/profile/player.h"

namespace ZD {

bool HasSpares(const EquipmentResource& top) {
  const auto isSpare = [&](const std::shared_ptr<EquipmentResource>& item) {
    // The piece is left out by its address, so pass the object itself, not a copy.
    return item.get() != &top && !item->IsWearing && item->BaseId == top.BaseId && item->Rarity == top.Rarity;
  };
  return !top.IsMaxRarity() &&
         std::ranges::count_if(Player::Instance->equipmentInventory.GetListEquipments(), isSpare) >= 2;
}

}  // namespace ZD
