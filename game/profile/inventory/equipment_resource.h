// One piece of equipment.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "game/data/ids/equipment_ids.h"
#include "game/profile/user_resources.h"

namespace ZD {

struct BaseAttribute;
namespace Data {
class BaseEquipment;
}

// What levels cost: coins, and blueprints of the piece's kind.
struct LevelCost {
  int gold = 0, scroll = 0;
};

class EquipmentResource : public UserResources, public std::enable_shared_from_this<EquipmentResource> {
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
  static std::shared_ptr<EquipmentResource> GetEquipment(const std::string& baseId, bool isRandomRarity = false);

  const Data::BaseEquipment* GetBase() const;  // none when the tables lack it
  EEquipment Type() const;                     // throws then
  EScroll Scroll() const { return static_cast<EScroll>(Type()); }
  std::string Name() const;
  std::string Desc() const;
  std::shared_ptr<BasePackage> AsReward() const override;

  int MaxLevel() const;
  bool IsMaxLevel() const { return Level == MaxLevel(); }
  bool IsMaxRarity() const;
  bool CanBeSold() const { return Rarity <= ERarity::Epic; }
  // Whatever a sale takes off; none at the highest. With `ahead`, of the level so many later.
  std::optional<LevelCost> FullCostOfNextLevel(int ahead = 0) const;
  LevelCost SpentOnLevels() const;  // at the full prices: selling and merging give it back

  float GetStats() const;
  bool Shoots() const;  // a gun or a drone: its attack alone says little, as each fires in its own way
  // To compare pieces of one kind: the main stat, or how much that of a gun or drone has grown.
  float Strength() const { return StrengthAt(Level); }
  float StrengthAt(int level) const;  // or at its highest
  BaseAttribute GetAttribute() const;
  std::string Prefix_MainStats() const;              // "Damage" or "HP", in the player's language
  std::vector<std::string> GetDataSubStats() const;  // that its rarity has unlocked, as brace texts

  void Equip();
  void UnEquip();
  bool CanEquip() const;   // without taking another off
  void Remove() override;  // out of its slot and the inventory
  // Whoever calls these has taken the price, and saves.
  void UpgradeLevel(int level);
  void UpgradeRariry(ERarity rarity);

  engine::Event<EquipmentResource*, bool> EventEquip;  // true when it was put on
  engine::Event<EquipmentResource*> EventEquipmentUpgradeLevel, EventEquipmentUpgradeRarity, EventRemoveEquipmet;
};

}  // namespace ZD
