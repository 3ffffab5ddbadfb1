/*
 * Checks the museum from its table through drops and bonuses to its window. The first tests work
 * on a player alone, the third plays a small battle, goes home and fights again, and the last
 * drives the testers' panel. Expected numbers lean on the table, such as 78 relics in all.
 */
#include <gtest/gtest.h>

#include "game/battle/hazards/test_small_battle.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/core/server_session.h"
#include "game/data/config/game_config_manager.h"
#include "game/garage/collections/museum/museum_item_owned_controller.h"
#include "game/modes/campaign/ui_popup_end_battle_campaign.h"
#include "game/profile/test_player.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

MuseumItemOwnedController& Museum() { return MuseumItemOwnedController::Current(); }
const DataItemMuseumElement& Relic(int kind) { return Tables::dataMuseum->dataItemMuseum.at(kind); }

TEST(Museum, EveryZoneHasThreeRelicsWithTextsAndABonus) {
  TestPlayer test;
  EXPECT_EQ(Tables::dataMuseum->dataItemMuseum.size(), 3u * GameConfigManager::MAX_ZONE);
  for (const auto& relic : Tables::dataMuseum->dataItemMuseum)
    EXPECT_TRUE(relic.Name().size() > 3 && relic.Desc().size() > 20 && relic.StatsBuff().starts_with("+"))
        << relic.Type;
}

TEST(Museum, ARelicCountsOnceAndOutlivesALostListOfDots) {
  TestPlayer test;
  const float hp = test.player.TotalHp;
  // Added twice, yet the health below rises by 15 only once.
  for (int i = 0; i < 2; ++i) Museum().AddItem(Relic(3));
  EXPECT_EQ(test.player.TotalHp, hp + 15);
  // Relic 3 is the first of the second zone, so the flag is in the second row of the saved text.
  EXPECT_TRUE(engine::Store::Current().GetText("MUSEUM_OWNED").starts_with("[[false,false,false],[true,false,false],"));
  EXPECT_TRUE(Museum().CheckAllNoti());

  // Only the dots are lost. After loading, the relic and its bonus must still be there, while its
  // dot is gone.
  engine::Store::Current().Delete("MUSEUM_NOTI");
  test.Load();
  EXPECT_EQ(Museum().CountOwned(), "1/78");
  EXPECT_EQ(test.player.TotalHp, hp + 15);
  EXPECT_FALSE(Museum().CheckAllNoti());
}

TEST(Museum, WhatBreaksGivesUpOneRelicWhichIsShownAndStrengthensTheNextBattle) {
  auto table = std::make_shared<DataMuseumConfig>(*engine::LoadTable<DataMuseumConfig>("dataMuseum"));
  // With one relic at 100 and the rest at 0 the draw is certain. The table has to be swapped
  // before the battle is made, because the draw happens as it begins.
  for (auto& relic : table->dataItemMuseum) relic.DropRate = 0;
  table->dataItemMuseum[1].DropRate = 100;
  Tables::dataMuseum.Use(table);
  SmallBattle battle("a Rifleman | b Hazards/Barrel | c Hazards/Barrel");
  // Measured before the relic is found, as the base for the second battle.
  const float damage = battle.Tank().Damage();
  const std::vector<GameUnit*> found = battle.world.FindAll<GameUnit>();
  // The raw pointers are turned into Refs, as a unit can vanish while others are being broken; the
  // test of unit in the loop skips those.
  for (const auto& unit : std::vector<engine::Ref<GameUnit>>(found.begin(), found.end()))
    if (unit && unit->unitType == EEnemyType::Hitable) {
      // The tank is put where the barrel stands, so that it can pick up what falls there. Both
      // barrels are broken, since either may hold the relic.
      battle.Put(unit->transform.Position());
      unit->TakeDamage(1e6f);
      battle.Pass(3);
    }
  ASSERT_EQ(Museum().CountOwned(), "1/78");
  ShowPopupEndBattle_Campaign(false);
  // The end screen brings its rewards in over time, so the test waits up to 8 seconds for exactly
  // one entry with the relic's name.
  EXPECT_TRUE(battle.Wait(8, [&] {
    return std::ranges::count(battle.world.FindAll<UIResourceItem>(), Relic(1).Name(), &UIResourceItem::GetName) == 1;
  }));

  UIGameplayManager::Instance->BackToHome();
  ASSERT_TRUE(battle.Reach("MainUI", 5));
  battle.Pass(2);
  WindowType::Find("UIMuseumPopup")->opener();
  battle.Pass(1);
  EXPECT_EQ(battle.player.Text("Zone1/Number"), "01");
  // Names in the window count from 1: Relic1 is kind 0, still missing, and Relic2 is kind 1, the
  // one just found.
  EXPECT_EQ(battle.player.Text("Zone1/Relic1/Name"), "???");
  EXPECT_TRUE(battle.player.Shows("Zone1/Relic2/Dot/Badge"));
  battle.player.Tap("Zone1/Relic2");
  battle.Pass(1);
  EXPECT_EQ(battle.player.Text("Panel/Bonus"), "+1 attack");
  // Opening the relic is what puts out its dot, and it was the only one lit.
  EXPECT_FALSE(Museum().CheckAllNoti());

  GameManager::Instance->PlayBattle();
  ASSERT_TRUE(battle.Wait(30, [] { return GameplayManager::IsRunning(); }));
  // The bonus reaches the tank only in a battle begun after the find.
  EXPECT_EQ(battle.Tank().Damage(), damage + 1);
  // Lets go of the altered table, which is shared and would otherwise stay in use.
  Tables::dataMuseum.Forget();
}

TEST(Museum, ATesterGrantsResetsAndDraws) {
  TestApp app;
  app.GoHome();
  // Set before the window opens, since its Show decides then whether the testers' panel appears.
  ServerSession::Current().UserRole = EUserRole::Tester;
  WindowType::Find("UIMuseumPopup")->opener();
  app.world.Frames(40);
  app.player.Tap("Cheats/Grant");
  EXPECT_EQ(app.player.Text("Zone1/Relic1/Name"), Relic(0).Name());
  app.player.Tap("Cheats/Reset");
  EXPECT_EQ(app.player.Text("Zone1/Relic1/Name"), "???");

  app.player.Tap("Cheats/Draw");
  // A relic with a chance of 5 in each battle takes 100 / 5 = 20 battles on average, whatever the
  // other two do. The result is random, hence the margin of a fifth.
  const float expected = 100 / Relic(0).DropRate;
  // Three numbers stand in the text, and stof reads just the first, which belongs to Relic 0.
  EXPECT_NEAR(std::stof(app.player.Text("Cheats/Rates")), expected, expected / 5);
  // There is no zone 99, so the old result must be cleared.
  app.player.Type("Cheats/Zone", "99");
  app.player.Tap("Cheats/Draw");
  EXPECT_EQ(app.player.Text("Cheats/Rates"), "");
}

}  // namespace
}  // namespace ZD
