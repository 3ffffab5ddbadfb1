/*
 * Keeps nine slots of equipment ids in step with the pieces in the inventory, and remembers the
 * chosen vehicle. A slot holds only an id while the piece carries IsWearing, so putting on and
 * taking off change both. Changes that bear on strength go through UpdateTotalPlayerStat, which
 * recomputes the totals, tells listeners and saves a summary; the messages about the change follow
 * after it. On loading, the inventories have to be filled before the saved ids are matched with
 * them.
 */
#include "game/profile/player_equipment.h"

#include <algorithm>

#include "engine/core/log.h"
#include "game/core/saved_record.h"
#include "game/data/tables/equipment.h"
#include "game/data/tables/level_tables.h"
#include "game/garage/profile/frame_info.h"
#include "game/profile/messages.h"
#include "game/profile/trade.h"
#include "game/profile/upgrade_sale.h"
#include "game/rewards/week/quest_7_days_controller.h"

namespace ZD {

namespace {

using SavedIds = SavedRecord<std::vector<std::string>>;
// The newest first: older ones are read, never written.
const SavedIds WEARING[] = {SavedIds("EQUIPMENT_WEARING_NEW_2023"), SavedIds("EQUIPMENT_WEARING"),
                            SavedIds("PREF_USER_INFO_EQUIPMENT_WEARING")};
const Saved<std::string> CURRENT_TANK("PREF_USERINFO_CURRENT_TANK");
const Saved<std::string> WEARING_INFO("EQUIPMENT_WEARING_INFO_NEW_2023");
const Saved<float> CURRENT_ATK("PREF_CURRENT_ATK"), CURRENT_HP("PREF_CURRENT_HP");

using enum EEquipment;
// The place in this list is the slot number, also in the saved ids. Reordering it would make saved
// pieces fail the kind check on loading, and GetBaseCurrentWeapon expects the gun in slot 0.
constexpr std::array<EEquipment, PlayerEquipment::SLOTS> KINDS{Weapon,    Armor,   ModuleChip, ModuleChip, DroneChip,
                                                               DroneChip, Captain, Engine,     Battery};

// The first empty slot of its kind, or else the first.
int SlotFor(const PlayerEquipment& player, EEquipment kind) {
  // With slot 2 taken and 3 empty, a chip goes to 3; with both taken it gets 2.
  for (int slot = 0; slot < PlayerEquipment::SLOTS; ++slot)
    if (KINDS[slot] == kind && player.CanEquipEquipment(slot)) return slot;
  return static_cast<int>(std::ranges::find(KINDS, kind) - KINDS.begin());
}

void TellChange(int slot) {
  if (KINDS[slot] == Weapon) Messages::EVENT_SELECT_GUN_MAIN.Send();
  if (KINDS[slot] == DroneChip) Messages::EVENT_SELECT_DRONE.Send();
}

// Without a cost nothing is taken, and the Require makes the trade impossible. Asking and paying
// both build their trade here, so they follow the same rules.
Trade PayForNextLevel(const EquipmentResource& item, const std::optional<LevelCost>& cost) {
  Trade trade(PlacementLog::Update_Equipment);
  if (cost) trade.Take(item.Scroll(), cost->scroll).Take(ECurrency::Coin, cost->gold);
  trade.Require(cost.has_value());
  return trade;
}

}  // namespace

// The totals are set before the event, since its listeners and the summary saved at the end read
// them.
void PlayerEquipment::UpdateTotalPlayerStat() {
  const PlayerTotals totals = PlayerTotals::Of(*this);
  TotalAtk = totals.Atk();
  TotalHp = totals.Hp();
  OnChangeTotalStats.Raise();
  Quest7DaysController::Current().CheckProgress();  // of what is worn, its levels and the talents
  SaveInfoToShowForOtherUser();
}

void PlayerEquipment::EquipEquipment(const Equipment& item) {
  // A piece already worn keeps its slot: a chip in slot 3 doesn't move to an empty slot 2.
  const int worn = GetIndexEquipWearing(item->Id);
  EquipEquipment(worn >= 0 ? worn : SlotFor(*this, item->Type()), item);
}

void PlayerEquipment::EquipEquipment(int indexSlot, const Equipment& item) {
  // Compares pointers, so a copy with the same id is refused, as is a piece that isn't in the
  // inventory. A slot number out of range throws.
  if (KINDS.at(indexSlot) != item->Type() || equipmentInventory.GetEquipment(item->Id) != item)
    return engine::LogError("slot " + std::to_string(indexSlot) + " can't take this " + item->BaseId);
  // Frees the old slot first when a piece moves, so its id doesn't stand in two slots. If it goes
  // into its own slot again, that slot is empty by the next line, and the piece isn't taken for
  // the one replaced.
  if (const int before = GetIndexEquipWearing(item->Id); before >= 0) wearing[before].clear();
  if (const Equipment replaced = GetEquipmentWearing(indexSlot)) replaced->IsWearing = false;
  wearing[indexSlot] = item->Id;
  item->IsWearing = true;
  WEARING[0].Set({wearing.begin(), wearing.end()});
  UpdateTotalPlayerStat();
  TellChange(indexSlot);
  item->EventEquip.Raise(item.get(), true);
}

void PlayerEquipment::UnEquip(const std::string& id) {
  const int slot = GetIndexEquipWearing(id);
  const Equipment item = equipmentInventory.GetEquipment(id);
  if (slot < 0 || !item) return;
  item->IsWearing = false;
  wearing[slot].clear();
  WEARING[0].Set({wearing.begin(), wearing.end()});
  UpdateTotalPlayerStat();
  TellChange(slot);
  item->EventEquip.Raise(item.get(), false);
}

bool PlayerEquipment::CanEquip(const EquipmentResource& item) const {
  // SlotFor falls back to a taken slot when none of the kind is empty, which makes this false.
  return !item.IsWearing && CanEquipEquipment(SlotFor(*this, item.Type()));
}
PlayerEquipment::Equipment PlayerEquipment::WornInPlaceOf(const EquipmentResource& item) const {
  if (item.IsWearing || CanEquip(item)) return nullptr;
  // Strength at level 1 decides, and present strength only between equals. A piece with 10 at
  // level 1 and 50 now counts as weaker than one with 12 and 12.
  const auto worth = [](const Equipment& piece) { return std::pair(piece->StrengthAt(1), piece->Strength()); };
  Equipment weakest;
  for (int slot = 0; slot < SLOTS; ++slot) {
    if (KINDS[slot] != item.Type()) continue;
    const Equipment worn = GetEquipmentWearing(slot);
    if (worn && (!weakest || worth(worn) < worth(weakest))) weakest = worn;
  }
  return weakest;
}
PlayerEquipment::Equipment PlayerEquipment::GetEquipmentWearing(int indexSlot) const {
  return equipmentInventory.GetEquipment(wearing.at(indexSlot));
}
std::vector<PlayerEquipment::Equipment> PlayerEquipment::GetListEquipmentWearing() const {
  std::vector<Equipment> worn;
  // Empty slots stay in the list as null, so that its index is the slot number.
  for (int slot = 0; slot < SLOTS; ++slot) worn.push_back(GetEquipmentWearing(slot));
  return worn;
}
int PlayerEquipment::GetIndexEquipWearing(const std::string& id) const {
  auto found = std::ranges::find(wearing, id);
  // An empty id would match the first empty slot, so it is ruled out.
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
  if (item->Rarity == ERarity::Legendary)
    FrameInfo::Current().UpdateQuest(EConditionalQuestFrame::Equipment_Legendary, 1, TypeUpdateQuest::BONUS);
  // The totals aren't recomputed here, so the quest check that comes with them is made directly.
  Quest7DaysController::Current().CheckProgress();
  Messages::Add_Equipment.Send();
}

// Taking off comes before leaving the inventory: UnEquip looks the piece up there, and would
// otherwise return early and leave its id in the slot. The local pointer keeps the piece alive for
// the last event.
void PlayerEquipment::RemoveEquipment(const std::string& id) {
  const Equipment item = equipmentInventory.GetEquipment(id);
  if (!item) return;
  item->UserResources::Remove();
  UnEquip(item->Id);
  equipmentInventory.RemoveEquip(item->Id);
  equipmentInventory.Save();
  item->EventRemoveEquipmet.Raise(item.get());
}

bool PlayerEquipment::CanEquipmentUpgradeRarity(const EquipmentResource& item) const {
  return !item.IsMaxRarity() && equipmentInventory.TotalSameEquipment(item) > 2;
}
bool PlayerEquipment::HasSpares(const EquipmentResource& item) const {
  const auto isSpare = [&](const Equipment& other) {
    // The item itself doesn't count, so two others are needed, three pieces with it.
    return other.get() != &item && !other->IsWearing && other->BaseId == item.BaseId && other->Rarity == item.Rarity;
  };
  return !item.IsMaxRarity() && std::ranges::count_if(equipmentInventory.GetListEquipments(), isSpare) >= 2;
}

// In a sale nothing is free: the first levels, which ask for no blueprints, cost one each.
static int TodaysPrice(int fullPrice) {
  const int price = UpgradeSale::Price(EUpgrade::Equipment, fullPrice);
  return UpgradeSale::Reduction(EUpgrade::Equipment) > 0 ? std::max(1, price) : price;
}

std::optional<LevelCost> PlayerEquipment::CostOfNextLevel(const EquipmentResource& item, int ahead) const {
  const std::optional<LevelCost> full = item.FullCostOfNextLevel(ahead);
  if (!full) return {};
  return LevelCost{TodaysPrice(full->gold), TodaysPrice(full->scroll)};
}
bool PlayerEquipment::EquipmentCanUpgradeLevel(const EquipmentResource& item) const {
  // Both prices are asked for because today's can be the higher one: a level with a full price of
  // 0 blueprints costs 1 in a sale.
  return PayForNextLevel(item, item.FullCostOfNextLevel()).CanMake() &&
         PayForNextLevel(item, CostOfNextLevel(item)).CanMake();
}
bool PlayerEquipment::UpgradeLevelEquipment(EquipmentResource& item) {
  Trade trade = PayForNextLevel(item, CostOfNextLevel(item));
  // The level is raised on the object given, so it has to be the inventory's own and not a copy
  // with the same id. The raise is handed to the trade so that it goes together with the payment.
  trade.Require(equipmentInventory.GetEquipment(item.Id).get() == &item).Then([&] {
    item.UpgradeLevel(item.Level + 1);
    UpdateTotalPlayerStat();
  });
  return trade.Make();
}

void PlayerEquipment::AddTank(EVehicleId id) {
  // Asked before adding, as afterwards the answer would be yes for an old vehicle too.
  const bool isNew = !HasTank(id);
  const std::shared_ptr<TankInfo> tank = tankInventory.AddTank(id);
  if (isNew) {
    UpdateTotalPlayerStat();
    Messages::EVENT_CHANGE_SKIN_CAPTAIN.Send(static_cast<int>(id));
  }
  Messages::Event_AddTank.Send(*tank);
}

void PlayerEquipment::SelectTank(EVehicleId id) {
  const std::shared_ptr<TankInfo> tank = tankInventory.GetTankInfo(id);
  if (!tank) return;
  CURRENT_TANK.Set(currentTank = tank->Id);
  UpdateTotalPlayerStat();
  Messages::Event_Select_Tank.Send(*tank);
}

std::shared_ptr<TankInfo> PlayerEquipment::GetCurrentTank() const { return tankInventory.GetTankInfo(currentTank); }

bool PlayerEquipment::UpdateLevel_Tank(EVehicleId id, int level) {
  const std::shared_ptr<TankInfo> tank = tankInventory.GetTankInfo(id);
  // Both 0 and MaxLevel are allowed, and so is a level below the present one. Nothing is paid
  // here.
  if (!tank || level < 0 || level > tank->MaxLevel()) return false;
  tank->SetLevel(level);
  tankInventory.Save();
  UpdateTotalPlayerStat();
  Messages::Event_UpgradeLevel_Tank.Send(*tank);
  return true;
}

void PlayerEquipment::LoadEquipment() {
  // Vehicles come first, because the chosen id is looked up among them.
  tankInventory.Load();
  currentTank = CURRENT_TANK.Get();
  // Who has chosen no vehicle, or none yet, drives the mail car.
  if (!GetCurrentTank()) currentTank = tankInventory.AddTank(EVehicleId::JEEP)->Id;
  equipmentInventory.Load();
  PutOnWhatWasWorn();
}

void PlayerEquipment::PutOnWhatWasWorn() {
  // Takes the first record that exists, so an older one is read only until the newest has been
  // written.
  const auto saved = std::ranges::find_if(WEARING, &SavedIds::Exists);
  std::vector<std::string> ids = saved == std::end(WEARING) ? std::vector<std::string>() : saved->Get();
  if (ids.size() > SLOTS) saved->SetAside();  // a later version has more slots
  // Seven saved ids leave slots 7 and 8 empty; ids past the ninth are dropped.
  ids.resize(SLOTS);
  for (int slot = 0; slot < SLOTS; ++slot) {
    const Equipment item = equipmentInventory.GetEquipment(ids[slot]);
    // The flag also catches duplicates: a second slot with the same id finds the piece worn
    // already and stays empty.
    const bool fits = item && !item->IsWearing && item->Type() == KINDS[slot];
    wearing[slot] = fits ? item->Id : "";
    if (fits) item->IsWearing = true;
  }
}

void PlayerEquipment::SaveEquipment() const {
  equipmentInventory.Save();
  WEARING[0].Set({wearing.begin(), wearing.end()});
  tankInventory.Save();
  CURRENT_TANK.Set(currentTank);
  SaveInfoToShowForOtherUser();
}

void PlayerEquipment::SaveInfoToShowForOtherUser() const {
  CURRENT_ATK.Set(TotalAtk);
  CURRENT_HP.Set(TotalHp);
  RowWriter rows;
  // An empty slot writes a row too, so that a row's place tells its slot.
  for (const Equipment& item : GetListEquipmentWearing()) {
    if (item)
      rows.Add({item->Id, item->BaseId, std::to_string(item->Level), std::to_string(static_cast<int>(item->Rarity))});
    else
      rows.Add({"", "", "0", "0"});
  }
  WEARING_INFO.Set(rows.Text());
}

}  // namespace ZD
