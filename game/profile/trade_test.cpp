/*
 * Runs trades against a player in a world of its own, first in single cases and then in a long
 * random play. For the play, BooksTest keeps a second account: each action enters what it should
 * gain or cost, and the result is compared with a fresh count of the inventories after every step.
 * Loading the profile again in between shows that what was traded had also been saved.
 */
#include "game/profile/trade.h"

#include <gtest/gtest.h>

#include <cmath>
#include <map>

#include "engine/core/test_complaints.h"
#include "engine/time/random.h"
#include "game/data/rewards/package.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/level_tables.h"
#include "game/profile/merge/merge_equipment_manager.h"
#include "game/profile/test_player.h"

namespace ZD {
namespace {

// The bases are built before the constructor's body, so the profile is already loaded when Hear
// begins to listen.
struct TradeTest : testing::Test, TestPlayer {
  std::vector<CurrencyChange> changes;
  TradeTest() { Messages::CurrencyChanged.Listen(this, &TradeTest::Hear); }
  void Hear(const CurrencyChange& change) { changes.push_back(change); }
};

TEST_F(TradeTest, ItHappensWhollyOrNotAtAll) {
  player.AddCash(100, PlacementLog::Mail);
  bool isBought = false;
  // Builds the same offer anew, as a window would at each tap. Require reads isBought while
  // building, not in Make, so only an offer built after the purchase is closed by it.
  auto offer = [&] {
    Trade trade(PlacementLog::Shop_Smuggle);
    trade.Require(!isBought).Take(ECurrency::Cash, 30).Take(EScroll::Armor, 2).Take(EScroll::Armor, 1);
    return trade.Give(Package::FromText("{Equipment Epic:1}")).Then([&] { isBought = true; });
  };
  player.AddScroll(EScroll::Armor, 2, PlacementLog::Mail);
  // The same object is tried three times. With 2 scrolls against 2 + 1 = 3 it fails but stays
  // open, as purses are counted anew at each check. With 12 scrolls it succeeds and leaves 9, and
  // cash goes from 100 to 70. The third try finds it closed.
  Trade trade = offer();
  EXPECT_FALSE(trade.Make()) << "prices of one kind add up";
  EXPECT_TRUE(trade.Lacks(EScroll::Armor));
  EXPECT_FALSE(trade.Lacks(ECurrency::Cash));
  EXPECT_EQ(player.Cash(), 100);

  player.AddScroll(EScroll::Armor, 10, PlacementLog::Mail);
  ASSERT_TRUE(trade.Make());
  EXPECT_FALSE(trade.Make());
  EXPECT_FALSE(offer().Make()) << "a second tap";
  // Reads the profile back from the store, so the checks below see what Make saved and not what
  // was left in memory.
  Load();
  EXPECT_EQ(player.Cash(), 70);
  EXPECT_EQ(player.ScrollQuanity(EScroll::Armor), 9);
  ASSERT_EQ(player.equipmentInventory.GetListEquipments().size(), 1u);
  // Given holds the reward as drawn: a definite piece, the same as the one in the inventory, with
  // its random flags cleared.
  const auto& shown = dynamic_cast<const EquipmentPacakge&>(*trade.Given().at(0));
  EXPECT_EQ(shown.baseEquipment, player.equipmentInventory.GetListEquipments()[0]->BaseId);
  EXPECT_FALSE(shown.random || shown.randomAll);
}

TEST_F(TradeTest, MistakesCostThePlayerNothing) {
  engine::Complaints complaints;
  // The negative price logs the first of the two complaints counted below, and closes the trade.
  EXPECT_FALSE(Trade(PlacementLog::Event).Take(ECurrency::Coin, -5).Make());

  Trade trade(PlacementLog::Event);
  // The first step throws and is logged as the second complaint; the next still runs, and Make
  // still returns true.
  trade.Then([] { throw std::runtime_error("broken"); }).Then([&] { player.SetDice(1); });
  EXPECT_TRUE(trade.Make());
  EXPECT_EQ(player.Dice(), 1);
  EXPECT_EQ(std::ranges::count(complaints.text, '\n'), 2) << complaints.text;
}

TEST_F(TradeTest, EachChangeIsToldWithItsPlacement) {
  player.AddCoin(300, PlacementLog::Mail);
  // Hiding updates of the coins on screen must not keep the message from being sent.
  player.IsHideUpdateUICoinNow = true;
  player.AddCoin(-500, PlacementLog::Shop_Coin);
  player.SetGas(-5);
  ASSERT_EQ(changes.size(), 3u);
  auto of = [](const CurrencyChange& c) { return std::tuple(c.kind, c.amount, c.before, c.total, c.placement); };
  // The amount told is the one asked for, while the total stops at zero: 300 - 500 is told as -500
  // with a total of 0. SetGas is told as a difference, so from 100 to -5 is -105.
  EXPECT_EQ(of(changes[1]), of({ECurrency::Coin, -500, 300, 0, PlacementLog::Shop_Coin}));
  EXPECT_EQ(of(changes[2]), of({ECurrency::Gas, -105, 100, 0, PlacementLog::None}));
}

TEST(ReducedPrice, HalvesGoToTheEvenNeighbourAndOnlyWhatWasFreeIsFree) {
  for (auto [price, reduced] : {std::pair(5, 2), {3, 2}, {1, 1}, {0, 0}}) EXPECT_EQ(ReducedPrice(price, 0.5f), reduced);
}

// Books beside the profile. Merging and raising levels only change one thing into another, so they count equipment in
// common pieces, and what has gone into its levels as coins and blueprints.
struct BooksTest : TradeTest {
  using Books = std::map<std::string, int64_t>;
  static constexpr const char* BASE_IDS[] = {"Stapler", "MusicBox", "Abacus", "PaperPigeon"};
  // Opened with whatever a new profile already holds, so its starting amounts needn't be known
  // here.
  Books books = Count();

  // Adds a piece to the books, or takes it out with a sign of -1. A rarity of number r counts as
  // 3^r common pieces, so one of number 2 is worth 9, the same as three of number 1. A piece of
  // level 3 also carries the costs of levels 2 and 3; level 1 costs nothing.
  static void Enter(Books& books, const EquipmentResource& piece, int sign) {
    books[piece.BaseId] += sign * std::lround(std::pow(3, static_cast<int>(piece.Rarity)));
    for (int level = 2; level <= piece.Level; ++level) {
      books["coins"] += sign * Tables::costUpgradeEquipment->GetCostUpgrade(level)->gold;
      books["blueprints"] += sign * Tables::costUpgradeEquipment->GetCostUpgrade(level)->scroll;
    }
  }
  Books Count() {
    Books counted{{"coins", player.Coin()}, {"cash", player.Cash()}};
    // The maps are compared with their keys, so an id whose last piece is gone must be there as 0,
    // not be absent.
    for (const char* baseId : BASE_IDS) counted[baseId] = 0;
    for (const ScrollResources* scrolls : player.scrollInventory.GetAllItems())
      counted["blueprints"] += scrolls->Quantity();
    for (const auto& piece : player.equipmentInventory.GetListEquipments()) Enter(counted, *piece, 1);
    return counted;
  }

  void Gain() {
    const int coins = engine::RandomInt(0, 2000), cash = engine::RandomInt(0, 30), scrolls = engine::RandomInt(0, 20);
    Package gift;
    gift.Add(CurrencyPackage(EMoney::Coin, coins));
    gift.Add(CurrencyPackage(EMoney::Cash, cash));
    gift.Add(ScrollPackage(true, false, scrolls));
    gift.Receive(PlacementLog::Mail);
    books["coins"] += coins;
    books["cash"] += cash;
    books["blueprints"] += scrolls;
  }
  void Buy() {
    const int cash = engine::RandomInt(0, 20);
    // The upper bound of RandomInt is exclusive: 4 gives the indices 0 to 3 of BASE_IDS.
    const auto piece = EquipmentResource::GetEquipment(BASE_IDS[engine::RandomInt(0, 4)],
                                                       static_cast<ERarity>(engine::RandomInt(0, 3)));
    const bool isBought = Trade(PlacementLog::Shop_Cash).Take(ECurrency::Cash, cash).Give(*piece->AsReward()).Make();
    // The books foretell the outcome. After a refusal they stay as they were, so the next count
    // also shows that nothing was taken.
    EXPECT_EQ(isBought, books["cash"] >= cash);
    if (!isBought) return;
    books["cash"] -= cash;
    Enter(books, *piece, 1);
  }
  void Sell(const std::shared_ptr<EquipmentResource>& piece) {
    // The second tap must fail, as the piece is no longer owned; hence 50 coins are entered once.
    // Coins and blueprints spent on its levels leave the books with it, since a sale doesn't
    // return them.
    for (int tap = 0; tap < 2; ++tap)
      Trade(PlacementLog::Sell_Equipment).Take(piece).Give(CurrencyPackage(EMoney::Coin, 50)).Make();
    books["coins"] += 50;
    Enter(books, *piece, -1);
  }
  // Enters nothing in the books: by the count in common pieces a merge must leave them as they
  // are.
  void Merge() {
    MergeEquipmentManager manager;
    manager.LoadData(player.equipmentInventory.SortFollowSlot(), ERarity::Transcended_3);
    const bool isAvailable = manager.CheckAvaiable();
    EXPECT_EQ(manager.QuickMergeOnclick(), isAvailable);
  }
  void Restart() {  // as after a crash: without a last save
    const float atk = player.TotalAtk;
    Load();
    EXPECT_EQ(player.TotalAtk, atk);
  }

  // Out of 100 draws, 25 gain, 40 buy, 20 raise a level, 6 equip, 5 sell, 3 merge and 1 restarts.
  // With nothing owned, every draw from 25 up buys, as the others need a piece.
  void Play(int draw) {
    const auto& owned = player.equipmentInventory.GetListEquipments();
    if (draw < 25) return Gain();
    if (draw < 65 || owned.empty()) return Buy();
    // A copy of the pointer, which keeps the piece alive when Sell takes it out of the list; its
    // rarity and level are read after that.
    const auto piece = owned[engine::RandomInt(0, static_cast<int>(owned.size()))];
    if (draw < 85) return void(player.UpgradeLevelEquipment(*piece));
    if (draw < 91) return piece->Equip();
    if (draw < 96) return Sell(piece);
    draw < 99 ? Merge() : Restart();
  }
};

TEST_F(BooksTest, TheyAlwaysBalance) {
  // A fixed seed repeats the same play, so a failure comes back at the same step.
  engine::SeedRandom(14);
  for (int step = 0; step < 3000; ++step) {
    Play(engine::RandomInt(0, 100));
    ASSERT_EQ(Count(), books) << "after step " << step;
    const auto& owned = player.equipmentInventory.GetListEquipments();
    ASSERT_EQ(std::ranges::count_if(owned, &EquipmentResource::IsWearing), player.TotalEquipmentWearing());
  }
  int64_t coins = 0;
  // Told amounts aren't cut off at zero, so one overdraft, such as 500 asked of 300, would leave
  // this sum below the coins owned.
  for (const CurrencyChange& change : changes) coins += change.kind == ECurrency::Coin ? change.amount : 0;
  EXPECT_EQ(coins, player.Coin()) << "each change was told, and none asked for more than was there";
}

}  // namespace
}  // namespace ZD
