// What equipment chests give: first a kind and a rarity, then the piece of that kind, the likelier the less the player
// has of it.
#pragma once

#include <memory>

#include "game/data/ids/equipment_ids.h"

namespace ZD {

class EquipmentResource;

namespace Helper {

struct ChestRoll {
  EEquipment kind = EEquipment::Armor;
  ERarity rarity = ERarity::Common;
};
ChestRoll RandomSilverChest();
ChestRoll RandomGoldenChest();

// A new piece that isn't in the inventory yet; none when the tables have none of the kind.
std::shared_ptr<EquipmentResource> GetEquipment_OpenChest(EEquipment equipmentType, ERarity rarity);

}  // namespace Helper

}  // namespace ZD
