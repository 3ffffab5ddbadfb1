/*
 * Reads the shop page's lists from the table and finds items in them by kind. Each Fields names
 * the columns of its struct, and the public lookups all go through First. The amounts and whole
 * prices that the shop needs are worked out from the raw numbers on each call.
 */
#include "game/shop/store/iap_item_configs.h"

#include <algorithm>
#include <cmath>

#include "game/rewards/idle/time_rewards_offline_data.h"

namespace ZD {

Table<ListIapItemConfig> Tables::iapItemConfigs("iapItemConfigs");

// Compares the given member of each item and answers a pointer into the list itself, so it holds
// only as long as the list stays unchanged. With duplicates the earlier one wins.
template <class Config, class Type>
static const Config* First(const std::vector<Config>& list, Type Config::*member, Type wanted) {
  const auto found = std::ranges::find(list, wanted, member);
  return found == list.end() ? nullptr : &*found;
}

void IAPItemConfig::Fields(engine::FieldList& f) {
  f("PackageId", PackageId)("PackageName", PackageName)("Description", Description)("Price", Price)("Amount", Amount);
}

// Fields isn't virtual and hides the one of the base, so the shared columns must be added by an
// explicit call, here and in the other kinds.
void IAPCashConfig::Fields(engine::FieldList& f) {
  IAPItemConfig::Fields(f);
  f("CashType", CashType);
}
// Rounds up before multiplying: 4.99 dollars count as 5 and make 400.
int IAPCashConfig::BaseAmount() const { return CASH_PER_DOLLAR * static_cast<int>(std::ceil(Price)); }

void IAPCoinConfig::Fields(engine::FieldList& f) {
  IAPItemConfig::Fields(f);
  f("CoinType", CoinType);
}
int IAPCoinConfig::CashPrice() const { return static_cast<int>(std::ceil(Price)); }
// The fraction is cut off, not rounded: 12.5 coins become 12.
int IAPCoinConfig::Coins() const { return static_cast<int>(TimeRewardsOfflineData::Rate() * Amount); }

void IAPChestConfig::Fields(engine::FieldList& f) {
  IAPItemConfig::Fields(f);
  f("ChestType", ChestType)("PromotionPrices", PromotionPrices)("OldPrice", OldPrice);
  f("KeyFreeOpen", KeyFreeOpen)("TimeFreeOpen", TimeFreeOpen);
}

void IAPZonePackConfig::Fields(engine::FieldList& f) {
  IAPItemConfig::Fields(f);
  f("SalePecent", SalePecent)("PackType", PackType);
}

void IAPIngredientConfig::Fields(engine::FieldList& f) {
  IAPItemConfig::Fields(f);
  f("IngredientType", IngredientType)("quantityBonus", quantityBonus);
}

void ListIapItemConfig::Fields(engine::FieldList& f) {
  f("cashPacks", cashPacks)("coinItems", coinItems)("chests", chests)("zonePacks", zonePacks);
  f("ingredientPacks", ingredientPacks);
}

const IAPCashConfig* ListIapItemConfig::GetIapCashConfig(EShopCash cashType) const {
  return First(cashPacks, &IAPCashConfig::CashType, cashType);
}
// Shares its name with the lookup of cash packs; the type of the enum chooses between them.
const IAPIngredientConfig* ListIapItemConfig::GetIapCashConfig(EIngredientPack materialType) const {
  return First(ingredientPacks, &IAPIngredientConfig::IngredientType, materialType);
}
const IAPCoinConfig* ListIapItemConfig::GetIapCoinConfig(EShopCoin coinType) const {
  return First(coinItems, &IAPCoinConfig::CoinType, coinType);
}
const IAPChestConfig* ListIapItemConfig::GetIapChestConfig(EShopChest chestType) const {
  return First(chests, &IAPChestConfig::ChestType, chestType);
}
const IAPZonePackConfig* ListIapItemConfig::GetIapZonePackConfig(EZonePack packType) const {
  return First(zonePacks, &IAPZonePackConfig::PackType, packType);
}

}  // namespace ZD
