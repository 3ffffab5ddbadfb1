/*
 * Checks the boosters' effect on a tank and its drone, and what items cost. Both tests work on a
 * TestPlayer's inventory and create a TestDrive to have a battle; the first also tries an item
 * before there is one.
 */
#include "game/battle/item_game_manager.h"

#include <gtest/gtest.h>

#include "game/battle/test_drive.h"
#include "game/profile/test_player.h"
#include "game/vehicle/drones/drone_ship.h"

namespace ZD {
namespace {

TEST(BattleItems, HelpForTheWholeBattleAndAreUsedUp) {
  TestPlayer profile;
  Player& player = profile.player;
  player.itemInventory.AddQuantity(EItem::ATTACK_BOOSTER, 2);
  ItemGameManager::ExcuteItem(EItem::ATTACK_BOOSTER);
  EXPECT_EQ(player.itemInventory.GetQuantity(EItem::ATTACK_BOOSTER), 2) << "there is no battle";

  // The pigeon is equipped before the tank is made, so that the tank comes with a left drone to
  // compare.
  const auto pigeon = EquipmentResource::GetEquipment("PaperPigeon", ERarity::Common);
  player.ReceiveEquipment(pigeon);
  player.EquipEquipment(pigeon);
  BaseTank& tank = profile.world.Create("Drive").Add<TestDrive>().Tank();
  ASSERT_TRUE(tank.droneShipLeft);
  // These are read before any booster, as the checks below are multiples of them: an attack of 100
  // must become 112.
  const float damage = tank.Damage(), hp = tank.HP(), shots = tank.tankStats.AttackSpeed.Value(),
              drone = tank.droneShipLeft->Damage();
  EXPECT_FALSE(ItemGameManager::ExcuteItem(EItem::HP_BOOSTER)) << "the player has none";
  for (EItem item : {EItem::ATTACK_BOOSTER, EItem::ATK_SPEED_BOOSTER, EItem::HP_BOOSTER, EItem::EVASION_BOOSTER}) {
    player.itemInventory.AddQuantity(item, 1);
    EXPECT_TRUE(ItemGameManager::ExcuteItem(item));
  }
  EXPECT_FLOAT_EQ(tank.Damage(), damage * 1.12f);
  EXPECT_FLOAT_EQ(tank.droneShipLeft->Damage(), drone * 1.12f);
  EXPECT_FLOAT_EQ(tank.tankStats.AttackSpeed.Value(), shots * 1.11f);
  EXPECT_FLOAT_EQ(tank.HP(), hp * 1.12f);
  // Evasion is a flat bonus, so the check expects the plain 0.11 and no multiple of an earlier
  // value.
  EXPECT_FLOAT_EQ(tank.tankStats.Evasion.Value(), 0.11f);
  // Two were left from before the battle, the loop added one and used one: 2 + 1 - 1 = 2.
  EXPECT_EQ(player.itemInventory.GetQuantity(EItem::ATTACK_BOOSTER), 2);
}

TEST(BattleItems, TheFirstRevivalTakesOneAndLaterOnesThree) {
  TestPlayer profile;
  profile.world.Create("Drive").Add<TestDrive>().Tank();
  // Each pair is the change asked for and the stock after it. Adding 4 twice gives 8 and counts as
  // no revival; the first use takes 1 and leaves 7, the next two take 3 each and leave 4 and 1.
  for (auto [change, left] : {std::pair(4, 4), {4, 8}, {-1, 7}, {-1, 4}, {-1, 1}}) {
    profile.player.AddItem(EItem::Reviral, change, PlacementLog::Revival);
    EXPECT_EQ(profile.player.GetQuantityItem(EItem::Reviral), left);
  }
}

}  // namespace
}  // namespace ZD
