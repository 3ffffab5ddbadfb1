#include "game/garage/equipment/equipment_sale.h"

#include "game/data/items/sell_prices.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"

namespace ZD {

int EquipmentSale::CoinsFor(const EquipmentResource& piece) {
  return Helper::GetCoinSellEquipment(piece.Rarity) + piece.SpentOnLevels().gold;
}

int EquipmentSale::BlueprintsFor(const EquipmentResource& piece) {
  return Helper::GetScrollSellEquipment(piece.Rarity) + piece.SpentOnLevels().scroll;
}

PackageList EquipmentSale::PriceOf(const EquipmentResource& piece) {
  return {std::make_shared<ScrollPackage>(piece.Scroll(), BlueprintsFor(piece)),
          std::make_shared<CurrencyPackage>(EMoney::Coin, CoinsFor(piece))};
}

PackageList EquipmentSale::Sell(const EquipmentResource& piece) {
  Trade trade(PlacementLog::Sell_Equipment);
  trade.Take(Player::Instance->equipmentInventory.GetEquipment(piece.Id)).Give(PriceOf(piece)).Make();
  return trade.Given();
}

}  // namespace ZD
