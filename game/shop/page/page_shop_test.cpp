/*
 * Plays the shop as a player would: each test builds its own TestShop, taps cells by their paths,
 * lets the device pay or show a video, and then reads balances, texts and what is on show.
 * Together they cover first-purchase bonuses, coins for cash, prices after a change of language,
 * daily videos, zone packs and VIP rewards.
 */
#include "engine/ui/scroll.h"
#include "game/core/game_manager.h"
#include "game/core/language_choice.h"
#include "game/core/utils/amount_text.h"
#include "game/services/ads/ab_test_ads_controller.h"
#include "game/shop/free/free_coin_ads_controller.h"
#include "game/shop/page/shop_packs.h"
#include "game/shop/test_shop.h"
#include "game/shop/vip/ui_vip.h"
#include "game/shop/vip/vip_controller.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

using engine::TimeSpan;
using enum ECurrency;

// The mini shop and the page share one record of first purchases. Pack 0 holds 80: bought first in
// the mini shop it pays 160, and again on the page only 80 more, which makes 240. Pack 1, not yet
// bought, keeps its promo.
TEST(ShopPage, TheFirstPackOfCashCountsDoubleInEitherShop) {
  TestShop app;
  Openers::OpenPopupMiniShop();
  // Base and extra of a pack of 440; the doubling for a first purchase is not part of this text.
  EXPECT_EQ(app.player.Text("Cash1/Amount"), "400+40");
  app.Tap("Cash0/Buy");
  app.device.Pay();
  EXPECT_EQ(app.Has(Cash), 160);
  app.CloseAll();
  app.GoToShop(EShopArea::Cash);
  EXPECT_FALSE(app.player.Shows("Cash0/Promo"));
  EXPECT_TRUE(app.player.Shows("Cash1/Promo"));
  app.Tap("Cash0/Buy");
  app.device.Pay();
  EXPECT_EQ(app.Has(Cash), 240);
}

// The first tap only asks, so no coins have come yet. Ok then takes 60 of the 100 cash and pays
// 4320 coins. The second Ok answers the notice that 40 is too little, so the cash stays as it was
// and the page moves to the cash packs.
TEST(ShopPage, CoinsAreAskedForThenPaidInCash) {
  TestShop app;
  app.Give(Cash, 100);
  app.GoToShop(EShopArea::Coin);
  app.Tap("Coins1/Buy");
  EXPECT_EQ(app.Has(Coin), 0);
  app.Tap("Buttons/Ok");
  EXPECT_EQ(app.Has(Coin), 3 * 24 * 60);
  app.Tap("Coins1/Buy");
  app.Tap("Buttons/Ok");
  EXPECT_EQ(app.Has(Cash), 40);
  app.Tap("Cash0/Buy");  // it has scrolled there
}

TEST(ShopPage, AChestsOldPriceFollowsAChangeOfLanguage) {
  TestShop app;
  app.GoToShop(EShopArea::Chest);
  EXPECT_EQ(app.player.Text("GoldenTen/Before"), "3,000");
  GameManager::Instance->SetLanguage("de");
  // The cell writes its old price again on this message, so the language must be set before it is
  // sent.
  Messages::EVENT_CHANGE_LANGUAGE.Send();
  EXPECT_EQ(app.player.Text("GoldenTen/Before"), AmountText(3000));
}

// The dot counts down 3, 2, 1 while each video pays 900 coins, and after the third none is ready.
// The last part sets one video as watched by a new player, who has to wait before the next.
TEST(ShopPage, ThreeVideosADayPayCoinsAndNewPlayersWaitBetweenThem) {
  TestShop app;
  FreeCoinAdsController& videos = FreeCoinAdsController::Current();
  app.GoToShop(EShopArea::Coin);
  for (int watched = 0; watched < 3; ++watched) {
    EXPECT_EQ(app.player.Text("Coins0/Watch/Dot"), std::to_string(3 - watched));
    app.Tap("Coins0/Watch");
    app.device.WatchAd();
    app.world.Frames(5);
  }
  EXPECT_EQ(app.Has(Coin), 3 * 900);
  EXPECT_FALSE(videos.IsReady());
  app.Skip(TimeSpan(1, 0, 0));
  EXPECT_EQ(videos.GetWatchedToDay(), 0);

  ABTestAdsController::Current().IsUserNewActive = true;
  videos.SetWatchedToDay(1);
  EXPECT_FALSE(videos.IsReady());
  app.Skip(TimeSpan(0, 0, 7, 1));
  EXPECT_TRUE(videos.IsReady());
}

// Three unlocked zones offer the packs of index 0 to 2. Buying one removes its own cell and leaves
// its neighbour, and an ingredient pack loses its promo in the same way.
TEST(ShopPage, ZonePacksAndFirstBuysGoOnceBoughtAlsoAfterAChangeOfTabs) {
  TestShop app;
  Player::Instance->MaxUnlockedZone = 3;
  app.GoToShop(EShopArea::ADN);
  app.Tap("PacksTab");
  EXPECT_EQ(ZonePacksOnOffer().size(), 3u);
  app.player.Find("Packs").Need<engine::Scroll>().SetPart({0, 1});
  app.Tap("Zone_Pack_1/Buy");
  app.device.Pay();
  EXPECT_FALSE(app.player.Shows("Zone_Pack_1"));
  EXPECT_TRUE(app.player.Shows("Zone_Pack_2"));
  VipController::Current().IsCanShowPoupLevelUpVip = false;
  app.CloseAll();

  app.Tap("IngredientsTab");
  app.Tap("adn_pack_1/Buy");
  app.device.Pay();
  EXPECT_FALSE(app.player.Shows("adn_pack_1/Promo"));
  EXPECT_TRUE(app.player.Shows("adn_pack_2/Promo"));
}

// The level window must not open while the claimed rewards are on show, hence the check before
// Back. The level's own gift then pays 60 cash, and the next level's daily gift is still closed.
TEST(ShopPage, TheFirstLoginsPointsBringALevelAfterTheirRewardsAndItsGifts) {
  TestShop app;
  app.GoToShop();
  app.Tap("Safe/Vip");
  EXPECT_TRUE(app.player.Shows("Levels/First/Claim/Closed"));
  app.Tap("FreeTab");
  app.Tap("Claim/Claim");
  app.world.Frames(60);
  EXPECT_FALSE(FindOpen<UIVipUp>());
  app.player.Back();
  app.Tap("Fine");

  app.Tap("LevelsTab");
  app.Tap("Levels/First/Claim/Claim");
  EXPECT_EQ(app.Has(Cash), 60);
  EXPECT_TRUE(app.player.Shows("Levels/First/Claim/Claimed"));
  app.world.Frames(60);
  app.player.Back();
  app.Tap("Levels/Next");
  EXPECT_EQ(app.player.Text("Levels/Sign"), "What VIP 2 brings");
  EXPECT_TRUE(app.player.Shows("Daily/Claim/Closed"));
  app.player.Drag("Levels/Row", {200, 0}, 1.5f);
  // Dragging the row back brings the reached level into view, where the daily gift can be claimed.
  // The row may need time to settle, so the test waits.
  EXPECT_TRUE(app.Wait(3, [&] { return app.player.Shows("Daily/Claim/Claim"); }));
}

}  // namespace
}  // namespace ZD
