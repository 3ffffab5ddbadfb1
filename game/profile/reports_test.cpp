/*
 * Checks that changes to the profile reach their two listeners, analytics and the daily quests.
 * The tests act on the player alone and then read the recorded analytics events or the quests'
 * stored progress.
 */
#include <gtest/gtest.h>

#include "game/core/clock/timer_system.h"
#include "game/core/server_session.h"
#include "game/profile/merge/merge_equipment_manager.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/test_player.h"
#include "game/services/analytics/firebase_manager.h"
#include "game/services/test_services.h"

namespace ZD {
namespace {

struct ReportsTest : testing::Test, TestPlayer {
  TestServices device;
};

TEST_F(ReportsTest, AnalyticsHearWhatIsEarnedAndSpent) {
  FirebaseManager::Current().Start();
  player.AddCoin(300, PlacementLog::Mail);
  player.AddCoin(-500, PlacementLog::Shop_Coin);
  player.AddCash(0, PlacementLog::Event);
  player.SetGas(3);
  // The sign of a change picks the event: the loss of 500 coins is the single spend among the
  // three, and its placement becomes the item name.
  EXPECT_EQ(device.events,
            (TestServices::Lines{"earn_virtual_currency", "spend_virtual_currency", "earn_virtual_currency"}));
  EXPECT_EQ(device.parameters["spend_virtual_currency"]["item_name"].AsText(), "Shop_Coin");

  player.CompleteLevel();
  EXPECT_EQ(device.properties["current_level"].AsText(), "1");
}

TEST_F(ReportsTest, DailyQuestsCountCashAndMerges) {
  // Quest progress is dropped until the server login has succeeded, so clock, session and time
  // come first.
  TimerSystem& clock = world.Create("Clock").Add<TimerSystem>();
  clock.Init();
  ServerSession::Current().IsLoadDataSuccess = true;
  clock.LoadUTCTimeServer(engine::Date(2030, 5, 1, 12));

  // Only spending counts: 30 and 5 make 35, and the 100 received leave no trace.
  for (int cash : {100, -30, -5}) player.AddCash(cash, PlacementLog::Event);
  // Six equal pieces merge in two groups of three, hence the progress of 2.
  for (int i = 0; i < 6; ++i) player.ReceiveEquipment(EquipmentResource::GetEquipment("Stapler"));
  MergeEquipmentManager manager;
  manager.LoadData(player.equipmentInventory.SortFollowSlot(), ERarity::Transcended_3);
  manager.QuickMergeOnclick();
  EXPECT_EQ(DailyQuestManager::GetDailyRecord(EDailyQuestId::PAY_CASH_200).progress, 35);
  EXPECT_EQ(DailyQuestManager::GetDailyRecord(EDailyQuestId::MERGE_EQUIPMENT).progress, 2);
}

}  // namespace
}  // namespace ZD
