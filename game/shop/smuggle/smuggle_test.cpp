/*
 * Plays the shop through its buttons and a clock that can be skipped, and checks the controller's
 * state behind them. The fixture visits the shop before each test, so the slots are there from the
 * first line. Goods gives ids and discounts as one list, which lets a test tell a reload from a
 * redraw. The last test needs no shop and checks the sums of a single pack.
 */
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/trade.h"
#include "game/shop/offers/test_offers.h"
#include "game/shop/smuggle/smuggle_pack_controller.h"

namespace ZD {
namespace {

using engine::TimeSpan;
using enum ESmugglePack;

struct Smuggler : testing::Test, TestOffers {
  SmugglePackController& shop = SmugglePackController::Current();
  Smuggler() : TestOffers({.save = {{"PLAYER_FIRST_SURVIVAL", true}}}) { Visit("ButtonSmuggle"); }

  std::vector<int> Goods() const {
    std::vector<int> goods;
    for (int slot = 0; slot < SMUGGLE_SLOTS; ++slot) {
      goods.push_back(shop.Pack(ESmugglePack(slot)).dicID);
      goods.push_back(shop.Pack(ESmugglePack(slot)).discount);
    }
    return goods;
  }
};

TEST_F(Smuggler, SellsEachSlotOnceUntilMidnight) {
  const int price = shop.Pack(Cash_Pack_1).saleCost();
  SetCash(price - 1);
  EXPECT_FALSE(shop.Buy(Cash_Pack_1).Make());
  SetCash(price);
  Tap("Cash_Pack_1/On/Buy");
  EXPECT_EQ(Cash(), 0);
  // The price is paid out again so that the refusal below comes from the taken slot and not from a
  // lack of cash.
  SetCash(price);
  const std::vector<int> goods = Goods();
  shop.LoadData();
  EXPECT_EQ(Goods(), goods);
  EXPECT_FALSE(shop.Buy(Cash_Pack_1).Make());
  Skip(TimeSpan(0, 12, 0));
  EXPECT_TRUE(shop.CanBuySmugglePack(Cash_Pack_1));
  EXPECT_NE(Goods(), goods);
}

TEST_F(Smuggler, ThreeVideosComeAfterEverLongerWaits) {
  for (const int minutes : {5, 10, 15}) {
    // Stops 30 seconds short of the wait, then goes one second past it: for 10 minutes that is
    // 9:30 and then 10:01.
    Skip(TimeSpan(0, 0, minutes, -30));
    EXPECT_FALSE(Entry("ButtonSmuggle").IsWaiting());
    Skip(TimeSpan(0, 0, 0, 31));
    EXPECT_TRUE(Entry("ButtonSmuggle").IsWaiting());
    Visit("ButtonSmuggle");
    player.Tap("Ads_Pack/On/Watch");
    device.WatchAd();
    world.Frames(5);
  }
  Skip(TimeSpan(0, 1, 0));
  EXPECT_FALSE(shop.CanBuySToday(Ads_Pack));
  EXPECT_EQ(player.Text("Ads_Pack/Free"), "All gone");
}

TEST_F(Smuggler, OneRedrawADayKeepsTheWaitForTheVideo) {
  const std::vector<int> goods = Goods();
  Skip(TimeSpan(0, 0, 1));
  SetCash(30);
  Tap("Picture/Reset");
  Tap("Buttons/Cash");
  EXPECT_EQ(Cash(), 0);
  EXPECT_NE(Goods(), goods);
  // The first wait is 300 seconds and one minute of it has passed, which leaves 240; a fresh wait
  // would show about 300.
  EXPECT_NEAR(shop.AdsCooldown(), 240, 10);
  EXPECT_FALSE(shop.CanReset());
  Skip(TimeSpan(1, 0, 0));
  EXPECT_TRUE(shop.CanReset());
}

TEST_F(Smuggler, APurchaseGivesThePackWithWhichItBegan) {
  const ConfigSmuggleShop bought = shop.Pack(IAP_Pack_1);
  const int cash = Cash() + static_cast<const CurrencyPackage&>(*shop.GetReward(IAP_Pack_1).at(0)).quantity;
  // The purchase begins here, and the loop below then redraws until the slot sells another
  // product.
  player.Tap("IAP_Pack_1/Buy");
  while (shop.Pack(IAP_Pack_1).ProductId == bought.ProductId) shop.ResetSmugglePackDaily(false);
  device.Pay();
  EXPECT_EQ(Cash(), cash);
  // The new pack's id is not the one paid for, so SetBought leaves the slot free.
  EXPECT_TRUE(shop.CanBuySmugglePack(IAP_Pack_1));
  Visit("ButtonSmuggle");
  Buy("IAP_Pack_1/Buy");
  EXPECT_FALSE(shop.CanBuySmugglePack(IAP_Pack_1));
}

TEST(SmugglePack, ItsCoinsAreHoursOfIdleTimeAndItsPriceIsRoundedUp) {
  const ConfigSmuggleShop pack{.reward = Package::FromText("{Gold:2}"), .baseCost = 45, .discount = 30};
  // The discount is cut to a whole number first: 45 * 30 / 100 = 13, so 45 - 13 = 32 rather than
  // 31.5.
  EXPECT_EQ(pack.saleCost(), 32);
  for (int twice = 0; twice < 2; ++twice)
    EXPECT_EQ(static_cast<const CurrencyPackage&>(*pack.GetReward(12.5f).at(0)).quantity, 1500);
}

}  // namespace
}  // namespace ZD
