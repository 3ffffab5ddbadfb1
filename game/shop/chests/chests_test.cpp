/*
 * Tests chests from the draw to the reveal. The first case calls Chests::Roll directly; the others
 * run a TestShop, several of them tapping through its windows as a player would. Ownership is
 * measured as the change in app.Equipment(), so the count before must be taken ahead of the
 * opening or the taps in question.
 */
#include "game/shop/chests/chests.h"

#include "engine/input/pointer.h"
#include "game/captains/captain_inventory.h"
#include "game/data/config/chest_luck.h"
#include "game/profile/user_info.h"
#include "game/shop/free/time_free_chest_iap_controller.h"
#include "game/shop/test_shop.h"

namespace ZD {
namespace {

using enum EShopChest;
using engine::TimeSpan;

int Epics(const ChestContents& contents) {
  return std::ranges::count(contents.equipment, ERarity::Epic, [](const auto& piece) { return piece->Rarity; });
}

TEST(Chests, GoldenOnesKeepTheirPromises) {
  TestApp app;
  app.GoHome();
  int luckyTens = 0, luckyOnes = 0;
  for (int i = 0; i < 60; ++i) {
    // Read before both rolls, because each moves the luck on. The single roll is judged by this
    // reading too, so rolling ten must leave its luck alone.
    const InfoOpenChest_X10 luck = InfoOpenChest_X10::GetData();
    const ChestContents ten = Chests::Roll(Golden_Chest_Combo_10), one = Chests::Roll(Golden_Chest);
    ASSERT_EQ(ten.equipment.size(), 10u);
    EXPECT_EQ(ten.equipment.back()->Rarity, ERarity::Epic);
    // With luck exactly 3: the tenth and two more. Without it the draw decides, but the tenth
    // leaves room for one other at most.
    EXPECT_TRUE(luck.IsLucky(true) ? Epics(ten) == 3 : Epics(ten) <= 2);
    if (luck.IsLucky(false)) EXPECT_EQ(Epics(one), 1);
    luckyTens += luck.IsLucky(true);
    luckyOnes += luck.IsLucky(false);
  }
  // Makes sure that 60 rounds met both kinds of luck at least twice; otherwise the checks above
  // might have tested nothing.
  EXPECT_GE(std::min(luckyTens, luckyOnes), 2);
  EXPECT_EQ(Chests::Roll(Wooden_Box_Material_X_10_Pack).boxes.size(), 11u);
  EXPECT_TRUE(Chests::Roll(Wooden_Box_War_Hammer).boxes.empty());
}

TEST(Chests, TenAreOwnedBeforeTheLidMovesAndCanBeSkipped) {
  TestShop app;
  // Pays for two tens: 5500 less the 100 left at the end makes 2700 each.
  app.Give(ECurrency::Cash, 5500);
  const int before = app.Equipment();
  app.GoToShop();
  app.Tap("GoldenTen/Buttons/Cash");
  // All ten are owned though no card has been turned yet.
  EXPECT_EQ(app.Equipment(), before + 10);
  for (int card = 0; card < 3; ++card) {
    app.Tap("Panel/Next");
    EXPECT_FALSE(app.player.Shows("Skip"));
  }
  app.Tap("Skip");
  EXPECT_EQ(app.player.Find("Grid/Cells").Children().size(), 10u);

  app.Tap("More/Buttons/Cash");
  EXPECT_FALSE(app.player.Shows("More"));
  // Leaves in the middle of the second opening, whose ten must count all the same.
  app.player.Back();
  EXPECT_EQ(app.Equipment(), before + 20);
  EXPECT_EQ(app.Has(ECurrency::Cash), 100);
}

void TapAt(engine::Vec2 place) {
  engine::Pointers::Current().Press(0, place);
  engine::Pointers::Current().Release(0, place);
}

TEST(Chests, WhoTapsOnInAHurrySeesWhatWasFoundAndBuysNoMore) {
  constexpr engine::Vec2 SKIP{610, 1216}, MORE{184, 1206};
  // The slowest habit must still be quicker than the rest that OfferMore waits for: at 60 frames a
  // second, 45 frames are 0.75 s against its 1 s.
  constexpr std::pair<engine::Vec2, int> HABITS[] = {{SKIP, 15}, {MORE, 15}, {MORE, 45}};  // where, each so many frames
  TestShop app;
  // Enough for another ten at 2700, so an unchanged count means that no purchase went through, not
  // that cash was short.
  app.Give(ECurrency::Cash, 9000);
  for (const auto& [place, frames] : HABITS) {
    Chests::OpenChest(Golden_Chest_Combo_10);
    for (const char* button : {"Panel/Next", "Panel/Next", "Panel/Next", "Panel/Next", "Skip"}) app.Tap(button);
    const int before = app.Equipment();
    for (int tap = 0; tap < 10; ++tap) {
      TapAt(place);
      app.world.Frames(frames);
    }
    EXPECT_EQ(app.Equipment(), before);
    EXPECT_TRUE(app.player.Shows("Grid/Cells"));
    app.Tap("Panel/Close");
    app.world.Frames(20);
  }
}

TEST(Chests, TheTabsBelowAnswerAtOnceButNotToADoubleClickOnDone) {
  TestShop app;
  app.GoToShop();
  Chests::OpenChest(Wooden_Box_Material);
  app.Tap("Panel/Close");
  for (int more = 0; more < 3; ++more) {
    // The same place that just closed the window, so these taps continue the click on it and must
    // not reach the tab below.
    TapAt(engine::Pointers::Current().Position());
    app.world.Frames(8);
  }
  EXPECT_TRUE(app.player.Shows("Tabs/Shop/Text"));

  Chests::OpenChest(Wooden_Box_Material);
  app.Tap("Panel/Close");
  // Another place, tapped just as soon, must answer within two frames.
  TapAt({220, 1230});
  app.world.Frames(2);
  EXPECT_TRUE(app.player.Shows("Tabs/Garage/Text"));
}

TEST(Chests, KeysComeFirstAndAreNeverOverdrawn) {
  TestShop app;
  // Gives the difference, so the test starts with exactly 2 keys whatever a new player owns.
  app.Give(ECurrency::SilverKey, 2 - app.Has(ECurrency::SilverKey));
  const int before = app.Equipment();
  app.GoToShop();
  EXPECT_TRUE(app.player.Shows("Tabs/Shop/Dot/Badge"));
  EXPECT_EQ(app.player.Text("Silver/Buttons/Key"), "2/1");
  app.Tap("Silver/Buttons/Key");
  app.Tap("Panel/Next");
  app.Tap("More/Buttons/Key");
  app.Tap("Panel/Next");
  EXPECT_FALSE(Chests::PayByKey(Silver_Chest));
  // Both keys are spent, so cash is offered; without any, the count must stay at two openings.
  app.Tap("More/Buttons/Cash");  // of which there is none
  EXPECT_EQ(app.Equipment(), before + 2);
  app.CloseAll();
  EXPECT_FALSE(app.player.Shows("Tabs/Shop/Dot/Badge"));
}

TEST(Chests, OpenFreeOnceAfterTheirWait) {
  TestShop app;
  TimeFreeChestIAPController& waits = TimeFreeChestIAPController::Current();
  const int before = app.Equipment();
  EXPECT_FALSE(waits.CanOpenChest_ByAds(Silver_Chest));
  // One hour and a second: enough for the silver chest, as the tap below shows, but not for the
  // golden one.
  app.Skip(TimeSpan(1, 0, 1));
  EXPECT_FALSE(waits.CanOpenChest_ByAds(Golden_Chest));
  app.GoToShop();
  app.Tap("Silver/Buttons/Video");
  app.device.WatchAd();
  EXPECT_TRUE(app.Wait(1, [&] { return app.Equipment() == before + 1; }));
  EXPECT_FALSE(waits.CanOpenChest_ByAds(Silver_Chest));

  app.CloseAll();
  UserInfo::SaveRemoveAds(TypeRemoveAds::RM_OpenChest_Ads, true);
  app.Skip(TimeSpan(2, 0, 0));
  app.Tap("Golden/Buttons/Video");
  // No ad is watched this time: with ads removed the tap alone pays.
  EXPECT_EQ(app.Equipment(), before + 2);
  EXPECT_FALSE(waits.CanOpenChest_ByAds(Golden_Chest));
}

TEST(Chests, WaitsOfOlderSavesAndLongerOnesAreTakenOver) {
  {
    // An older save holds a date long past under a key of its own, and the golden chest must be
    // free at once.
    TestShop app({.save = {{"PREF_SHOP_CHEST_FREE_OPEN_TIME_Golden_Chest", "1/2/2020 3:00:00 PM"}}});
    EXPECT_TRUE(TimeFreeChestIAPController::Current().CanOpenChest_ByAds(Golden_Chest));
  }
  // A stored wait of 9e9 is far beyond the usual one, yet an hour and a second must be enough, so
  // it can't be taken as it stands.
  TestShop app(
      {.save = {{"TIME_COOLDOWN_FREE_CHEST", R"({"timeCoolDown_ChestSliver":9e9,"timeCoolDown_GoldenChest":0})"}}});
  app.Skip(TimeSpan(1, 0, 1));
  EXPECT_TRUE(TimeFreeChestIAPController::Current().CanOpenChest_ByAds(Silver_Chest));
}

TEST(Chests, SkippedCaptainChestsAreSummedUp) {
  TestShop app;
  Chests::OpenChest(Captain_Chest_X_10);
  int owned = CaptainInventory::Current().GetQuantityCaptainResource(EResourceCaptain::Piece_of_Soul);
  // Counts the kinds of which something is owned, as the summary shows one cell for each kind and
  // not for each chest.
  size_t kinds = owned > 0;
  for (const auto& pieces : CaptainInventory::Current().GetListCaptainPieceResource()) {
    owned += pieces->Quantity();
    kinds += pieces->Quantity() > 0;
  }
  // Ten chests of 5 pieces each.
  EXPECT_EQ(owned, 50);
  for (int box = 0; box < 4; ++box) app.Tap("Panel/Next");
  app.Tap("Skip");
  EXPECT_TRUE(app.Wait(2, [&] { return app.player.Shows("More"); }));
  EXPECT_EQ(app.player.Find("Grid/Cells").Children().size(), kinds);
}

TEST(Chests, OneBoxNeedsNoTapAndACartloadOffersNoMore) {
  TestShop app;
  // The second of these holds no boxes at all, and its window must reach the end just the same.
  for (EShopChest chest : {Wooden_Box_Material, Wooden_Box_War_Hammer}) {
    Chests::OpenChest(chest);
    EXPECT_TRUE(app.Wait(3, [&] { return app.player.Shows("More"); }));
    app.CloseAll();
  }
  Chests::OpenChest(Wooden_Box_Material_X_10_Pack);
  // One tap for each of the eleven boxes.
  for (int box = 0; box < 11; ++box) app.Tap("Panel/Next");
  EXPECT_TRUE(app.Wait(1, [&] { return app.player.Shows("Panel/Close"); }));
  EXPECT_FALSE(app.player.Shows("More"));
}

}  // namespace
}  // namespace ZD
