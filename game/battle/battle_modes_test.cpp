#include "engine/store/store.h"
#include "game/app/test_app.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/input_controller.h"
#include "game/battle/maps/door_next_wave.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/obstacles/obstacle.h"
#include "game/battle/props/followers.h"
#include "game/battle_ui/ui_popup_end_battle_campaign.h"
#include "game/core/game_manager.h"
#include "game/units/enemy.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/move_control.h"

namespace ZD {
namespace {

struct Director : testing::Test, TestApp {
  // On a map of its own, with that row in it.
  void Land(const std::string& row = "#.........#", const char* level = "1-8",
            EModeGamePlay mode = EModeGamePlay::CAMPAIGN) {
    world.DefineTemplate("Own.map",
                         "legend valley\nmap\nggggrrrgggg  ###.....###  x3\n###..D..###\n#.........#  "
                         "x3\n#R.......R#\n#.........#  x3\n" +
                             row + "\n#.........#  x3\n#....S....#\n###########\n");
    for (const char* map : {"5", "8"})
      world.DefineTemplate(std::string("Maps/zone_1/zone_1_level_") + map, R"({ "extends": "Own" })");
    StartOptions::Current().SetLevel(level);
    StartGame();
    if (mode != EModeGamePlay::CAMPAIGN) {
      ASSERT_TRUE(Wait(15, [] { return GameplayManager::IsRunning(); }));
      GameManager::Instance->CurrentModeGameplay = mode;
      GameManager::Instance->PlayBattle();
      ASSERT_TRUE(Wait(15, [] { return !GameplayManager::IsRunning(); }));
    }
    ASSERT_TRUE(Wait(15, [] { return GameplayManager::Instance && director().CurrenTank() && Tank().IsInitialize; }));
    world.Frames(60);
  }
  static GameplayManager& director() { return *GameplayManager::Instance; }
  static BaseTank& Tank() { return *director().CurrenTank(); }
  static void Fell(size_t target) { MapCreator::Instance->currentMap->conditionals.at(target)->TakeDamage(1e9f); }
};

TEST_F(Director, WhateverComesFirstInAFrameDecides) {
  Land("#.........#", "1-5");
  director().SetState(GameState::GameOver);  // giving up
  Tank().isImmortaling = false;
  Tank().TakeDamage(1e9f, nullptr);
  Fell(0);
  Fell(1);
  director().EscortEnd(true, 1, 0);
  world.Frames(12 * 60);
  EXPECT_EQ(director().State(), GameState::GameOver);
  EXPECT_FALSE(world.Find<UIPopupEndBattleCampaign>()) << "no win, and no second defeat";
}

TEST_F(Director, WithTheLastTargetOfABossLevelFallsAllThatBreaks) {
  Land("#k........#  | k Crate", "1-5");
  const engine::Ref crate = world.Find<Obstacle>();
  ASSERT_TRUE(crate && crate->IsAlive());
  Fell(0);
  Fell(1);
  EXPECT_EQ(director().State(), GameState::Win);
  EXPECT_FALSE(crate && crate->IsRunning() && crate->IsAlive());
}

TEST_F(Director, AGateThatAppearsLateWaitsForAllTargets) {
  Land();
  DoorNextWave& door = *DoorNextWave::Instance;
  for (size_t target : {0, 1}) {
    door.object.SetActive(false);
    Fell(target);
    door.object.SetActive(true);
    EXPECT_EQ(door.IsOpen(), target == 1);
  }
}

TEST_F(Director, AMatchWaitsForItsRoomAndWatchesOneTarget) {
  Land("#.........#", "1-8", EModeGamePlay::PVP);
  EXPECT_EQ(director().State(), GameState::Ready);
  director().ActiveBattlePvp();
  EXPECT_TRUE(GameplayManager::IsRunning());
  Fell(1);
  EXPECT_FALSE(DoorNextWave::Instance->IsOpen());
  Fell(0);
  EXPECT_TRUE(DoorNextWave::Instance->IsOpen());
}

TEST_F(Director, TheTutorialsDoorLeadsHomeForGood) {
  Land("#k........#  | k Maps/TutorialGate passable");
  store.Set("pref_user_tutorial", 0);
  DoorCompleteTutorial::Instance->ActiveDoor();
  Tank().transform.SetPosition(DoorCompleteTutorial::Instance->transform.Position() + engine::Vec3(0.5f, 1));
  EXPECT_TRUE(Reach("MainUI", 5));
  EXPECT_EQ(store.GetInt("pref_user_tutorial"), 1);
}

TEST_F(Director, WhatFollowsTheVehicleKeepsItsDistanceFromTheStart) {
  Land("#k........#  | k Props/Samples/FollowingCloud");
  const engine::Object& cloud = world.Find<FxFollow>()->object;
  const engine::Vec3 apart = cloud.transform.Position() - Tank().transform.Position();
  EXPECT_FALSE(cloud.Child("Cover")->IsActive());
  Messages::On_JoyTouchStart.Send({});
  EXPECT_TRUE(InputController::Instance->IsMoving() && !InputController::Instance->IsDrag());
  Messages::On_JoyTouching.Send(JoyData::Towards(0, 100));
  EXPECT_TRUE(InputController::Instance->IsDrag());
  world.Frames(30);
  EXPECT_LT((cloud.transform.Position() - Tank().transform.Position() - apart).Length(), 0.1f);
}

}  // namespace
}  // namespace ZD
