#include "game/profile/player_equipment.h"

#include <algorithm>
#include <cmath>

#include "engine/store/record.h"
#include "game/core/utils/brace_text.h"
#include "game/data/data_system.h"
#include "game/data/tables/equipment.h"
#include "game/data/tables/level_tables.h"
#include "game/data/tables/vehicles.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"

namespace ZD {

namespace {

constexpr const char* CURRENT_TANK = "PREF_USERINFO_CURRENT_TANK";
// The newest first: older ones are read, never written.
constexpr const char* WEARING[] = {"EQUIPMENT_WEARING_NEW_2023", "EQUIPMENT_WEARING",
                                   "PREF_USER_INFO_EQUIPMENT_WEARING"};

struct Slots {
  int first, count;
};
Slots SlotsOf(EEquipment type) {
  static constexpr Slots SLOTS[] = {{0, 1}, {1, 1}, {2, 2}, {4, 2}, {6, 1}, {7, 1}, {8, 1}};
  return SLOTS[static_cast<int>(type)];
}
bool IsDrone(int slot) { return slot == 4 || slot == 5; }

void TellChange(int slot) {
  if (slot == 0) Messages::EVENT_SELECT_GUN_MAIN.Send();
  if (IsDrone(slot)) Messages::EVENT_SELECT_DRONE.Send();
}

// Substats that raise attack or hit points at all times count outside of battles too. Those for all vehicles begin with
// the prefix.
void AddSubstat(PlayerTotals& totals, const std::string& substat, const std::string& prefix = "") {
  if (substat.empty() || substat == "None") return;
  const Helper::SubStats stats = Helper::GetSubStats(substat);
  const std::string* type = stats.Find("Type");
  const bool isAtk = type && *type == prefix + "INCREASE_ATK", isHp = type && *type == prefix + "INCREASE_MAX_HP";
  if (!isAtk && !isHp) return;
  if (const std::string* value = stats.Find("Value")) (isAtk ? totals.atk : totals.hp) += Helper::ParseFloat(*value);
  if (const std::string* percent = stats.Find("Percent"))
    (isAtk ? totals.atkPercent : totals.hpPercent) += Helper::ParseFloat(*percent) / 100;
}

std::vector<void (*)(PlayerTotals&)>& TotalsParts() {
  static std::vector<void (*)(PlayerTotals&)> parts;
  return parts;
}

}  // namespace

TotalsPart::TotalsPart(void (*add)(PlayerTotals& totals)) { TotalsParts().push_back(add); }

void PlayerEquipment::UpdateTotalPlayerStat() {
  PlayerTotals totals;
  for (int slot = 0; slot < SLOTS; ++slot) {
    const Equipment item = GetEquipmentWearing(slot);
    if (!item || !item->GetBase()) continue;
    for (const std::string& substat : item->GetBase()->GetDataSubStats(item->Rarity)) AddSubstat(totals, substat);
    if (IsDrone(slot)) continue;  // drones fight for themselves
    const BaseAttribute main = item->GetBase()->GetAttribute(item->Level, item->Rarity);
    (main.type == EAttribute::Hp ? totals.hp : totals.atk) += main.value;
  }
  if (const std::shared_ptr<TankInfo> tank = GetCurrentTank()) {
    totals.atk += tank->GetAtk();
    totals.hp += tank->GetHp();
    for (const std::string& substat : tank->GetSubstatsTank_Attribute()) AddSubstat(totals, substat);
  }
  for (const std::shared_ptr<TankInfo>& tank : tankInventory.GetListTankInfo())
    for (const std::string& substat : tank->GetSubstatsTank_AllHero()) AddSubstat(totals, substat, "ALLHERO_");
  for (const std::string& substat : tankInventory.GetSkinSubstats()) AddSubstat(totals, substat);
  for (auto add : TotalsParts()) add(totals);
  TotalAtk = totals.atk * (1 + totals.atkPercent);
  TotalHp = totals.hp * (1 + totals.hpPercent);
  OnChangeTotalStats.Raise();
  SaveWearing();
}

void PlayerEquipment::EquipEquipment(const Equipment& item) {
  const Slots slots = SlotsOf(item->Type());
  int slot = slots.first;
  for (int i = slots.count; i-- > 0;)
    if (wearing[slots.first + i].empty()) slot = slots.first + i;
  EquipEquipment(slot, item);
}
void PlayerEquipment::EquipEquipment(int indexSlot, const Equipment& item) {
  const int before = GetIndexEquipWearing(item->Id);
  if (before >= 0) wearing[before].clear();
  if (Equipment worn = GetEquipmentWearing(indexSlot)) worn->IsWearing = false;
  wearing.at(indexSlot) = item->Id;
  item->IsWearing = true;
  UpdateTotalPlayerStat();
  TellChange(indexSlot);
}
void PlayerEquipment::UnEquip(const std::string& id) {
  const int slot = GetIndexEquipWearing(id);
  if (slot < 0) return;
  if (Equipment worn = GetEquipmentWearing(slot)) worn->IsWearing = false;
  wearing[slot].clear();
  UpdateTotalPlayerStat();
  TellChange(slot);
}
bool PlayerEquipment::CanEquip(const EquipmentResource& item) const {
  const Slots slots = SlotsOf(item.Type());
  return !item.IsWearing && std::any_of(wearing.begin() + slots.first, wearing.begin() + slots.first + slots.count,
                                        [](const std::string& id) { return id.empty(); });
}
PlayerEquipment::Equipment PlayerEquipment::GetEquipmentWearing(int indexSlot) const {
  const std::string& id = wearing.at(indexSlot);
  return id.empty() ? nullptr : equipmentInventory.GetEquipment(id);
}
int PlayerEquipment::GetIndexEquipWearing(const std::string& id) const {
  auto found = std::ranges::find(wearing, id);
  return id.empty() || found == wearing.end() ? -1 : static_cast<int>(found - wearing.begin());
}
int PlayerEquipment::TotalEquipmentWearing() const {
  return SLOTS - static_cast<int>(std::ranges::count(wearing, std::string()));
}
const Data::BaseWeapon* PlayerEquipment::GetBaseCurrentWeapon() const {
  const Equipment gun = GetEquipmentWearing(0);
  return gun ? Tables::Weapon->Find(gun->BaseId) : nullptr;
}

void PlayerEquipment::ReceiveEquipment(const Equipment& item) {
  equipmentInventory.AddEquip(item);
  equipmentInventory.Save();
  Messages::Add_Equipment.Send();
}
void PlayerEquipment::RemoveEquipment(const std::string& id) {
  UnEquip(id);
  const Equipment item = equipmentInventory.GetEquipment(id);
  if (!item) return;
  equipmentInventory.RemoveEquip(id);
  equipmentInventory.Save();
  item->Remove();
}
bool PlayerEquipment::CanEquipmentUpgradeRarity(const EquipmentResource& item) const {
  return !item.IsMaxRarity() && equipmentInventory.TotalSameEquipment(item) > 2;
}
bool PlayerEquipment::EquipmentCanUpgradeLevel(const EquipmentResource& item) const {
  const CostUpgradeEquipment* cost = Tables::costUpgradeEquipment->GetCostUpgrade(item.Level + 1);
  const Player& player = *Player::Instance;
  return !item.IsMaxLevel() && cost && player.Coin() >= cost->gold &&
         player.scrollInventory.GetQuantity(static_cast<EScroll>(item.Type())) >= cost->scroll;
}
void PlayerEquipment::UpgradeLevelEquipment(EquipmentResource& item) {
  const CostUpgradeEquipment* cost = Tables::costUpgradeEquipment->GetCostUpgrade(item.Level + 1);
  if (!cost) return;
  Player& player = *Player::Instance;
  player.scrollInventory.AddQuantity(static_cast<EScroll>(item.Type()), -cost->scroll);
  player.AddCoin(-cost->gold, PlacementLog::Update_Equipment);
  item.UpgradeLevel(item.Level + 1);
  equipmentInventory.Save();
  UpdateTotalPlayerStat();
}

void PlayerEquipment::AddTank(EVehicleId id) { Messages::Event_AddTank.Send(*tankInventory.AddTank(id)); }
void PlayerEquipment::SelectTank(EVehicleId id) {
  const std::shared_ptr<TankInfo> tank = tankInventory.GetTankInfo(id);
  if (!tank) return;
  currentTank = tank->Id;
  engine::Store::Current().Set(CURRENT_TANK, currentTank);
  UpdateTotalPlayerStat();
  Messages::Event_Select_Tank.Send(*tank);
}
std::shared_ptr<TankInfo> PlayerEquipment::GetCurrentTank() const { return tankInventory.GetTankInfo(currentTank); }
bool PlayerEquipment::UpdateLevel_Tank(EVehicleId id, int level) {
  const std::shared_ptr<TankInfo> tank = tankInventory.GetTankInfo(id);
  if (!tank || level < 1 || level > tank->MaxLevel()) return false;
  tank->SetLevel(level);
  tankInventory.Save();
  UpdateTotalPlayerStat();
  Messages::Event_UpgradeLevel_Tank.Send(*tank);
  return true;
}

void PlayerEquipment::LoadEquipment() {
  engine::Store& store = engine::Store::Current();
  equipmentInventory.Load();
  tankInventory.Load();
  currentTank = store.GetText(CURRENT_TANK);
  // Who has chosen no vehicle, or none yet, drives the mail car.
  if (!GetCurrentTank()) currentTank = tankInventory.AddTank(EVehicleId::JEEP)->Id;

  std::vector<std::string> ids;
  for (const char* key : WEARING)
    if (store.Has(key)) {
      engine::ReadRecord(store, key, ids);
      break;
    }
  wearing = {};
  for (size_t slot = 0; slot < std::min(ids.size(), wearing.size()); ++slot)
    if (Equipment item = equipmentInventory.GetEquipment(ids[slot])) {
      wearing[slot] = ids[slot];
      item->IsWearing = true;
    }
}

void PlayerEquipment::SaveEquipment() const {
  equipmentInventory.Save();
  tankInventory.Save();
  engine::Store::Current().Set(CURRENT_TANK, currentTank);
  SaveWearing();
}

// Also what other players see of it.
void PlayerEquipment::SaveWearing() const {
  engine::Store& store = engine::Store::Current();
  std::vector<std::vector<std::string>> rows;
  for (int slot = 0; slot < SLOTS; ++slot) {
    const Equipment item = GetEquipmentWearing(slot);
    rows.push_back(item ? std::vector<std::string>{item->Id, item->BaseId, std::to_string(item->Level),
                                                   std::to_string(static_cast<int>(item->Rarity))}
                        : std::vector<std::string>{"", "", "0", "0"});
  }
  engine::WriteRecord(store, WEARING[0], wearing);
  engine::WriteRecord(store, "EQUIPMENT_WEARING_INFO_NEW_2023", rows);
  store.Set("PREF_CURRENT_ATK", TotalAtk);
  store.Set("PREF_CURRENT_HP", TotalHp);
}

}  // namespace ZD
