/*
 * Plays purchases through the whole game with a test device in place of the real shop, and
 * compares the player's cash, items and statistics before and after. The tests cover repeated
 * taps, windows that vanish, restarts and a reloaded save. The last ones check the choice of a
 * grant, the prices and the agreement of the tables.
 */
#include "game/shop/store/iap_manager.h"

#include <gtest/gtest.h>

#include "engine/language/language.h"
#include "game/app/test_app.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/products.h"
#include "game/data/tables/vehicles.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/services/test_services.h"
#include "game/shop/store/iap_item_configs.h"
#include "game/shop/store/product_grant.h"
#include "game/shop/vip/data_vip.h"

namespace ZD {
namespace {

using GameConfigManager::Product;

struct PurchaseTest : testing::Test, TestApp {
  TestServices device;
  const std::string revivals = Product("revival_pack_2"), pack = Product("daily_pack_2_2");  // which is 100 cash
  int Cash() { return Player::Instance->Cash(); }
};

TEST_F(PurchaseTest, IsGrantedOnceAndCounted) {
  GoHome();
  const int before = Cash();
  int refreshed = 0;
  // The second tap finds the product already waiting and is dropped, so one payment gives 100 cash
  // and one refresh.
  for (int tap = 0; tap < 2; ++tap) IAPManager::PurchaseNew(pack, [&] { ++refreshed; });
  device.Pay();
  EXPECT_EQ(Cash(), before + 100);
  EXPECT_EQ(refreshed, 1);
  EXPECT_EQ(VipBenefits::GetPoint(), 5);
  EXPECT_FLOAT_EQ(UserInfo::Get_ARPU_IAP(), 0.99f);
  EXPECT_EQ(device.parameters["in_app_purchase"]["product_price"].AsText(), "0.99");
  EXPECT_EQ(device.parameters["first_purchase"]["product_id"].AsText(), pack);
}

TEST_F(PurchaseTest, AWindowGrantsOnlyItsOwnProductAndOnlyWhileItLives) {
  GoHome();
  const int before = Cash();
  int granted = 0;
  engine::Object& window = world.Create("Window");
  // The reply is tied to the window object, and all three purchases below share it.
  const engine::Reply<> grant(&window, [&] { ++granted; });
  IAPManager::Purchase(revivals, grant);
  // The cancelled purchase must drop its waiter, or the payment for the other product could be
  // taken for it.
  device.CancelPurchase();
  IAPManager::Purchase(pack, grant);
  device.Pay();
  EXPECT_EQ(granted, 1);
  // The reply took the place of the grant, so no cash came.
  EXPECT_EQ(Cash(), before);

  IAPManager::Purchase(pack, grant);
  // With the window gone its reply is no longer wanted, and the product's own grant gives the 100
  // cash instead.
  window.Destroy();
  device.Pay();
  EXPECT_EQ(granted, 1);
  EXPECT_EQ(Cash(), before + 100);
}

TEST_F(PurchaseTest, WhatAKilledGameLeftIsGrantedAtTheNextStart) {
  // Written before the game starts, as if it had been paid in an earlier run. The manager itself
  // uses other keys, for notes and late grants.
  store.Set("purchases.paid." + pack, 1);
  GoHome();
  const int before = Cash();
  // Twelve seconds outlast the ten that the manager waits for a login.
  EXPECT_TRUE(Wait(12, [&] { return Cash() == before + 100; }));
  EXPECT_FALSE(store.Has("purchases.paid." + pack));
}

TEST_F(PurchaseTest, OutlastsASaveFromTheServer) {
  GoHome();
  const auto parcels = [] {
    return Player::Instance->itemEventGeneralityInventory.GetQuantity(EItemEventGenerality::ItemEvent_1);
  };
  IAPManager::PurchaseNew(Product("event_noel_goldring_2"));
  world.Frames(30);
  // The save is loaded anew between the question and the payment; the reward must land in the
  // profile that is current afterwards.
  GameManager::Instance->ReloadData();
  player.Tap("Popup/Panel/Buy");
  EXPECT_TRUE(Wait(3, [&] { return parcels() == 180; }));
}

TEST_F(PurchaseTest, AsksForWhatIsBought) {
  GoHome();
  const std::string vehicle = DataSystem::GetBaseTank(EVehicleId::COMBAT_AGRIMOTOR)->Name();
  for (const auto& [product, named] : {std::pair(Product("vehicle_pack_1"), vehicle),
                                       {"com.pembrin.varlok.skin_combat_agrimotor_1", "Paint: " + vehicle}}) {
    IAPManager::PurchaseNew(product);
    world.Frames(30);
    EXPECT_NE(player.Text("Popup/Panel/Text").find(named), std::string::npos) << named;
    EXPECT_EQ(player.Text("Popup/Panel/Text").find("…"), std::string::npos) << "one more line has room for the last";
    // Closing the question ends this purchase before the next product is asked for.
    player.Tap("Popup/Panel/Close");
    world.Frames(30);
  }
}

TEST_F(PurchaseTest, TheClosestGrantOfAFeatureTakesOver) {
  // The grants are static and outlive this test's body, so what their functions write to must be
  // static as well.
  static std::string heard;
  static const ProductGrant all("test_", [](const BoughtProduct&) { heard = "all"; });
  static const ProductGrant packs(
      "test_pack_", [](const BoughtProduct& bought) { heard = bought.note + std::to_string(bought.Number()); });
  // Both prefixes fit this product, and the longer one wins. It gets the note "monday " and the
  // number 12.
  ProductGrant::SetReward({Product("test_pack_12"), "monday "});
  EXPECT_EQ(heard, "monday 12");
  // Only the shorter prefix fits here.
  ProductGrant::SetReward({"com.pembrin.varlok.test_3"});
  EXPECT_EQ(heard, "all");
}

TEST_F(PurchaseTest, PricesComeFromTheTableUntilTheShopHasItsOwn) {
  EXPECT_EQ(IAPManager::GetPrice("nothing"), "?");
  EXPECT_EQ(IAPManager::GetPriceFake("nothing", 50), "?");
  EXPECT_EQ(IAPManager::GetPrice(revivals), "$4.99");
  // Before the shop answers, the 80 percent plays no part: this is the table's own old price.
  EXPECT_EQ(IAPManager::GetPriceFake(revivals, 80), "$9.99");
  GoHome();
  // From the shop's price it is worked out: 4.99 after 80 percent off was about 24.95, hence the
  // "$2".
  EXPECT_TRUE(Wait(12, [&] { return IAPManager::GetPriceFake(revivals, 80).starts_with("$2"); }));
}

TEST_F(PurchaseTest, TheTablesAgree) {
  const ListIapItemConfig& items = *Tables::iapItemConfigs;
  for (const IAPCashConfig& cash : items.cashPacks) {
    // Takes the pack's first reward to be its cash, which the cast below relies on.
    const auto reward = Tables::dataInappProducts->Find(cash.PackageId)->package.GetAvaiablePackages().at(0);
    EXPECT_EQ(static_cast<CurrencyPackage&>(*reward).quantity, cash.Amount);
    // What exceeds the base is shown as a bonus, so the base must not be the larger.
    EXPECT_LE(cash.BaseAmount(), cash.Amount);
  }
  // Goes through the enum rather than the list, so each kind needs a row with a description that
  // has a text.
  for (const engine::EnumName& kind : engine::ENUM_NAMES<EShopChest>)
    EXPECT_TRUE(world.Part<engine::Language>().Has(items.GetIapChestConfig(EShopChest(kind.value))->Description));
  for (const engine::EnumName& kind : engine::ENUM_NAMES<EIngredientPack>)
    EXPECT_EQ(items.GetIapCashConfig(EIngredientPack(kind.value))->PackageId, Product(std::string(kind.name)));
  // A product without points would be paid for and add nothing to the VIP level.
  for (const RewardIAP& product : Tables::dataInappProducts->All())
    EXPECT_GT(Tables::dataVip->GetVipPointByPack(product.productId), 0) << product.productId;
}

}  // namespace
}  // namespace ZD
