// The items of the shop page, with their prices and amounts.
#pragma once

#include <string>
#include <vector>

#include "game/data/ids/shop_ids.h"
#include "game/data/tables/chests.h"
#include "game/data/tables/table.h"

namespace ZD {

struct IAPItemConfig {
  std::string PackageId;                 // the product, when it is sold for real money
  std::string PackageName, Description;  // keys of texts
  float Price = 0, Amount = 0;
  void Fields(engine::FieldList& f);
};

// Price is US dollars, Amount all the cash that it gives.
struct IAPCashConfig : IAPItemConfig {
  static constexpr int CASH_PER_DOLLAR = 80;
  EShopCash CashType = EShopCash::Cash_Pack_0;
  int BaseAmount() const;  // what is above it is shown as a bonus
  void Fields(engine::FieldList& f);
};

// Price is cash, Amount the minutes of idle time whose coins it gives.
struct IAPCoinConfig : IAPItemConfig {
  EShopCoin CoinType = EShopCoin::Reward_5h_Free;
  int CashPrice() const;
  int Coins() const;  // by the player's talent
  void Fields(engine::FieldList& f);
};

struct IAPChestConfig : IAPItemConfig {
  EShopChest ChestType = EShopChest::Silver_Chest;
  std::vector<float> PromotionPrices;
  float OldPrice = 0;     // struck through, when above 0
  int KeyFreeOpen = -1;   // keys that open it
  int TimeFreeOpen = -1;  // seconds between two openings for a video
  float CashPrice() const { return PromotionPrices.empty() ? Price : PromotionPrices.front(); }
  void Fields(engine::FieldList& f);
};

// Its name takes the pack's number; its rewards stand in the table of products.
struct IAPZonePackConfig : IAPItemConfig {
  float SalePecent = 0;
  EZonePack PackType = EZonePack::Zone_Pack_0;
  void Fields(engine::FieldList& f);
};

struct IAPIngredientConfig : IAPItemConfig {
  EIngredientPack IngredientType = EIngredientPack::blueprint_pack_1;
  int quantityBonus = 0;
  void Fields(engine::FieldList& f);
};

// A list for each kind, in the order shown. Lookups answer the first that fits, or none.
struct ListIapItemConfig {
  std::vector<IAPCashConfig> cashPacks;
  std::vector<IAPCoinConfig> coinItems;
  std::vector<IAPChestConfig> chests;
  std::vector<IAPZonePackConfig> zonePacks;
  std::vector<IAPIngredientConfig> ingredientPacks;

  const IAPCashConfig* GetIapCashConfig(EShopCash cashType) const;
  const IAPIngredientConfig* GetIapCashConfig(EIngredientPack materialType) const;
  const IAPCoinConfig* GetIapCoinConfig(EShopCoin coinType) const;
  const IAPChestConfig* GetIapChestConfig(EShopChest chestType) const;
  const IAPZonePackConfig* GetIapZonePackConfig(EZonePack packType) const;
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<ListIapItemConfig> iapItemConfigs;
}

}  // namespace ZD
