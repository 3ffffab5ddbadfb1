// The three small games, played by taps against the real server.
#include <set>

#include "engine/store/test_folder.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/captains/captain_inventory.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/events/dice/dice_event_controller.h"
#include "game/events/jackpot/jackpot_controller.h"
#include "game/events/lucky_chest/item_mini_event_lucky_chest.h"
#include "game/events/lucky_chest/ui_popup_mini_event_lucky_chest.h"
#include "game/shop/store/iap_manager.h"
#include "game/shop/test_shop.h"
#include "game/ui/rewards/ui_show_reward.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

using engine::Date;
using engine::TimeSpan;
using enum ECurrency;

const Date DICE_WEEK(2026, 3, 5, 12), CHEST_WEEK(2026, 3, 19, 12);  // their first days

DiceEventController& Dice() { return DiceEventController::Current(); }
LuckyChestController& Chest() { return LuckyChestController::Current(); }
Player& Me() { return *Player::Instance; }

struct Fair : TestShop {
  explicit Fair(OnlineOptions options) : TestShop(std::move(options)) { CloseAll(); }

  void Enter(const std::string& game) {
    Tap("Activities/Strip/Open");
    Tap("Buttons/" + game);
    world.Frames(30);
  }
  bool IsOn(std::string_view button) { return player.Find(button).Need<engine::Button>().IsInteractable(); }
  void TakeRewards(double seconds) {
    // The wait lasts at most the given seconds. A failed ASSERT leaves this helper alone, not the
    // test that called it, but it does keep Hide from being called on null.
    ASSERT_TRUE(Wait(seconds, FindOpen<UIShowReward>));
    world.Frames(30);
    FindOpen<UIShowReward>()->Hide();
    world.Frames(30);
  }
  // Time passes while the server is away, so the game meets the new date on reconnecting; the
  // frames leave it room to do so. Windows are closed at the end, which makes this unfit for tests
  // of an open window.
  void ComeBackAfter(TimeSpan span) {
    SetServerDown(true);
    Skip(span);
    SetServerDown(false);
    world.Frames(70);
    CloseAll();
  }
};

// --- Dice

TEST(DiceTable, ShowsTheFacesOfItsPrizeAtTheOddsOfItsTable) {
  TestApp app;
  app.GoHome();
  using enum TypeResultDice;
  // Judges by the number of different faces, whatever their order: 6,6,6 is TripleSix, 4,4,4
  // Triple, 2,5,2 Double; with three different ones, 5,1,3 is ConsecutiveOdd and 1,2,4 NotSame.
  const auto kindOf = [](DiceFaces faces) {
    const std::set<int> all(faces.begin(), faces.end());
    if (all.size() == 1) return faces[0] == 6 ? TripleSix : Triple;
    if (all.size() == 2) return Double;
    return all == std::set{1, 3, 5} ? ConsecutiveOdd : all == std::set{2, 4, 6} ? ConsecutiveEven : NotSame;
  };
  const DataDiceEvent& table = *Tables::dataDiceEvent;
  std::map<TypeResultDice, int> counts;
  for (int i = 0, since = 0; i < 40000; ++i, ++since) {
    const int before = since;
    // The call changes since, which it sets to 0 on a triple six. The check below lets that prize
    // come at a count of 61 at the earliest and any other at 74 at the latest, so a count of 75
    // must bring it.
    const RewardDiceGame& prize = table.GetRandomDice(since);
    ASSERT_EQ(kindOf(prize.GetResultDice()), prize.Type);
    ASSERT_TRUE(prize.Type == TripleSix ? before > 60 && since == 0 : before < 75) << before;
    ++counts[prize.Type];
  }
  // 40000 throws divided by 400 give percent: 4000 hits read as 10, compared with the weight and
  // allowed to miss it by 2 points.
  for (const RewardDiceGame& prize : table.PrizeDiceGame) EXPECT_NEAR(counts[prize.Type] / 400.0, prize.Weight, 2);
}

TEST(DiceTable, IsPlayedFromTheFreeDiceToTheFirstGift) {
  Fair fair({.now = DICE_WEEK});
  fair.Enter("Dice");
  EXPECT_EQ(fair.player.Text("Page/Owned"), "10/10");
  fair.Give(Cash, 1000);
  const int cash = fair.Has(Cash);
  fair.Tap("Owned/Plus");
  for (int i = 0; i < 2; ++i) fair.Tap("Cash/Buy");
  EXPECT_FALSE(fair.IsOn("Cash/Buy"));
  EXPECT_EQ(fair.Has(Cash), cash - 120);
  fair.Tap("Money1/Pay");
  fair.device.Pay();
  EXPECT_EQ(fair.player.Text("Money1/Note"), "(1/3)");
  fair.player.Back();

  // The purchases have brought the 10 free dice to 70, so five throws leave 69 down to 65. Five is
  // also the count that opens the first gift, claimed below.
  for (int left = 69; left > 64; --left) {
    fair.Tap("Throw");
    EXPECT_EQ(Me().Dice(), left) << "it is settled before the dice lie still";
    fair.player.Back();
    fair.TakeRewards(6);
  }
  const int keys = fair.Has(SilverKey);
  fair.Tap("Page/Gifts");
  fair.Tap("Claim/Claim");
  fair.TakeRewards(1);
  EXPECT_TRUE(Dice().ClaimRewardBonus(5).empty());
  EXPECT_EQ(fair.Has(SilverKey), keys + 1);
  fair.player.Back();

  fair.Skip(TimeSpan(7, 0, 0));
  EXPECT_TRUE(fair.Wait(3, [&] { return !fair.player.Shows("Throw"); })) << "the window outlasts its event";
  EXPECT_FALSE(Dice().RollDice());
}

TEST(DiceTable, OpensByItselfAndGivesItsFreeDiceOnceADay) {
  Fair fair({.save = {{"PREF_NUMBER_OF_DICE", 9}}});
  const DataDiceEvent& table = *Tables::dataDiceEvent;
  EXPECT_EQ(Dice().GetState(), ETimeType::WAITING);
  // Bought while the event is still waiting: the paid dice must outlive the opening, the 9 from
  // the save must not.
  IAPManager::PurchaseNew(GameConfigManager::Product("dice_pack_1"));
  fair.device.Pay();
  fair.Skip(TimeSpan(1, 0, 0));
  ASSERT_TRUE(fair.Wait(3, [] { return Dice().IsOpen(); }));
  EXPECT_EQ(Me().Dice(), table.InAppPack1.Amount) << "a new season keeps only what was paid for after the last";

  // With the count lowered to 1, a second gift on the same day would show. On the next day the
  // dice are filled up to the limit, not raised by it.
  Me().SetDice(1);
  Dice().LoadData();
  EXPECT_EQ(Me().Dice(), 1);
  fair.ComeBackAfter(TimeSpan(1, 0, 0));
  EXPECT_EQ(Me().Dice(), table.MaxDiceReceiveFreeDice);
}

// --- Their shops

TEST(TokenShops, SellAgainOnANewDayWhileTheyAreOpen) {
  for (const char* shop : {"UIBuyDice", "UIShopChipJP"}) {
    Fair fair({.now = DICE_WEEK});
    fair.Give(Cash, 1000);
    WindowType::Find(shop)->opener();
    fair.world.Frames(30);
    for (int i = 0; i < 2; ++i) fair.Tap("Cash/Buy");
    EXPECT_FALSE(fair.IsOn("Cash/Buy"));
    // Written out instead of calling ComeBackAfter, which would close the shop; the point is a
    // window that stays open over the change of day.
    fair.SetServerDown(true);
    fair.Skip(TimeSpan(1, 0, 0, 0));
    fair.SetServerDown(false);
    fair.world.Frames(70);
    EXPECT_TRUE(fair.IsOn("Cash/Buy")) << shop;
    EXPECT_EQ(fair.player.Text("Cash/Note"), "(0/2)");
  }
}

// --- The lucky chest

TEST(LuckyChest, StopsItsLightAtWhatItPaysUntilTheBoardIsUsedUp) {
  Fair fair({.now = CHEST_WEEK});
  fair.Enter("LuckyChest");
  // There is no key yet, so opening asks first and Ok leads to the shop, where three packs bring
  // 50 keys.
  fair.Tap("Page/Open");
  fair.Tap("Buttons/Ok");
  fair.Give(Cash, 1000);
  for (const char* pack : {"Pack3/Buy", "Pack4/Buy"}) {
    fair.Tap(pack);
    fair.TakeRewards(1);
  }
  fair.Tap("Pack7/Buy");
  fair.device.Pay();
  fair.TakeRewards(1);
  fair.player.Back();

  fair.Tap("Page/Open");
  EXPECT_EQ(fair.player.Text("Page/Keys"), "49");
  ASSERT_EQ(Chest().Won().size(), 1u);
  fair.player.Back();
  ChestOwnSearson lit;
  // Notes the lit cell at each look until the rewards open; the last one noted is where the light
  // stopped, and it must be the place already drawn.
  fair.Wait(8, [&] {
    for (const engine::Object* cell : fair.player.Find("Page/Board").Children())
      if (auto* item = cell->Get<ItemMiniEventLuckyChest>(); item && cell->Child("Light")->IsActive())
        lit = item->Place();
    return FindOpen<UIShowReward>();
  });
  EXPECT_TRUE(lit.IsSame(Chest().Won()[0]));
  fair.TakeRewards(1);

  fair.Tap("OpenAll");
  fair.TakeRewards(50);
  // The eight openings of a board cost 36 keys together, the one by hand included, which leaves 14
  // of the 50.
  EXPECT_EQ(Chest().Inventory().key, 50 - 36);
  EXPECT_EQ(std::ranges::count(Chest().Board(), true, &ChestOwnSearson::owned), 8);
  EXPECT_FALSE(fair.IsOn("Page/Open"));
  fair.Tap("NewBoard");
  EXPECT_TRUE(fair.Wait(3, [&] { return fair.IsOn("Page/Open"); }));
  EXPECT_EQ(fair.player.Text("Open/Cost"), "x1");

  fair.Tap("OpenAll");
  fair.SetServerDown(true);
  EXPECT_TRUE(fair.Wait(6, [] { return !FindOpen<UIPopupMiniEventLuckyChest>(); }));
  EXPECT_EQ(Chest().Won().size(), 1u);
}

TEST(LuckyChest, HasItsCaptainOnlyAfterFortyOpenings) {
  Fair fair({.now = CHEST_WEEK});
  const DataEventLuckyChest& table = *Tables::dataLuckyChest;
  for (int tier = 0; tier < 5; ++tier)
    for (int i = 0; table.Has({tier, i}); ++i) EXPECT_TRUE(table.GetPackageIndex({tier, i}));
  Chest().AddKey(10000);
  Chest().AddChest(100);
  int openings = 0;
  for (; !CaptainInventory::Current().HasCaptain(ECaptain::Dorin_Kasket); ++openings) {
    if (Chest().IsBoardFull()) Chest().ResetRewardChest();
    // The highest tier has no weight through 40 openings, then gains 30/45 with each: 0.667 at 41,
    // 20 at 70, and 30 from 85 on. The captain can thus come with the 42nd opening at the
    // earliest, hence more than 41 below.
    EXPECT_NEAR(Chest().TierWeights().At(4), std::clamp(openings - 40, 0, 45) * 30 / 45.0, 0.001);
    ASSERT_TRUE(Chest().ChoiceReward());
  }
  EXPECT_GT(openings, 41);
  EXPECT_EQ(Chest().TierWeights().At(4), 0);
}

TEST(LuckyChest, GivesKeysForEveryFifthVideo) {
  Fair fair({.now = CHEST_WEEK});
  fair.Enter("LuckyChest");
  fair.Tap("Page/Shop");
  for (int videos = 1; videos <= 10; ++videos) {
    fair.Tap("Pack1/Buy");
    fair.device.WatchAd();
    fair.world.Frames(3);
    if (videos % 5 == 0) fair.TakeRewards(1);
    // Whole division: 4 videos give 0 keys, 5 give 3, 9 still 3 and 10 give 6.
    EXPECT_EQ(Chest().Inventory().key, videos / 5 * 3);
    EXPECT_FALSE(fair.IsOn("Pack1/Buy"));
    fair.Skip(TimeSpan::FromSeconds(61));
  }
  EXPECT_EQ(fair.player.Text("Pack1/Buy"), "All gone");
}

TEST(LuckyChest, KnowsTodaysVideosAfterARestart) {
  // Server and folder outlive the apps made in the loop, so each start reads what the one before
  // has saved; the count runs 0, 1, 2.
  TestServer server(CHEST_WEEK);
  const engine::TestDataFolder folder;
  for (int start = 0; start < 3; ++start) {
    const OnlineApp app(server);
    EXPECT_EQ(Chest().CurrentAdsDay(), start);
    Chest().WatchAdsPack(Tables::dataLuckyChest->packShop.at(0));
  }
  server.Pass(TimeSpan(1, 0, 0));
  const OnlineApp app(server);
  EXPECT_EQ(Chest().CurrentAdsDay(), 0);
}

TEST(LuckyChest, LosesItsKeysToANewSeasonAlone) {
  Fair fair({.now = CHEST_WEEK});
  Chest().AddKey(8);
  Chest().ChoiceReward();
  const int keys = Chest().Inventory().key;
  // A missing entry must not be taken for a new season, which would empty the keys and the prizes
  // won.
  for (const char* lost : {"PREF_LUCKY_CHEST_ADS", "PREF_REWARD_OWNED_LUCKY_CHEST", "PREF_LUCKY_CHEST_SEASON"}) {
    fair.store.Delete(lost);
    Chest().LoadData();
    EXPECT_EQ(Chest().Inventory().key, keys) << lost;
    EXPECT_EQ(Chest().Won().size(), 1u) << lost;
  }
  fair.Enter("LuckyChest");
  IAPManager::PurchaseNew(GameConfigManager::Product("lucky_chest_pack_1"));
  fair.Skip(TimeSpan(7, 0, 0));
  // The purchase began in the old season and is paid after its end, so its 12 keys belong to the
  // next one and are the only ones left there.
  fair.device.Pay();
  EXPECT_TRUE(fair.Wait(2, [] { return !FindOpen<UIPopupMiniEventLuckyChest>(); }));
  fair.ComeBackAfter(TimeSpan(21, 0, 0));
  EXPECT_TRUE(Chest().IsOpen());
  EXPECT_TRUE(Chest().Won().empty());
  EXPECT_EQ(Chest().Inventory().key, 12) << "what was paid for after the end";
}

// --- The slot machine

std::string Reels(const char* weights) { return std::string(R"({ "jackpot": { "weights": )") + weights + "} }"; }

TEST(SlotMachine, PaysForAPairWhereverItStands) {
  TestApp app;
  app.GoHome();
  const DataRewardJackpot& table = *Tables::dataRewardJackpot;
  // Addresses are compared, so equal contents in two places cannot hide a mistake. Without a pair
  // the first symbol pays, as 3,4,5 does for 3, and 99 is paid as 0.
  const std::pair<ReelSymbols, const Package*> cases[] = {
      {{5, 5, 0}, &table.rewards2[5]}, {{2, 6, 2}, &table.rewards2[2]}, {{3, 4, 4}, &table.rewards2[4]},
      {{3, 4, 5}, &table.rewards1[3]}, {{1, 1, 1}, &table.rewards3[1]}, {{99, 1, 2}, &table.rewards1[0]}};
  for (const auto& [symbols, reward] : cases) EXPECT_EQ(&table.GetReward(symbols), reward);
}

TEST(SlotMachine, StopsAtWhatItPays) {
  // With all the weight on symbol 1 the three reels can stop nowhere else, so prize and pictures
  // are known beforehand.
  Fair fair({.settings = Reels("[0, 1]")});
  fair.Enter("Jackpot");
  EXPECT_EQ(fair.player.Text("Pot"), "1.000");
  fair.Give(Cash, 500);
  fair.Tap("Spin");
  fair.Tap("Buttons/Ok");
  for (int i = 0; i < 2; ++i) fair.Tap("Cash/Buy");
  EXPECT_FALSE(fair.IsOn("Cash/Buy"));
  fair.player.Back();

  const int coins = fair.Has(Coin);
  fair.Tap("Spin");
  EXPECT_EQ(Me().ChipJP(), 9);
  EXPECT_EQ(fair.Has(Coin), coins + 12000);
  fair.player.Back();
  ASSERT_TRUE(fair.Wait(8, [&] { return fair.player.Shows("Machine/Prize"); }));
  for (const std::string reel : {"Reel1", "Reel2", "Reel3"}) {
    const engine::Object& result = fair.player.Find(reel + "/Top/Strip/Cell0");
    EXPECT_NEAR(result.transform.Position().y, fair.player.Find(reel).transform.Position().y, 0.01);
    EXPECT_EQ(result.Need<engine::Image>().picture, JackpotController::Instance->sprReward[1]);
  }
  EXPECT_EQ(fair.player.Text("Pot"), "1.002");

  fair.Tap("SpinTen");
  fair.Tap("Cancel");
  fair.server.SetDown(true);
  JackpotController::Instance->PlayJPRequest(0, {});
  fair.world.Frames(400);
  EXPECT_EQ(Me().ChipJP(), 9) << "a spin that is cut off";
  EXPECT_EQ(fair.Has(Coin), coins + 12000);
  fair.Skip(TimeSpan(1, 0, 0));
  fair.SetServerDown(false);
  EXPECT_EQ(JackpotController::CountChipByCash(), 0);
}

TEST(SlotMachine, StaysLockedAfterAJackpotUntilTheLastOfTen) {
  // The weight lies on symbol 0 alone, so each of the ten spins is a jackpot.
  Fair fair({.settings = Reels("[1]"), .save = {{"chipjp", 25}}});
  fair.Enter("Jackpot");
  const int cash = fair.Has(Cash);
  fair.Tap("SpinTen");
  fair.Tap("Won/Take");
  EXPECT_TRUE(fair.player.Shows("Lock"));
  fair.TakeRewards(12);
  // The first win takes the pot of 1000 and 20 more; the other nine bring just 20 each, 1200 in
  // all.
  EXPECT_EQ(fair.Has(Cash), cash + 1020 + 9 * 20);
  EXPECT_EQ(Me().ChipJP(), 15);
  EXPECT_EQ(fair.player.Text("Pot"), "1.000");
  fair.Tap("Page/Winners");
  fair.world.Frames(30);
  EXPECT_EQ(fair.player.Text("Winner/Score"), "1020");
  EXPECT_TRUE(fair.player.Shows("Winner/Mine"));
}

}  // namespace
}  // namespace ZD
