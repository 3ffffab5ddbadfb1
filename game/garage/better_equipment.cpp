/*
 * Finds spare equipment worth wearing by running IsBetterThanWorn over the inventory and comparing
 * pieces of one type by Strength.
 */
#include "game/garage/better_equipment.h"

#include <algorithm>

#include "game/data/tables/equipment.h"
#include "game/profile/player.h"

namespace ZD {

// Guns trade damage for speed: of them counts what the vehicle would deal in a second.
static float Strength(const EquipmentResource& item) {
  const Data::BaseWeapon* gun = Tables::Weapon->Find(item.BaseId);
  if (!gun) return item.GetStats();
  const auto worn = Player::Instance->GetEquipmentWearing(0);
  // Without the worn piece's share both guns start from the same base: 100 in all with 30 worn
  // leaves 70, so a gun of 40 at speed 2 counts 220.
  const float ownAttack = Player::Instance->TotalAtk - (worn ? worn->GetStats() : 0);
  return (ownAttack + item.GetStats()) * gun->AttackSpeed;
}

bool IsBetterThanWorn(const EquipmentResource& item) {
  const Player& player = *Player::Instance;
  if (item.IsWearing) return false;
  if (player.CanEquip(item)) return true;
  for (int slot = 0; slot < Player::SLOTS; ++slot) {
    const auto worn = player.GetEquipmentWearing(slot);
    // An equally strong piece is not better, so two alike never replace each other.
    if (worn && worn->Type() == item.Type() && Strength(*worn) < Strength(item)) return true;
  }
  return false;
}

bool HasBetterEquipment() {
  return std::ranges::any_of(Player::Instance->equipmentInventory.GetListEquipments(),
                             [](const auto& item) { return IsBetterThanWorn(*item); });
}

}  // namespace ZD
