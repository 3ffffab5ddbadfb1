#include "game/garage/equipment/equipment_sale.h"

#include "game/data/items/sell_prices.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"

namespace ZD {

PackageList EquipmentSale::PriceOf(const EquipmentResource& piece) {
  const LevelCost spent = piece.SpentOnLevels();
  return {std::make_shared<ScrollPackage>(piece.Scroll(), Helper::GetScrollSellEquipment(piece.Rarity) + spent.scroll),
          std::make_shared<CurrencyPackage>(EMoney::Coin, Helper::GetCoinSellEquipment(piece.Rarity) + spent.gold)};
}

PackageList EquipmentSale::Sell(const EquipmentResource& piece) {
  Trade trade(PlacementLog::Sell_Equipment);
  trade.Take(Player::Instance->equipmentInventory.GetEquipment(piece.Id)).Give(PriceOf(piece)).Make();
  return trade.Given();
}

}  // namespace ZD
