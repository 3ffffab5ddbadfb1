#include "tools/career/workshop.h"

#include <algorithm>
#include <functional>
#include <vector>

#include "game/captains/captain_inventory.h"
#include "game/captains/captain_trades.h"
#include "game/captains/info_captain.h"
#include "game/captains/tables/captain_tables.h"
#include "game/captains/tables/skill_tables.h"
#include "game/data/data_system.h"
#include "game/data/ids/shop_ids.h"
#include "game/data/rewards/package.h"
#include "game/data/tables/equipment_stats.h"
#include "game/data/tables/vehicles.h"
#include "game/garage/equipment/equipment_sale.h"
#include "game/garage/equipment/fuse_choice.h"
#include "game/garage/talents/talent_upgrade.h"
#include "game/garage/vehicles/vehicle_levels.h"
#include "game/profile/player.h"
#include "game/shop/chests/chests.h"
#include "game/shop/store/iap_item_configs.h"
#include "tools/career/errands.h"

namespace career {

using namespace ZD;
using Item = EquipmentInventory::Item;

// What these are worth beside the vehicle's own attack and hit points.
static constexpr float DRONE = 0.5f, TALENT = 0.006f, SKILL = 0.01f, RANK = 2 * SKILL;  // a rank opens two

// The upper ranks cost cash, once their pieces are there.
static bool IsSavingForRank() {
  const InfoCaptain* info = CaptainInventory::Current().GetInfoCaptain(CaptainInventory::Current().CurrentCaptain());
  if (!info) return false;
  const RankOffer rank(*info);
  const ERaise answer = rank.Check();
  return rank.isBuyCash && (answer == ERaise::Done || answer == ERaise::LacksCash);
}

static void OpenChests() {
  auto open = [](EShopChest chest) { Chests::OpenChest(chest), Settle(); };
  for (EShopChest chest : {EShopChest::Silver_Chest, EShopChest::Golden_Chest})
    while (Chests::PayByKey(chest)) open(chest);
  if (IsSavingForRank()) return;
  const int price = static_cast<int>(Chests::Config(EShopChest::Golden_Chest).CashPrice());
  while (Chests::PayByCash(price, PlacementLog::Open_Chest)) open(EShopChest::Golden_Chest);
}

// What is worn goes on top, the highest level first, and never into another piece.
static bool FuseOne() {
  EquipmentInventory::Items items = Player::Instance->equipmentInventory.GetListEquipments();
  std::ranges::stable_sort(items, std::greater(),
                           [](const Item& item) { return std::pair(item->IsWearing, item->Level); });
  for (const Item& top : items) {
    FuseChoice choice;
    choice.Select(top);
    if (!choice.Has(top)) continue;
    for (const Item& other : items)
      if (other != top && !other->IsWearing) choice.Select(other);
    if (choice.Fuse()) return true;
  }
  return false;
}

// A piece that makes way is sold, for what its levels have cost.
static bool WearTheRarest() {
  Player& player = *Player::Instance;
  bool hasChanged = false;
  for (const Item& item : player.equipmentInventory.SortFollowRarity()) {
    if (item->IsWearing || !player.equipmentInventory.GetEquipment(item->Id)) continue;
    if (item->CanEquip()) {
      player.EquipEquipment(item);
      hasChanged = true;
      continue;
    }
    for (int slot = 0; slot < Player::SLOTS && !item->IsWearing; ++slot) {
      const Item worn = player.GetEquipmentWearing(slot);
      if (!worn || worn->Type() != item->Type() || worn->Rarity >= item->Rarity) continue;
      player.EquipEquipment(slot, item);
      if (worn->Level > 1) EquipmentSale::Sell(*worn);
      hasChanged = true;
    }
  }
  return hasChanged;
}

// What it adds to the player's attack and hit points, as fractions of these.
struct Upgrade {
  float gain = 0;
  int coins = 0;
  std::function<bool()> buy;
};

static float GainOf(float attack, float hp) {
  return attack / Player::Instance->TotalAtk + hp / Player::Instance->TotalHp;
}

static float GainOfNextLevel(const EquipmentResource& item) {
  const auto next = EquipmentResource::GetEquipment(item.BaseId, item.Rarity, item.Level + 1);
  const float more = next->GetStats() - item.GetStats();
  if (item.GetAttribute().type == EAttribute::Hp) return GainOf(0, more);
  return GainOf(item.Type() == EEquipment::DroneChip ? more * DRONE : more, 0);
}

static void AddCaptain(std::vector<Upgrade>& upgrades) {
  const ECaptain captain = CaptainInventory::Current().CurrentCaptain();
  const InfoCaptain* info = CaptainInventory::Current().GetInfoCaptain(captain);
  if (!info) return;
  auto gain = [](int attack, int hp) { return GainOf(static_cast<float>(attack), static_cast<float>(hp)); };
  const RankOffer rank(*info);
  upgrades.push_back({RANK + gain(info->GetIncreaseAtk_UpgradeRank(), info->GetIncreaseHp_UpgradeRank()),
                      rank.isBuyCash ? 1 : rank.price, [rank] { return rank.Buy() == ERaise::Done; }});
  upgrades.push_back({gain(info->GetIncreaseAtkPerLevel(), info->GetIncreaseHpPerLevel()),
                      info->GetQuantityCoinUpgradeLevel(),
                      [captain] { return RaiseLevel(captain, ESteps::One) == ERaise::Done; }});
  const SkillCaptainStats& skill = info->Base().Skill();
  if (!skill.IsMaxLevelSkill(info->LevelSkill))
    upgrades.push_back({SKILL, skill.GetCoinRequireUpgrade(info->LevelSkill),
                        [captain] { return RaiseSkill(captain, ESteps::One) == ERaise::Done; }});
}

static bool BuyTheBest() {
  Player& player = *Player::Instance;
  std::vector<Upgrade> upgrades;
  for (const Item& item : player.GetListEquipmentWearing())
    if (const auto cost = item ? player.CostOfNextLevel(*item) : std::nullopt)
      upgrades.push_back(
          {GainOfNextLevel(*item), cost->gold, [&player, item] { return player.UpgradeLevelEquipment(*item); }});
  const TankInfo& vehicle = *player.GetCurrentTank();
  if (const auto price = VehicleLevels::PriceOfNext(vehicle.GetVehicleId()))
    upgrades.push_back({GainOf(vehicle.GetBaseTank()->atkPerlevel, vehicle.GetBaseTank()->hpPerlevel), price->coin,
                        [&vehicle] { return VehicleLevels::Raise(vehicle.GetVehicleId(), 1) > 0; }});
  if (const auto talent = TalentUpgrade::Next())
    upgrades.push_back({TALENT, talent->price, [] { return TalentUpgrade::Buy().has_value(); }});
  AddCaptain(upgrades);
  std::ranges::sort(upgrades, std::greater(), [](const Upgrade& upgrade) {
    return upgrade.gain / static_cast<float>(std::max(1, upgrade.coins));
  });
  return std::ranges::any_of(upgrades, [](const Upgrade& upgrade) { return upgrade.buy(); });
}

bool Improve() {
  OpenChests();
  bool isBetter = WearTheRarest();
  while (FuseOne()) isBetter = true;
  isBetter = WearTheRarest() || isBetter;
  while (BuyTheBest()) isBetter = true;
  return isBetter;
}

}  // namespace career
