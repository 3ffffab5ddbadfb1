/*
 * Plays the garage through its buttons and compares what the screen shows with what the profile
 * holds. Tests go home first, then hand the player equipment, tap by control path and let frames
 * pass before looking, since windows and badges need time to follow. Costs are read from the
 * tables, so most sums stay right when a table is changed.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "game/app/test_app.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/data/data_system.h"
#include "game/data/tables/level_tables.h"
#include "game/garage/equipment_collection_point.h"
#include "game/profile/player.h"
#include "game/vehicle/base_tank.h"

namespace ZD {
namespace {

struct Garage : testing::Test, TestApp {
  // The tests read Level and IsWearing through the returned pointer after the buttons have acted,
  // so the inventory has to hold this very object and not a copy.
  static std::shared_ptr<EquipmentResource> Give(const char* baseId, ERarity rarity = ERarity::Common) {
    auto item = EquipmentResource::GetEquipment(baseId, rarity);
    Player::Instance->ReceiveEquipment(item);
    return item;
  }
  // The 40 frames let a window open or close before the next tap looks for its control. Tests that
  // want to be quicker than that call player.Tap.
  void Press(const char* button) {
    player.Tap(button);
    world.Frames(40);
  }
};

TEST_F(Garage, WhatIsPutOnCountsInTheNextBattleAndAfterARestart) {
  GoHome();
  Player& profile = *Player::Instance;
  const float hpBefore = profile.TotalHp;
  EXPECT_FALSE(player.Shows("Garage/Dot/Badge"));
  const auto armor = Give("BarnDoor");
  world.Frames(35);
  EXPECT_TRUE(player.Shows("Garage/Dot/Badge"));

  Press("Tabs/Garage");
  Press("Content/Cell");
  Press("Buttons/Equip");
  EXPECT_FALSE(player.Shows("UI Popup Select Equipment"));
  EXPECT_FALSE(player.Shows("Content/Cell")) << "it is on the vehicle now";
  const float hp = profile.TotalHp;
  EXPECT_EQ(hp, hpBefore + armor->GetStats());
  // The number is rounded by nearbyint, which by default takes halves to the even neighbour: 2.5
  // gives 2 and 3.5 gives 4.
  EXPECT_EQ(player.Text("Hp/Number"), std::to_string(static_cast<int>(std::nearbyint(hp))));
  Press("Tabs/Battle");
  EXPECT_FALSE(player.Shows("Garage/Dot/Badge"));

  // Loading the profile again stands for the restart: what was put on has to come back from the
  // save.
  engine::RoutineHandle loading = engine::RunApart(profile.InitData());
  ASSERT_TRUE(Wait(2, [&] { return loading.IsDone(); }));
  // Asserted rather than expected, as the next line reads through the pointer. That one compares
  // Ids, so it also holds when loading builds new objects.
  ASSERT_TRUE(profile.GetEquipmentWearing(1));
  EXPECT_EQ(profile.GetEquipmentWearing(1)->Id, armor->Id);

  StartLevel();
  ASSERT_TRUE(Wait(20, [] { return GameplayManager::IsRunning(); }));
  EXPECT_GE(GameplayManager::Instance->CurrenTank()->HP(), hp);
}

TEST_F(Garage, LevelsCostCoinsAndBlueprints) {
  GoHome();
  Player& profile = *Player::Instance;
  const auto armor = Give("BarnDoor");
  profile.EquipEquipment(armor);
  auto cost = [](int level) { return *Tables::costUpgradeEquipment->GetCostUpgrade(level); };
  // Taking off what the player has already leaves exactly the price of levels 2, 3 and 4, whatever
  // the profile began with.
  profile.AddCoin(cost(2).gold + cost(3).gold + cost(4).gold - profile.Coin(), PlacementLog::None);
  Press("Tabs/Garage");
  Press("Armor");
  Press("Buttons/LevelUp");
  EXPECT_TRUE(GameManager::Instance->IsShowDialog) << "there are no blueprints";
  EXPECT_EQ(armor->Level, 1);
  GameManager::Instance->HideDialog();
  world.Frames(30);

  // Blueprints for two levels meet coins for three, so Max must stop at level 3 with the coins for
  // level 4 unspent.
  profile.AddScroll(EScroll::Armor, cost(2).scroll + cost(3).scroll, PlacementLog::None);
  const float hp = profile.TotalHp;
  Press("Buttons/Max");
  EXPECT_EQ(armor->Level, 3) << "as far as the blueprints reach";
  EXPECT_EQ(profile.scrollInventory.GetQuantity(EScroll::Armor), 0);
  EXPECT_EQ(profile.Coin(), cost(4).gold);
  EXPECT_GT(profile.TotalHp, hp);
  Press("Buttons/UnEquip");
  EXPECT_FALSE(profile.GetEquipmentWearing(1));
  EXPECT_TRUE(player.Shows("Content/Cell"));
}

TEST_F(Garage, SellingPaysBackTheLevels) {
  GoHome();
  Player& profile = *Player::Instance;
  const auto armor = Give("BarnDoor", ERarity::Rare);
  // Setting the level directly costs nothing, so the coins noted below are those from before the
  // sale.
  armor->Level = 3;
  profile.EquipEquipment(armor);
  const float hp = profile.TotalHp;
  const int coins = profile.Coin();
  const auto second = *Tables::costUpgradeEquipment->GetCostUpgrade(2);
  const auto third = *Tables::costUpgradeEquipment->GetCostUpgrade(3);
  Press("Tabs/Garage");
  Press("Armor");
  Press("UI Popup Select Equipment/Panel/Sell");
  Press("UI Sell Equipment/Panel/Sell");
  EXPECT_FALSE(player.Shows("UI Popup Select Equipment"));
  EXPECT_FALSE(profile.GetEquipmentWearing(1));
  EXPECT_TRUE(profile.equipmentInventory.GetListEquipments().empty());
  EXPECT_LT(profile.TotalHp, hp);
  // Levels 2 and 3 are paid back in full on top of 4500 coins; the blueprints follow the same sum
  // with 18.
  EXPECT_EQ(profile.Coin() - coins, 4500 + second.gold + third.gold);
  EXPECT_EQ(profile.scrollInventory.GetQuantity(EScroll::Armor), 18 + second.scroll + third.scroll);
}

TEST_F(Garage, CollectorsCountEveryRarity) {
  GoHome();
  // All three pieces share one base id and differ in rarity and level, so a count by base id alone
  // would miss the total.
  Give("BarnDoor", ERarity::PerfectEpic)->Level = 2;
  Give("BarnDoor")->Level = 5;
  Give("BarnDoor", ERarity::Transcended_3);
  EXPECT_EQ(EquipmentCollectionPoint::GetTotalPoint(), 179 + 243);
}

TEST_F(Garage, ShowsAllCoinsToWhoHurriesIn) {
  GoHome();
  Player::Instance->AddCoin(1250, PlacementLog::None);
  // A bare Tap follows the gain at once, while the number at home is still running up. After 90
  // frames the garage must show the whole sum.
  player.Tap("Tabs/Garage");
  world.Frames(90);
  EXPECT_EQ(player.Text("Coins"), "1,250") << "those at home were still being counted";
}

TEST_F(Garage, ADoubleTapPutsOnOnce) {
  GoHome();
  const auto drone = Give("PaperPigeon");
  Press("Tabs/Garage");
  Press("Content/Cell");
  // No frames are run between the two taps, so the second comes before the window has had time to
  // close.
  player.Tap("Buttons/Equip");
  Press("Buttons/Equip");
  EXPECT_TRUE(drone->IsWearing);
  EXPECT_FALSE(player.Shows("Vehicle/Question")) << "there is nothing to replace";
}

TEST_F(Garage, AThirdDroneAsksWhichOneItReplaces) {
  GoHome();
  Player& profile = *Player::Instance;
  // Drones have slots 4 and 5. Both are filled here, so the third finds no free place.
  for (const char* drone : {"PaperPigeon", "SingingKettle"}) profile.EquipEquipment(Give(drone));
  const auto left = profile.GetEquipmentWearing(4), right = profile.GetEquipmentWearing(5);
  const auto third = Give("PaperPigeon", ERarity::Rare);
  Press("Tabs/Garage");
  Press("Content/Cell");
  Press("Buttons/Equip");
  // Equip alone changes nothing while both slots are taken; only the tap on a drone's Swap
  // decides. The module's place must offer none.
  EXPECT_FALSE(third->IsWearing);
  EXPECT_FALSE(player.Shows("ModuleLeft/Swap"));
  Press("DroneRight/Swap");
  EXPECT_EQ(profile.GetEquipmentWearing(4), left);
  EXPECT_EQ(profile.GetEquipmentWearing(5), third);
  // The replaced drone has to lose its mark too, or it would count as worn without having a slot.
  EXPECT_FALSE(right->IsWearing);
  EXPECT_FALSE(player.Shows("DroneLeft/Swap"));
}

}  // namespace
}  // namespace ZD
