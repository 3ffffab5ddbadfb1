/*
 * Runs QuickMerge against a test player's inventory and compares what is owned afterwards, written
 * as "rarity:level " for each piece. The tests cover the counting of merges, the refund for levels
 * and the sparing of worn pieces. All pieces share one base id, so they fall into a single group.
 */
#include "game/profile/merge/quick_merge.h"

#include <gtest/gtest.h>

#include "game/data/tables/level_tables.h"
#include "game/profile/test_player.h"

namespace ZD {
namespace {

struct QuickMergeTest : testing::Test, TestPlayer {
  std::shared_ptr<EquipmentResource> Give(int rarity, int level = 1) {
    auto item = EquipmentResource::GetEquipment("Stapler", static_cast<ERarity>(rarity), level);
    player.ReceiveEquipment(item);
    return item;
  }
  // The rarities and levels of all pieces, the rarest first.
  std::string Owned() const {
    std::string shown;
    for (const auto& item : player.equipmentInventory.SortFollowRarity())
      shown += std::to_string(static_cast<int>(item->Rarity)) + ":" + std::to_string(item->Level) + " ";
    return shown;
  }
};

TEST_F(QuickMergeTest, ThreePiecesMakeOneOfTheNextRarity) {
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
    // The cases share one player, so each begins by emptying the inventory. The loop runs over a
    // copy of the list, as removing pieces changes the original.
    for (auto items = player.equipmentInventory.GetListEquipments(); const auto& item : items)
      player.RemoveEquipment(item->Id);
    for (int rarity : c.given) Give(rarity);
    // Planning comes after the giving, since the constructor reads the inventory. Nine pieces of
    // rarity 9 end as three of rarity 10, because nothing goes beyond the cap.
    QuickMerge merge(ERarity::Transcended_3);
    EXPECT_EQ(merge.CheckAvaiable(), c.merges > 0);
    EXPECT_EQ(merge.Merge().merges, c.merges);
    EXPECT_EQ(Owned(), c.owned);
  }
}

TEST_F(QuickMergeTest, WhatWasSpentComesBack) {
  // Four pieces make one and leave one. The refund is due only if the piece of level 5 is consumed
  // and one of level 1 stays.
  for (int level : {5, 1, 1, 1}) Give(0, level);
  int coins = 0, scrolls = 0;
  for (int level = 2; level <= 5; ++level) {
    coins += Tables::costUpgradeEquipment->GetCostUpgrade(level)->gold;
    scrolls += Tables::costUpgradeEquipment->GetCostUpgrade(level)->scroll;
  }
  QuickMerge(ERarity::Transcended_3).Merge();
  EXPECT_EQ(Owned(), "1:1 0:1 ");
  EXPECT_EQ(player.Coin(), coins);
  EXPECT_EQ(player.scrollInventory.GetQuantity(EScroll::Weapon), scrolls);
}

TEST_F(QuickMergeTest, WornPiecesAndTheirEqualsStay) {
  auto worn = Give(1, 7);
  player.EquipEquipment(worn);
  // The three of rarity 1 equal the worn piece and stay out of the plan; the three of rarity 0
  // make one more. With the worn one that gives five.
  for (int i = 0; i < 3; ++i) Give(1), Give(0);
  QuickMerge(ERarity::Transcended_3).Merge();
  EXPECT_EQ(Owned(), "1:7 1:1 1:1 1:1 1:1 ");
  EXPECT_EQ(player.GetEquipmentWearing(0), worn);
}

}  // namespace
}  // namespace ZD
