#include "game/garage/equipment_sale.h"

#include "game/data/items/sell_prices.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/level_tables.h"
#include "game/profile/player.h"

namespace ZD {

PackageList EquipmentSale::PriceOf(const EquipmentResource& piece) {
  int scrolls = Helper::GetScrollSellEquipment(piece.Rarity), coins = Helper::GetCoinSellEquipment(piece.Rarity);
  for (int level = 2; level <= piece.Level; ++level)
    if (const CostUpgradeEquipment* cost = Tables::costUpgradeEquipment->GetCostUpgrade(level)) {
      scrolls += cost->scroll;
      coins += cost->gold;
    }
  return {std::make_shared<ScrollPackage>(static_cast<EScroll>(piece.Type()), scrolls),
          std::make_shared<CurrencyPackage>(EMoney::Coin, coins)};
}

PackageList EquipmentSale::Sell(const EquipmentResource& piece) {
  Player& player = *Player::Instance;
  const auto owned = player.equipmentInventory.GetEquipment(piece.Id);
  if (!owned) return {};
  const PackageList price = PriceOf(*owned);
  player.RemoveEquipment(owned->Id);
  for (const auto& part : price) part->Receive(PlacementLog::Sell_Equipment);
  player.UpdateTotalPlayerStat();
  player.SaveData();
  return price;
}

}  // namespace ZD
