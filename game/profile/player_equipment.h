// What the player wears and drives, and the attack and hit points that come of it.
#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/event.h"
#include "game/profile/inventory/equipment_inventory.h"
#include "game/profile/inventory/tank_inventory.h"
#include "game/profile/player_totals.h"

namespace ZD {

namespace Data {
struct BaseWeapon;
}

class PlayerEquipment {
 public:
  using Equipment = std::shared_ptr<EquipmentResource>;
  // Gun, armor, two chips, two drones, captain, engine, battery.
  static constexpr int SLOTS = 9;

  EquipmentInventory equipmentInventory;
  TankInventory tankInventory;

  float TotalAtk = 0, TotalHp = 0;
  engine::Event<> OnChangeTotalStats;
  void UpdateTotalPlayerStat();

  // Worn equipment. Changes are told on the bus: "EVENT_SELECT_GUN_MAIN", "EVENT_SELECT_DRONE".
  void EquipEquipment(const Equipment& item);  // where it fits, in place of what is there
  void EquipEquipment(int indexSlot, const Equipment& item);
  void UnEquip(const std::string& id);
  bool CanEquipEquipment(int indexSlot) const { return wearing.at(indexSlot).empty(); }
  bool CanEquip(const EquipmentResource& item) const;            // without taking another off
  Equipment WornInPlaceOf(const EquipmentResource& item) const;  // the one that it would best replace, if any
  Equipment GetEquipmentWearing(int indexSlot) const;            // none in an empty slot
  std::vector<Equipment> GetListEquipmentWearing() const;        // the same of all slots
  int GetIndexEquipWearing(const std::string& id) const;         // -1 when it isn't worn
  int TotalEquipmentWearing() const;
  bool HasEquipmentWearing() const { return TotalEquipmentWearing() > 0; }
  const Data::BaseWeapon* GetBaseCurrentWeapon() const;  // none when the player wears none

  void ReceiveEquipment(const Equipment& item);
  void RemoveEquipment(const std::string& id);
  bool CanEquipmentUpgradeRarity(const EquipmentResource& item) const;
  bool HasSpares(const EquipmentResource& item) const;  // the same, and nothing that is worn goes for it
  std::optional<LevelCost> CostOfNextLevel(const EquipmentResource& item, int ahead = 0) const;  // today's; or none
  bool EquipmentCanUpgradeLevel(const EquipmentResource& item) const;  // the player has its full price
  bool UpgradeLevelEquipment(EquipmentResource& item);                 // pays today's, if they can

  // Vehicles
  bool HasTank(EVehicleId id) const { return tankInventory.HasTank(id); }
  void AddTank(EVehicleId id);
  void SelectTank(EVehicleId id);
  std::shared_ptr<TankInfo> GetCurrentTank() const;
  bool UpdateLevel_Tank(EVehicleId id, int level);  // false when there is no such level

 protected:
  ~PlayerEquipment() = default;
  void LoadEquipment();
  void SaveEquipment() const;

 private:
  void PutOnWhatWasWorn();
  void SaveInfoToShowForOtherUser() const;

  std::array<std::string, SLOTS> wearing;  // ids, empty for an empty slot
  std::string currentTank;                 // the record's id
};

}  // namespace ZD
