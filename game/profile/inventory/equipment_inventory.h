// The equipment that the player owns.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/data/ids/equipment_ids.h"
#include "game/profile/user_resources.h"

namespace ZD {

namespace Data {
class BaseEquipment;
}

class EquipmentResource : public UserResources {
 public:
  std::string Id;  // of this piece alone
  std::string BaseId;
  int Level = 1;
  ERarity Rarity = ERarity::Common;
  bool IsNewEquipment = true;
  bool IsWearing = false;

  EquipmentResource() : UserResources(1) {}
  // A new piece, which isn't in the inventory yet.
  static std::shared_ptr<EquipmentResource> GetEquipment(const std::string& baseId, ERarity rarity, int level = 1);

  const Data::BaseEquipment* GetBase() const;
  EEquipment Type() const;
  std::string Name() const;
  std::string Desc() const;
  int MaxLevel() const;
  bool IsMaxLevel() const { return Level == MaxLevel(); }
  bool IsMaxRarity() const;
  float GetStats() const;

  void UpgradeLevel(int level);
  void UpgradeRariry(ERarity rarity);
  engine::Event<EquipmentResource*> EventEquipmentUpgradeLevel, EventEquipmentUpgradeRarity;
};

class EquipmentInventory {
 public:
  using Item = std::shared_ptr<EquipmentResource>;
  using Items = std::vector<Item>;

  void Load();
  void Save() const;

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
  using Rows = std::vector<std::vector<std::string>>;
  Items items;
  std::vector<Rows> unknown;  // stored pieces that this version lacks, to be written back
};

}  // namespace ZD
