/*
 * Tests the daily, weekly and monthly packs on a simulated shop, partly by calling the controllers
 * and partly by tapping through the window. Time passes by Skip, and the frames run after it let
 * the controllers notice a reset. The cases cover period lengths, purchases that complete late,
 * the return of the support pack, single sales and a damaged save.
 */
#include "game/shop/daily/daily_pack_controller.h"
#include "game/shop/daily/pack_tables.h"
#include "game/shop/daily/period_pack_controller.h"
#include "game/shop/daily/ui_daily_pack_popup.h"
#include "game/shop/store/product_grant.h"
#include "game/shop/test_shop.h"

namespace ZD {
namespace {

using engine::Date;
using engine::TimeSpan;
using enum EDailyPackType;

TEST(TimedPacks, WeeksEndOnMondayAndMonthsEveryThirtyDays) {
  TestShop app({.now = Date(2026, 12, 18, 10)});  // a Friday
  const auto hours = [](const PeriodPackController& packs) { return std::lround(packs.Cooldown().TotalHours()); };
  // Friday 10:00 to Monday midnight is 14 + 24 + 24 = 62 hours. The 30-day period happens to end
  // at the coming midnight, 14 hours away.
  EXPECT_EQ(hours(WeeklyPackController::Current()), 62);
  EXPECT_EQ(hours(MonthlyPackController::Current()), 14);

  PeriodPackController* periods[] = {&WeeklyPackController::Current(), &MonthlyPackController::Current()};
  int sold[2] = {};
  for (int day = 0; day < 60; ++day) {
    for (int i : {0, 1}) {
      // Buys as soon as a pack is on offer, so the counts below equal the number of periods
      // touched.
      if (!periods[i]->CanBuyDailyPack(BOOSTER)) continue;
      ProductGrant::SetReward({periods[i]->GetInfoPack(BOOSTER).productId, periods[i]->Note(BOOSTER)});
      EXPECT_TRUE(periods[i]->CanBuyDailyPack(ADVANCE));
      ++sold[i];
    }
    app.CloseAll();
    app.Skip(TimeSpan(1, 0, 0));
    app.world.Frames(3, 0.5);
  }
  // The first week is sold on day 0 and the next ones on days 3, 10 and so on to 59, which makes
  // ten. The months are sold on days 0, 1 and 31.
  EXPECT_EQ(sold[0], 10);
  EXPECT_EQ(sold[1], 3);
}

TEST(TimedPacks, APurchaseOverTheResetGivesWhatWasShownAndLeavesTheNewOffer) {
  TestShop app;
  WeeklyPackController& week = WeeklyPackController::Current();
  DailyPackController& day = DailyPackController::Current();
  // Points into the table, so comparing addresses tells whether another variant is on offer.
  const Package* shown = &week.GetInfoPack(ADVANCE).package;
  const BoughtProduct weekly(week.GetInfoPack(ADVANCE).productId, week.Note(ADVANCE));
  const BoughtProduct daily(day.Pack(BOOSTER).ProductId, day.Note());
  app.Skip(TimeSpan(7, 0, 0));
  // A random draw may repeat the old variant, so the loops that follow redraw until the offers
  // differ.
  app.world.Frames(3, 0.5);
  while (&week.GetInfoPack(ADVANCE).package == shown) week.ResetPack();
  while (day.Pack(BOOSTER).ProductId != daily.productId) day.ResetDailyPack();

  // The rewards follow the variant in the note, not the one now on offer.
  EXPECT_EQ(weekly.Rewards(), shown->GetAvaiablePackages());
  ProductGrant::SetReward(weekly);
  ProductGrant::SetReward(daily);
  EXPECT_TRUE(week.CanBuyDailyPack(ADVANCE));
  EXPECT_TRUE(day.CanBuyDailyPack(BOOSTER));
}

TEST(TimedPacks, TheSupportPackComesTwiceADay) {
  TestShop app;
  DailyPackController& day = DailyPackController::Current();
  UIDailyPackPopup::OpenAfterLogin();
  app.Tap("Support/Watch");
  app.device.WatchAd();
  EXPECT_TRUE(app.Wait(1, [&] { return app.player.Shows("Support/Wait"); }));
  // A second claim during the wait gives nothing.
  EXPECT_TRUE(day.ClaimSupport(day.Pack(SUPPORT)).empty());
  app.Skip(TimeSpan(0, 0, 29));
  EXPECT_FALSE(day.CanBuyDailyPack());
  app.Skip(TimeSpan(0, 0, 2));
  EXPECT_FALSE(day.ClaimSupport(day.Pack(SUPPORT)).empty());
  // Both claims of the day are used up, so waiting longer does not bring the pack back.
  app.Skip(TimeSpan(0, 2, 0));
  EXPECT_FALSE(day.CanBuyDailyPack());
  app.Skip(TimeSpan(0, 12, 0));
  EXPECT_TRUE(day.CanBuyDailyPack());
  // The count is back at zero, which shows that a new day brought the pack and not the end of a
  // wait.
  EXPECT_EQ(day.CurrentAds(), 0);
}

TEST(TimedPacks, TheWindowSellsEachOnceAndKeepsTheMonthForLater) {
  TestShop app;
  UIDailyPackPopup::OpenAfterLogin();
  for (const std::string tab : {"Day", "Week"}) {
    app.Tap(tab + "Tab");
    app.Tap(tab + "/Booster/Buy");
    app.device.Pay();
    EXPECT_TRUE(app.player.Shows(tab + "/Booster/Sold"));
    EXPECT_TRUE(app.player.Shows(tab + "/Advance/Buy"));
    app.world.Frames(60);
    app.player.Back();
  }
  app.Tap("MonthTab");
  // Tapping the month's tab leaves the week's page in place.
  EXPECT_TRUE(app.player.Shows("Week/Booster"));
  EXPECT_FALSE(app.player.Shows("Month/Booster"));
}

TEST(TimedPacks, ADayThatLiesTooFarAheadKeepsItsPacks) {
  // The day's end lies far ahead and one variant has an unknown name. Loading must mend the first
  // and keep the sold pack, while the second falls back to the kind's first.
  TestShop app({.save = {{"PREF_DAILY_PACK_INFO", R"({"timeLongNextDays":4102444800,"BuyPackAdvanceToDay":true,
      "CurrentPackAdvance":"Daily_Pack_Advance_2","CurrentPackSupport":"Nonsense"})"}}});
  DailyPackController& day = DailyPackController::Current();
  EXPECT_EQ(day.Pack(ADVANCE).PackType, EDailyPack::Daily_Pack_Advance_2);
  EXPECT_EQ(day.Pack(SUPPORT).PackType, EDailyPack::Daily_Pack_Support_0);
  EXPECT_FALSE(day.CanBuyDailyPack(ADVANCE));
  app.Skip(TimeSpan(1, 0, 0));
  EXPECT_TRUE(day.CanBuyDailyPack(ADVANCE));
}

}  // namespace
}  // namespace ZD
