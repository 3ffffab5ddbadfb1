#include "tools/career/workshop.h"

#include <algorithm>
#include <functional>
#include <map>

#include "game/captains/captain_inventory.h"
#include "game/captains/captain_trades.h"
#include "game/data/data_system.h"
#include "game/data/ids/shop_ids.h"
#include "game/data/rewards/package.h"
#include "game/garage/equipment/equipment_sale.h"
#include "game/garage/equipment/fuse_choice.h"
#include "game/garage/talents/talent_upgrade.h"
#include "game/garage/vehicles/vehicle_levels.h"
#include "game/profile/player.h"
#include "game/shop/chests/chests.h"
#include "game/shop/store/iap_item_configs.h"

namespace career {

using namespace ZD;
using Item = EquipmentInventory::Item;

static void OpenChests() {
  for (EShopChest chest : {EShopChest::Silver_Chest, EShopChest::Golden_Chest})
    while (Chests::PayByKey(chest)) Chests::Receive(chest);
  const int price = static_cast<int>(Chests::Config(EShopChest::Golden_Chest).CashPrice());
  while (Chests::PayByCash(price, PlacementLog::Open_Chest)) Chests::Receive(EShopChest::Golden_Chest);
}

// What is worn goes on top, and never into another piece.
static bool FuseOne() {
  EquipmentInventory::Items items = Player::Instance->equipmentInventory.GetListEquipments();
  std::ranges::stable_partition(items, &EquipmentResource::IsWearing);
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

static bool BuyTheCheapest() {
  Player& player = *Player::Instance;
  std::multimap<int, std::function<bool()>> byCoins;
  for (const Item& item : player.GetListEquipmentWearing())
    if (const auto cost = item ? player.CostOfNextLevel(*item) : std::nullopt)
      byCoins.emplace(cost->gold, [&player, item] { return player.UpgradeLevelEquipment(*item); });
  const EVehicleId vehicle = player.GetCurrentTank()->GetVehicleId();
  if (const auto price = VehicleLevels::PriceOfNext(vehicle))
    byCoins.emplace(price->coin, [vehicle] { return VehicleLevels::Raise(vehicle, 1) > 0; });
  if (const auto talent = TalentUpgrade::Next())
    byCoins.emplace(talent->price, [] { return TalentUpgrade::Buy().has_value(); });
  const ECaptain captain = CaptainInventory::Current().CurrentCaptain();
  if (const InfoCaptain* info = CaptainInventory::Current().GetInfoCaptain(captain)) {
    const int price = info->GetQuantityCoinUpgradeLevel();
    byCoins.emplace(price, [captain] { return RaiseLevel(captain, ESteps::One) == ERaise::Done; });
    byCoins.emplace(price, [captain] { return RaiseSkill(captain, ESteps::One) == ERaise::Done; });
    byCoins.emplace(price, [offer = RankOffer(*info)] { return offer.Buy() == ERaise::Done; });
  }
  return std::ranges::any_of(byCoins, [](const auto& upgrade) { return upgrade.second(); });
}

bool Improve() {
  OpenChests();
  bool isBetter = WearTheRarest();
  while (FuseOne()) isBetter = true;
  isBetter = WearTheRarest() || isBetter;
  while (BuyTheCheapest()) isBetter = true;
  return isBetter;
}

}  // namespace career
