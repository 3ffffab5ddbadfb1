// The equipment that the player owns.
#pragma once

#include <array>
#include <functional>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "game/profile/inventory/equipment_resource.h"
#include "game/profile/inventory/stored_rows.h"

namespace ZD {

class EquipmentInventory {
 public:
  using Item = std::shared_ptr<EquipmentResource>;
  using Items = std::vector<Item>;

  EquipmentInventory();
  void Load();
  void Save() const;
  void SaveOnceAfter(const std::function<void()>& changes);  // however often they save

  void AddEquip(const Item& item);
  void RemoveEquip(const std::string& id);
  Item GetEquipment(const std::string& id) const;  // none for an unknown id
  const Items& GetListEquipments() const { return items; }
  int TotalSameEquipment(const EquipmentResource& item) const;  // of its kind and rarity, itself included
  bool CanUpgradeRarityEquipment() const;                       // some piece is there three times

  // Slot by slot, the rarest first. With a rarity only what lies below it.
  Items SortFollowSlot() const;
  Items SortFollowSlot_MaxRarity(ERarity maxRarity) const;
  Items SortFollowRarity() const;
  void SetUnnewAll();

 private:
  // The store keeps engines and batteries apart, and of the others those of the higher rarities.
  enum EList { OLD, RARE, ENGINES, LISTS };
  static Item ItemOf(const Row& row, EList list);

  Items items;  // as they came
  std::unordered_map<std::string, Item> byId;
  std::unordered_map<std::string, Items> byBaseId;
  std::array<StoredRows, LISTS> stored;
  bool isSaveHeld = false;
};

}  // namespace ZD
