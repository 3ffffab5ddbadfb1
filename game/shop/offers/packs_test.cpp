// The packs, from their first day on offer to their last.
#include "engine/core/object.h"
#include "engine/ui/group.h"
#include "game/core/game_manager.h"
#include "game/data/ids/vehicle_ids.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/user_info.h"
#include "game/shop/equipment_pack/equipment_pack_controller.h"
#include "game/shop/grown_pack/grown_package_controller.h"
#include "game/shop/month_pack/month_pack_controller.h"
#include "game/shop/offers/icon_shop_pack.h"
#include "game/shop/offers/test_offers.h"
#include "game/shop/optional_pack/info_optional_package.h"
#include "game/shop/starter_pack/pack_controller.h"
#include "game/shop/vehicle_pack/pack_vehicle_fixed_context.h"
#include "game/ui/home/arrival.h"
#include "game/ui/openers.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

using engine::TimeSpan;

constexpr TimeSpan DAY(1, 0, 0);

bool IsOpen(const char* window) { return WindowType::Find(window)->FindOpen(); }
bool IsWarned() { return GameManager::Instance->IsShowDialog; }

// The first of three that follow one another.
std::string ChainOffer() {
  // Names are joined, so two offers open at once would give "StarterPackSupplyPack" and fail the
  // comparison.
  std::string shown;
  for (const char* name : {"StarterPack", "SupplyPack", "ButtonEquipmentPack"})
    if (TestOffers::IsOffered(name)) shown += name;
  return shown;
}

TEST(PackChain, EachOfferFollowsTheEndOfTheOneBefore) {
  TestOffers app;
  for (int day = 0; day < 14; ++day) {
    // The starter pack has days 0 to 4, the supply pack days 5 to 11, and the equipment pack the
    // rest.
    EXPECT_EQ(ChainOffer(), day < 5 ? "StarterPack" : day < 12 ? "SupplyPack" : "ButtonEquipmentPack") << day;
    // The supply pack's clock must not start while the starter pack still runs, so its key is
    // absent until day 5.
    EXPECT_EQ(app.store.Has("TIME_SUPPLY_PACK"), day >= 5);
    // The extra second carries each step past the exact moment at which an offer ends.
    app.Skip(DAY + TimeSpan(0, 0, 1));
  }
}

TEST(PackChain, APurchaseClosesItsWindowAndBringsTheNextOffer) {
  TestOffers app;
  // The check at the top of the second round also proves that the first purchase brought the next
  // offer at once, with no time skipped.
  for (const auto& [offer, window] : {std::pair{"StarterPack", "PopupStarterPack"}, {"SupplyPack", "UISupplyPack"}}) {
    EXPECT_EQ(ChainOffer(), offer);
    app.Visit(offer);
    app.Buy("Order/Buy");
    EXPECT_FALSE(IsOpen(window));
  }
  // A saved choice of 999 has to count as no choice, so the first tap on the button warns instead
  // of selling.
  app.store.Set("Item_eqi_pack", 999);
  app.Visit("ButtonEquipmentPack");
  app.Tap("Panel/Buy");
  EXPECT_TRUE(IsWarned()) << "nothing is chosen";
  app.Back();
  for (const char* widget : {"Special", "Choice3", "Confirm"}) app.Tap(widget);
  app.Buy("Panel/Buy");
  EXPECT_EQ(EquipmentPackController::GetIndexItemSelected(), 3);
  EXPECT_FALSE(IsOpen("UIEquipmentPack"));
  EXPECT_EQ(ChainOffer(), "");
}

TEST(PackChain, TheStarterPackOpensAfterADefeatOnTwoDays) {
  TestOffers app;
  // Closes everything after looking, so a window left from one greeting can't pass for one opened
  // by the next.
  const auto opensAtHome = [&] {
    Arrival::Greet(false);
    const bool isOpen = IsOpen("PopupStarterPack");
    app.CloseAll();
    return isOpen;
  };
  Player::Instance->MaxUnlockedLevel = 3;
  EXPECT_FALSE(opensAtHome()) << "never lost";
  PackController::SetPlayerFistDie();
  Player::Instance->MaxUnlockedLevel = 2;
  EXPECT_FALSE(opensAtHome()) << "too early";
  Player::Instance->MaxUnlockedLevel = 3;
  // The visit must not use up one of the two days: the loop below still expects both.
  app.Visit("StarterPack");  // by hand it doesn't count
  app.CloseAll();
  // Each round greets twice on one day: the first greeting opens the window on two days, the
  // second never does, and on the third day neither does.
  for (const bool isDue : {true, true, false}) {
    EXPECT_EQ(opensAtHome(), isDue);
    EXPECT_FALSE(opensAtHome());
    app.Skip(DAY);
  }
}

TEST(PackChain, OffersThatComeTogetherAreSeenOneAfterAnother) {
  TestOffers app;
  while (Player::Instance->Level() < 5) Player::Instance->SetExp(Player::Instance->Exp() + 20);
  app.CloseAll();
  PackController::SetPlayerFistDie();
  Player::Instance->MaxUnlockedLevel = 3;
  // With this mark gone the greeting opens the grown pack's window as if for the first time, so
  // two windows are due together.
  app.store.Delete("shown_grownpack");
  Arrival::Greet(false);
  // Reads the window through FindOpen, so a window that waits its turn has to be open already,
  // only with an alpha of 0.
  const auto alphaOf = [](const char* window) {
    return WindowType::Find(window)->FindOpen()->object.Need<engine::Group>().alpha;
  };
  EXPECT_EQ(alphaOf("UIGrownPackage"), 1);
  EXPECT_EQ(alphaOf("PopupStarterPack"), 0);
  // Closing the front window is what lets the waiting one appear; the frames give it time to do
  // so.
  app.Back();
  app.world.Frames(30);
  EXPECT_EQ(alphaOf("PopupStarterPack"), 1);
}

TEST(PackChain, DefeatsInARowBringAnOfferTenTimesAtMost) {
  // With the starter pack bought, the supply pack is the one on offer from the start.
  TestOffers app({.save = {{"PURCHASED_STARTER_PACK", true}}});
  const auto defeatsWith = [&](const char* window) {
    std::vector<int> defeats;
    // 59 defeats leave room to see the cap: a period of 3 would otherwise give 19 openings and a
    // period of 5 would give 11, where both lists below stop at ten.
    for (int lost = 1; lost < 60; ++lost) {
      UserInfo::SetCountLoseConstant(lost);
      Openers::OfferPackAfterDefeat();
      if (IsOpen(window)) defeats.push_back(lost);
      // Without this a window opened by one defeat would be counted for the next ones too.
      UIManager::Current()->CloseAllPopup();
    }
    return defeats;
  };
  EXPECT_EQ(defeatsWith("UISupplyPack"), (std::vector{3, 6, 9, 12, 15, 18, 21, 24, 27, 30}));
  // Eight days outlast the supply pack's seven, so the equipment pack is on offer. Its own count
  // starts afresh, though the supply pack has used up its ten.
  app.Skip(TimeSpan(8, 0, 0));
  EXPECT_EQ(defeatsWith("UIEquipmentPack"), (std::vector{5, 10, 15, 20, 25, 30, 35, 40, 45, 50}));
}

TEST(GrownPack, ABoughtTrackPaysEachReachedLevelOnce) {
  TestOffers app;
  // The offer is absent for a new player; the loop below raises the level to 5 first.
  EXPECT_FALSE(app.IsOffered("GrownPack"));
  while (Player::Instance->Level() < 5) Player::Instance->SetExp(Player::Instance->Exp() + 20);
  app.CloseAll();
  app.store.Delete("shown_grownpack");
  // Only the first greeting may open the window by itself.
  for (const bool isFirst : {true, false}) {
    Arrival::Greet(false);
    EXPECT_EQ(IsOpen("UIGrownPackage"), isFirst);
    app.CloseAll();
  }
  app.Visit("GrownPack");
  app.Buy("Tracks/Normal/Buy");
  // In order: a reached level pays 100, the same cell pays nothing more and stays silent, the VIP
  // track warns because only the normal one was bought, and the second row warns because its level
  // isn't reached.
  const struct {
    const char* cell;
    int cash;
    bool warns;
  } TAPS[] = {{"Row1/Normal", 100, false}, {"Row1/Normal", 0, false}, {"Row1/Vip", 0, true}, {"Row2/Normal", 0, true}};
  for (const auto& tap : TAPS) {
    app.Visit("GrownPack");
    // Cash is read anew for each tap, so every row states what that tap alone adds.
    const int before = app.Cash();
    app.Tap(tap.cell);
    EXPECT_EQ(app.Cash() - before, tap.cash) << tap.cell;
    EXPECT_EQ(IsWarned(), tap.warns) << tap.cell;
    if (IsWarned()) app.Back();
  }
}

TEST(OptionalPack, GivesWhatWasChosenAndEndsWithTheSecond) {
  // The first save can't be parsed and must count as an untouched pack. The second can, but its
  // choice of 50 lies past the end of the list, so that slot counts as empty.
  TestOffers app(
      {.save = {{"IndexItemOptionalPackageID_OPTIONAL_PACK_1", "{ broken"},
                {"IndexItemOptionalPackageID_OPTIONAL_PACK_2", R"({"IndexRewardSlot1":0,"IndexRewardSlot2":50})"}}});
  // The offer starts at 4 levels reached, so 3 is the last count without it.
  Player::Instance->MaxUnlockedLevel = 3;
  EXPECT_FALSE(app.IsOffered("OptionalPack"));
  Player::Instance->MaxUnlockedLevel = 4;
  app.Visit("OptionalPack");
  app.Tap("Pack2/Buy");
  EXPECT_TRUE(IsWarned()) << "the list has no such choice";
  app.Back();
  // Choice2 is tapped for both slots, but the second picker knows that the first slot holds it.
  // The amounts below show that the second slot took something else.
  for (const char* widget : {"Pack1/Slot1", "Choice2", "Confirm", "Pack1/Slot2", "Choice2", "Confirm"}) app.Tap(widget);
  const int titanium = app.Has(ECurrency::Titanium), keys = app.Has(ECurrency::GoldenKey);
  app.Buy("Pack1/Buy");
  EXPECT_EQ(app.Has(ECurrency::Titanium), titanium + 550) << "one choice can't fill both slots";
  EXPECT_EQ(app.Has(ECurrency::GoldenKey), keys + 2);
  EXPECT_TRUE(app.IsOffered("OptionalPack"));

  app.Visit("OptionalPack");
  // Slot 1 still has choice 0 from the save, so only slot 2 needs filling. Confirming without a
  // tap on a choice has to give a valid one, or the purchase would only warn.
  for (const char* widget : {"Pack2/Slot2", "Confirm"}) app.Tap(widget);
  app.Buy("Pack2/Buy");
  EXPECT_FALSE(IsOpen("UIOptionalPackage"));
  EXPECT_FALSE(app.IsOffered("OptionalPack"));
}

TEST(MonthPack, PaysEachOfThirtyDaysOnceAndEndsAtMidnight) {
  TestOffers app;
  const auto banner = IconShopPack::Named("IconShopVipMonthPack");
  const int before = app.Cash();
  banner->OnClick();
  app.world.Frames(30);
  app.Buy("Panel/Buy");
  EXPECT_FALSE(IsOpen("UIVipMonthPack"));
  int day = 1;
  // The days away add up to day 1, 2, 3, 8 and 28, and the days missed are paid as well: on day 8
  // the cash is up by 700 + 80 * 8 = 1340.
  for (const int away : {0, 1, 1, 5, 20}) {
    app.Skip(TimeSpan(away, 0, 2));
    EXPECT_EQ(app.Cash() - before, 700 + 80 * (day += away));
    EXPECT_TRUE(UserInfo::GetRemoveAds(TypeRemoveAds::RM_OpenChest_Ads));
  }
  // About 29 days and 13 hours have passed since the purchase, less than thirty full days, yet all
  // thirty are paid and the pack is over.
  app.Skip(TimeSpan(2, 13, 0));
  EXPECT_EQ(app.Cash() - before, 700 + 80 * 30);
  EXPECT_FALSE(banner->SecondsOwned());
  EXPECT_FALSE(UserInfo::GetRemoveAds(TypeRemoveAds::RM_OpenChest_Ads));
  EXPECT_FALSE(UserInfo::GetRemoveAds(TypeRemoveAds::RM_LuckeyWhell_Ads));
}

TEST(MonthPack, RunsNoLongerForADeviceWhoseClockWasAhead) {
  // The save has an end far in the future and one day claimed. Only the 29 days left may be paid,
  // 2320 in all, whatever that end says.
  TestOffers app({.save = {{"pur_vip_monthpackage", R"({"timeEnd":4102444800,"totalDayClaim":1,"isActive":true})"}}});
  const int before = app.Cash();
  app.Skip(TimeSpan(30, 0, 0));
  EXPECT_EQ(app.Cash() - before, 80 * 29);
  EXPECT_FALSE(MonthPackController::Current().Info(EMonthPack::Vip).isActive);
}

PackVehicleFixedContext& Sale() { return PackVehicleFixedContext::Current(); }

// Gives the packs' numbers in a row, such as "23", or nothing when the button at home is hidden,
// even if packs are still listed.
std::string PacksOnSale() {
  std::string packs;
  for (const PackVehicleModel& pack : Sale().GetAllPack()) packs += std::to_string(pack.indexPack);
  return TestOffers::IsOffered("VehiclePack") ? packs : "";
}

// The level has to be selected first: it is all that tells one defeat here from another.
void LoseAt(int level) {
  Player::Instance->SelectLevel(level);
  Sale().CanUnlockPack(true);
}

TEST(VehiclePacks, StartWithADefeatAndLeaveOneByOne) {
  TestOffers app;
  // Defeats at 5 and 9 start nothing, while 8 here and 6 in the next test do.
  for (int level : {5, 9}) LoseAt(level);
  EXPECT_EQ(PacksOnSale(), "");
  LoseAt(8);
  // One entry a day: pack 1 lasts three days, pack 2 five and pack 3 seven.
  for (const char* packs : {"123", "123", "123", "23", "23", "3", "3", ""}) {
    EXPECT_EQ(PacksOnSale(), packs);
    app.Skip(DAY);
  }
  // Loading again must not restart packs that have run out; only the success saved below does
  // that.
  Sale().LoadData();
  EXPECT_EQ(PacksOnSale(), "");
  MapController::Current().SaveSuccessMission(0);
  Sale().LoadData();
  EXPECT_EQ(PacksOnSale(), "123") << "who has passed the level is offered them again";
}

TEST(VehiclePacks, AVehicleThatThePlayerGetsLeavesTheWindow) {
  TestOffers app;
  // The player owns one of the three vehicles beforehand, so its pack is left out and the window
  // has two tabs.
  Player::Instance->AddTank(EVehicleId::CONTAINER_AUTOBOT);
  LoseAt(6);
  Arrival::Greet(false);
  app.world.Frames(30);
  EXPECT_FALSE(app.player.Shows("Tabs/Pack3")) << "two tabs";
  app.Tap("NotToday/Check");
  app.Tap("Tabs/Pack2");
  app.Buy("Panel/Buy");
  EXPECT_TRUE(Player::Instance->HasTank(EVehicleId::BASHER));
  EXPECT_TRUE(IsOpen("UIPopupRewardsShowVehicle"));
  EXPECT_EQ(PacksOnSale(), "1");
  Sale().LoadData();
  // The ticked "not today" has to survive the reload.
  EXPECT_FALSE(Sale().IsOpenWhenStartGame());
  // The last vehicle comes without a purchase, and must still close both the window and the sale.
  Player::Instance->AddTank(EVehicleId::TRUCK_137);
  EXPECT_FALSE(IsOpen("UIPopupVehiclePack"));
  EXPECT_EQ(Sale().StatePack(), ETimeType::CLOSE);
}

TEST(VehiclePacks, BrokenOnesAreDroppedAndOldDatesAreCapped) {
  engine::ExpectComplaint("isn't offered");
  // Pack 1 lists Gold without an amount and pack 2 lists nothing but Gold, so both are dropped
  // with the expected complaint, and only pack 3 remains.
  TestOffers app({.settings = R"({ "remote": {
                    "JSON_SALE_PACK_VEHICLE_1": { "totalDays": 3, "dictRewards": ["Bat Mobile-1", "Gold"] },
                    "JSON_SALE_PACK_VEHICLE_2": { "totalDays": 3, "dictRewards": ["Gold-5"] } } })"});
  app.store.Set("PREF_INFO_PACK_VEHICLE_FIXED", R"({ "eCurrentMode": 1, "TimeEndPack_1": "1/1/2099",
                                                     "TimeEndPack_2": "1/1/2099", "TimeEndPack_3": "1/1/2099" })");
  Sale().LoadData();
  // Stops the test here on failure, because the next line reads the first pack.
  ASSERT_EQ(PacksOnSale(), "3");
  // The saved end in 2099 is cut to six and a half days from now.
  EXPECT_NEAR(Sale().GetAllPack()[0].GetCooldown(), TimeSpan(6, 12, 0).TotalSeconds(), 30);
}

}  // namespace
}  // namespace ZD
