// What the shop page sells for real money: cash, ingredients, and a pack for each zone.
#pragma once

#include <vector>

#include "engine/core/bus.h"
#include "game/data/ids/shop_ids.h"

namespace ZD {

class BasePackage;
struct IAPCashConfig;

namespace Messages {
// A pack's first purchase, which counts double, is used up.
inline constexpr engine::Message<> EVENT_BUY_FIRST_BUY_CASH_ITEM{"EVENT_BUY_FIRST_BUY_CASH_ITEM"};
inline constexpr engine::Message<> EVENT_PURCHASE_SUCCESS_CASHPACK{"EVENT_PURCHASE_SUCCESS_CASHPACK"};
inline constexpr engine::Message<> EVENT_BUY_FIRST_BUY_INGREDIENT_ITEM{"EVENT_BUY_FIRST_BUY_INGREDIENT_ITEM"};
inline constexpr engine::Message<> EVENT_PURCHASE_SUCCESS_ZONEPACK{"EVENT_PURCHASE_SUCCESS_ZONEPACK"};
}  // namespace Messages

struct CashPack {
  explicit CashPack(const IAPCashConfig& config);  // as it is offered now

  const IAPCashConfig& config;
  bool isOnSale = false, isFirstBuy = false;  // one at most
  int cash;                                   // with its bonus

  void MarkBought() const;
};

int IngredientQuantity(const BasePackage& reward);  // 0 for what is no ingredient

std::vector<EZonePack> ZonePacksOnOffer();

}  // namespace ZD
