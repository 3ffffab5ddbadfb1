/*
 * Tests the quick merge from the planning to the popups. Most tests give a player some pieces,
 * merge them and compare what is left as a text such as "1:1 0:3 ", the rarity and level of each
 * piece with a space after it. Two go through QuickMergeController, which also takes worn pieces,
 * and the last one runs the game to see the rewards.
 */
#include <gtest/gtest.h>

#include "game/app/test_app.h"
#include "game/data/tables/level_tables.h"
#include "game/profile/merge/merge_equipment_manager.h"
#include "game/profile/merge/quick_merge_controller.h"
#include "game/profile/test_player.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {
namespace {

constexpr ERarity MAX = ERarity::Transcended_3;

struct QuickMergeTest : testing::Test, TestPlayer {
  MergeEquipmentManager manager;

  std::shared_ptr<EquipmentResource> Give(int rarity, int level = 1, const char* baseId = "Stapler") {
    auto item = EquipmentResource::GetEquipment(baseId, static_cast<ERarity>(rarity), level);
    player.ReceiveEquipment(item);
    return item;
  }
  DataQuickMerge::Items Listed() const { return player.equipmentInventory.SortFollowSlot_MaxRarity(MAX); }
  bool Merge() {
    manager.LoadData(Listed(), MAX);
    return manager.QuickMergeOnclick();
  }
  // The rarities and levels of all pieces, the rarest first.
  std::string Owned() const {
    std::string shown;
    for (const auto& item : player.equipmentInventory.SortFollowRarity())
      shown += std::to_string(static_cast<int>(item->Rarity)) + ":" + std::to_string(item->Level) + " ";
    return shown;
  }
  // The price of raising a piece from level 1: for 5 it adds up the levels 2 to 5, for 1 nothing.
  static LevelCost CostUpTo(int top) {
    LevelCost sum;
    for (int level = 2; level <= top; ++level) {
      sum.gold += Tables::costUpgradeEquipment->GetCostUpgrade(level)->gold;
      sum.scroll += Tables::costUpgradeEquipment->GetCostUpgrade(level)->scroll;
    }
    return sum;
  }
};

TEST_F(QuickMergeTest, ThreePiecesMakeOneOfTheNextRarity) {
  // In the third case six commons make two pieces, which join the one of rarity 1 to make a single
  // piece of rarity 2: 2 + 1 = 3 merges. In the last, the three new pieces stay, as they are at
  // the ceiling.
  struct {
    std::vector<int> given;
    const char* owned;
    int merges;
  } cases[] = {
      {{0, 0, 0}, "1:1 ", 1},
      {{0, 0, 1}, "1:1 0:1 0:1 ", 0},
      {{1, 0, 0, 0, 0, 0, 0}, "2:1 ", 3},
      {{9, 9, 9, 9, 9, 9, 9, 9, 9}, "10:1 10:1 10:1 ", 3},
  };
  for (const auto& c : cases) {
    // The cases share one player, so each starts by clearing out the pieces of the one before.
    for (const auto& item : player.equipmentInventory.SortFollowSlot()) item->Remove();
    for (int rarity : c.given) Give(rarity);
    EXPECT_EQ(DataQuickMerge(Listed(), MAX).CountMerge, c.merges);
    EXPECT_EQ(Merge(), c.merges > 0);
    Load();
    EXPECT_EQ(Owned(), c.owned);
  }
}

// Of four commons one is left over, here that of level 3. So only the price of level 5 comes back,
// as the other two were never raised.
TEST_F(QuickMergeTest, WhatWasSpentComesBackOnce) {
  for (int level : {5, 1, 1, 3}) Give(0, level);
  EXPECT_TRUE(Merge());
  EXPECT_FALSE(manager.QuickMergeOnclick()) << "a second tap";
  EXPECT_EQ(Owned(), "1:1 0:3 ");
  EXPECT_EQ(player.Coin(), CostUpTo(5).gold);
  EXPECT_EQ(player.ScrollQuanity(EScroll::Weapon), CostUpTo(5).scroll);
}

// Both worn pieces have the same base id, and the rare one's slot comes first, so its rarity 2 is
// the ceiling. The three loose commons make one piece of rarity 1, while the three of rarity 2
// stay as they are.
TEST_F(QuickMergeTest, WornPiecesAndTheirEqualsStay) {
  auto rare = Give(2, 7, "MusicBox"), common = Give(0, 4, "MusicBox");
  rare->Equip();
  common->Equip();
  for (int i = 0; i < 3; ++i) Give(2, 1, "MusicBox"), Give(0, 1, "MusicBox");
  Merge();
  EXPECT_EQ(Owned(), "2:7 2:1 2:1 2:1 1:1 0:4 ");
  EXPECT_EQ(player.GetEquipmentWearing(2), rare);
  EXPECT_EQ(player.GetEquipmentWearing(3), common);
}

TEST_F(QuickMergeTest, APlanThatNoLongerFitsTakesNothing) {
  // Each change comes after the plan and hits one of its pieces: Equip makes it a worn one, Remove
  // takes it away.
  for (auto change : {&EquipmentResource::Equip, &EquipmentResource::Remove}) {
    for (const auto& item : Listed()) item->Remove();
    const auto first = Give(0);
    Give(0), Give(0);
    manager.LoadData(Listed(), MAX);
    ((*first).*change)();
    // Taken after the change, so that the comparison shows only what the refused merge did.
    const std::string before = Owned();
    EXPECT_FALSE(manager.QuickMergeOnclick());
    EXPECT_EQ(Owned(), before);
  }
}

// The worn piece of level 5 is merged as well, so its price comes back and nothing is worn until
// EquipEquipmentWearning puts the new piece into slot 0. The lone MusicBox has no partners and
// stays.
TEST_F(QuickMergeTest, TheControllerSparesNothingAndDressesThePlayerAgain) {
  for (int level : {1, 1, 1}) Give(0, level);
  Give(0, 5)->Equip();
  Give(0, 2, "MusicBox");
  QuickMergeController controller;
  ASSERT_TRUE(controller.CheckMergeAvaiable(Listed(), MAX));
  EXPECT_EQ(controller.MergingBaseIds(), std::vector<std::string>{"Stapler"});
  EXPECT_TRUE(controller.QuickMergeOnclick());
  EXPECT_EQ(Owned(), "1:1 0:1 0:2 ");
  EXPECT_EQ(player.Coin(), CostUpTo(5).gold);
  EXPECT_FALSE(player.HasEquipmentWearing());
  controller.EquipEquipmentWearning();
  EXPECT_EQ(player.GetEquipmentWearing(0)->Rarity, ERarity::Great);
}

// The piece of rarity 1 is at the ceiling and still taken: its level 4 is refunded, and two pieces
// of level 1 are left. The one of rarity 2 is above the ceiling and keeps its level 6.
TEST_F(QuickMergeTest, TheControllerTakesPiecesAtItsCeilingButNoneAbove) {
  for (int rarity : {0, 0, 0}) Give(rarity);
  Give(1, 4), Give(2, 6);
  QuickMergeController controller;
  ASSERT_TRUE(controller.CheckMergeAvaiable(Listed(), ERarity::Great));
  EXPECT_TRUE(controller.QuickMergeOnclick());
  EXPECT_EQ(Owned(), "2:6 1:1 1:1 ");
  EXPECT_EQ(player.Coin(), CostUpTo(4).gold);
}

struct QuickMergeAtHome : testing::Test, TestApp {
  // The kinds of rewards in the cells of the popup, which a tap then closes.
  std::vector<EPackage> LookAndClose() {
    // Frames must pass before there are cells to find, and again after Back, as closing the first
    // popup opens the next.
    world.Frames(120);
    std::vector<EPackage> kinds;
    for (UIResourceItem* cell : world.FindAll<UIResourceItem>())
      if (cell->IsRunning() && cell->Reward()) kinds.push_back(cell->Reward()->Kind());
    player.Back();
    world.Frames(60);
    return kinds;
  }
};

TEST_F(QuickMergeAtHome, TheNewPiecesAreShownAndThenTheRefund) {
  GoHome();
  // The level 12 is there so that both coins and blueprints come back.
  for (int level : {12, 1, 1})
    Player::Instance->ReceiveEquipment(EquipmentResource::GetEquipment("Stapler", ERarity::Common, level));
  MergeEquipmentManager manager;
  manager.LoadData(Player::Instance->equipmentInventory.SortFollowSlot(), MAX);
  ASSERT_TRUE(manager.QuickMergeOnclick());
  int claimed = 0;
  manager.ShowRewardPack([&] { ++claimed; });
  EXPECT_EQ(LookAndClose(), std::vector{EPackage::Equipment});
  // It ran as the first popup closed and the refund opened; closing the refund must not run it
  // again.
  EXPECT_EQ(claimed, 1);
  EXPECT_EQ(LookAndClose(), (std::vector{EPackage::Currency, EPackage::Scroll}));
  EXPECT_EQ(claimed, 1);
}

}  // namespace
}  // namespace ZD
