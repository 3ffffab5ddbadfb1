/*
 * Plays whole battles on a small map of its own to check how they begin, end and begin anew, in
 * the campaign and in a match. Land builds the map, starts the game and returns once the vehicle
 * is ready; the tests then act on the director, the targets and the door directly. Much of it is
 * about order: several things happen before the next frame runs, and only some of them may count.
 * Fell stands in for shooting a target.
 */
#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "game/app/test_app.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/input_controller.h"
#include "game/battle/maps/door_next_wave.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/props/followers.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/battle_ui/ui_pause_game.h"
#include "game/core/game_manager.h"
#include "game/core/saved_record.h"
#include "game/garage/collections/encyclopedia/infor_enemy_unit_die_counter.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/campaign/ui_mission_icon.h"
#include "game/modes/campaign/ui_popup_end_battle_campaign.h"
#include "game/profile/player.h"
#include "game/pvp/match/pvp_context.h"
#include "game/units/enemy.h"
#include "game/units/set_pieces/obstacle.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/move_control.h"

namespace ZD {
namespace {

// Land must come first in a test, as the helpers dereference a director, a vehicle and a map that
// exist only after it. The row given to Land goes into the middle of the map and may bring its own
// legend after a bar, as in "| k Crate".
struct Director : testing::Test, TestApp {
  // On a map of its own, with that row in it.
  void Land(const std::string& row = "#.........#", const char* level = "1-8",
            EModeGamePlay mode = EModeGamePlay::CAMPAIGN) {
    world.DefineTemplate("Own.map",
                         "legend valley\nmap\nggggrrrgggg  ###.....###  x3\n###..D..###\n#.........#  "
                         "x3\n#R.......R#\n#.........#  x3\n" +
                             row + "\n#.........#  x3\n#....S....#\n###########\n");
    // Both levels that the tests use lead to the same map, so 1-5 and 1-8 differ only in what the
    // game makes of the level.
    for (const char* map : {"5", "8"})
      world.DefineTemplate(std::string("Maps/zone_1/zone_1_level_") + map, R"({ "extends": "Own" })");
    StartOptions::Current().SetLevel(level);
    StartGame();
    // Another mode is reached from a running campaign battle: the mode and the match are set
    // first, then PlayBattle loads anew. Waiting until no battle runs keeps the next wait from
    // being content with the old vehicle.
    if (mode != EModeGamePlay::CAMPAIGN) {
      ASSERT_TRUE(Wait(15, [] { return GameplayManager::IsRunning(); }));
      GameManager::Instance->CurrentModeGameplay = mode;
      PvpContext::Instance().Select({.Zone = 1, .Level = Player::Instance->CurrentLevel, .Time = 180});
      GameManager::Instance->PlayBattle();
      ASSERT_TRUE(Wait(15, [] { return !GameplayManager::IsRunning(); }));
    }
    // Waits for the vehicle and not for IsRunning, because a match stays in Ready until it is
    // activated.
    ASSERT_TRUE(Wait(15, [] { return GameplayManager::Instance && director().CurrenTank() && Tank().IsInitialize; }));
    // Tests that want it to die set isImmortaling back to false first.
    Tank().SetImmortaling(true);  // it wears nothing
    world.Frames(60);
  }
  static GameplayManager& director() { return *GameplayManager::Instance; }
  static BaseTank& Tank() { return *director().CurrenTank(); }
  // The damage is far beyond any hit points, so one call is enough; at() throws if the map has no
  // such target.
  static void Fell(size_t target) { MapCreator::Instance->currentMap->conditionals.at(target)->TakeDamage(1e9f); }
};

TEST_F(Director, WhateverComesFirstInAFrameDecides) {
  Land("#.........#", "1-5");
  // The defeat is set first; the death, both fallen targets and the escort's end follow before a
  // frame passes, and none may replace it.
  director().SetState(GameState::GameOver);  // giving up
  Tank().isImmortaling = false;
  Tank().TakeDamage(1e9f, nullptr);
  Fell(0);
  Fell(1);
  director().EscortEnd(true, 1, 0);
  // 720 frames leave time for a late popup to show itself.
  world.Frames(12 * 60);
  EXPECT_EQ(director().State(), GameState::GameOver);
  EXPECT_FALSE(world.Find<UIPopupEndBattleCampaign>()) << "no win, and no second defeat";
}

// The pause menu takes a moment to open, and the battle goes on meanwhile. What happens in one frame, by letter: the
// menu is called, the player gives up in it, the vehicle dies, the level is won.
struct OneFrame : Director, testing::WithParamInterface<std::tuple<const char*, std::string>> {};

TEST_P(OneFrame, LeadsToOneEndAndPaysForIt) {
  const auto [level, deeds] = GetParam();
  Land("#.........#", level);
  // Read before the deeds, so the record checked below is that of the level played, even if a win
  // moves CurrentLevel on.
  const int number = Player::Instance->CurrentLevel;
  for (char deed : deeds) {
    // Looked up for each deed, since P opens the menu that a later G needs; without a menu G does
    // nothing.
    auto* menu = world.Find<UIPauseGame>();
    if (deed == 'P') UIGameplayManager::Instance->ShowUIPauseGame();
    if (deed == 'G' && menu) menu->BackScene();
    if (deed == 'D') Tank().isImmortaling = false, Tank().TakeDamage(1e9f, nullptr);
    if (deed == 'W') director().mode->CompleteZone();
  }
  // Only the order of W and G decides. A missing G is npos, so "PW" is won; "PDWG" is won too (2 <
  // 3) although the vehicle died first, while "PDGW" is lost (3 < 2).
  const bool isWon = deeds.find('W') < deeds.find('G');
  ASSERT_TRUE(Wait(15, [this] { return world.Find<UIPopupEndBattleCampaign>() != nullptr; }));
  const auto saved = SavedRecord<InfoMapMissionCampaign>("PREF_MISSION_CAMPAIGN").Of(number);
  EXPECT_EQ(saved.Get().successMission[0][0], isWon) << "killing the game from now on changes nothing";
  // Either sign of a reward will do: some experience in the store, or a level above the first.
  EXPECT_EQ(store.GetFloat("PREF_USER_INFO_EXP") > 0 || store.GetInt("PREF_USER_LEVEL") > 1, isWon);
  // Another 240 frames, so a deed that takes effect late would show in the state or the ribbon.
  world.Frames(4 * 60);
  EXPECT_EQ(director().State(), isWon ? GameState::Win : GameState::GameOver);
  EXPECT_EQ(player.Text("Ribbon") == "Delivered!", isWon);
  EXPECT_FALSE(world.Find<UIPauseGame>());
  EXPECT_EQ(engine::TimeScale(), 0);
}

// Two levels with five orders each, so ten tests.
INSTANTIATE_TEST_SUITE_P(All, OneFrame,
                         testing::Combine(testing::Values("1-8", "1-5"),
                                          testing::Values("PW", "PWGD", "PGDW", "PDWG", "PDGW")));

TEST_F(Director, ABattleBeginsAnewInItsScene) {
  Land();
  // Counted before the restart, to notice icons that are left over or added twice.
  const size_t icons = world.FindAll<UIMissionIcon>().size();
  // The state is reset and the old map cleared before the battle begins, all without loading the
  // scene again.
  director().ResetGame();
  MapCreator::Instance->ClearMap();
  director().BeginBattle();
  ASSERT_TRUE(Wait(15, [] { return GameplayManager::IsRunning(); }));
  EXPECT_EQ(world.FindAll<BaseTank>().size(), 1u);
  EXPECT_EQ(world.FindAll<UIMissionIcon>().size(), icons);
  EXPECT_EQ(world.FindAll<InforEnemyUnitDieCounter>().size(), 1u) << "or each kill counts twice";
  // The door must follow the targets of the new map, not those that were cleared.
  Fell(0);
  Fell(1);
  EXPECT_TRUE(DoorNextWave::Instance->IsOpen());
}

TEST_F(Director, WithTheLastTargetOfABossLevelFallsAllThatBreaks) {
  Land("#k........#  | k Crate", "1-5");
  // A Ref, because the crate may be destroyed with the last target; the check at the end accepts
  // that as well as a crate that is dead or no longer running.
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
  // The target falls while the door is switched off, so the door has to find out on its return:
  // still shut after target 0, open after target 1.
  for (size_t target : {0, 1}) {
    door.object.SetActive(false);
    Fell(target);
    door.object.SetActive(true);
    EXPECT_EQ(door.IsOpen(), target == 1);
  }
}

TEST_F(Director, AMatchWaitsForItsRoomAndWatchesOneTarget) {
  Land("#.........#", "1-8", EModeGamePlay::PVP);
  // Land returns with the match still waiting; only ActiveBattlePvp sets it going.
  EXPECT_EQ(director().State(), GameState::Ready);
  director().ActiveBattlePvp();
  EXPECT_TRUE(GameplayManager::IsRunning());
  // The second target falls first to show that it doesn't matter: the door waits for target 0
  // alone.
  Fell(1);
  EXPECT_FALSE(DoorNextWave::Instance->IsOpen());
  Fell(0);
  EXPECT_TRUE(DoorNextWave::Instance->IsOpen());
}

TEST_F(Director, TheTutorialsDoorLeadsHomeForGood) {
  Land("#k........#  | k Maps/TutorialGate passable");
  // Cleared so that the 1 found at the end can only have been written during this test.
  store.Set("pref_user_tutorial", 0);
  DoorCompleteTutorial::Instance->ActiveDoor();
  // The door is activated first, then the vehicle is put half a unit beside it and one above.
  Tank().transform.SetPosition(DoorCompleteTutorial::Instance->transform.Position() + engine::Vec3(0.5f, 1));
  EXPECT_TRUE(Reach("MainUI", 5));
  EXPECT_EQ(store.GetInt("pref_user_tutorial"), 1);
}

TEST_F(Director, WhatFollowsTheVehicleKeepsItsDistanceFromTheStart) {
  Land("#k........#  | k Props/Samples/FollowingCloud");
  const engine::Object& cloud = world.Find<FxFollow>()->object;
  // The distance at the start, which the last check subtracts again, so it holds wherever the
  // vehicle has gone.
  const engine::Vec3 apart = cloud.transform.Position() - Tank().transform.Position();
  EXPECT_FALSE(cloud.Child("Cover")->IsActive());
  // A touch alone counts as moving but not yet as a drag; that takes the joystick message below.
  Messages::On_JoyTouchStart.Send({});
  EXPECT_TRUE(InputController::Instance->IsMoving() && !InputController::Instance->IsDrag());
  Messages::On_JoyTouching.Send(JoyData::Towards(0, 100));
  EXPECT_TRUE(InputController::Instance->IsDrag());
  world.Frames(30);
  EXPECT_LT((cloud.transform.Position() - Tank().transform.Position() - apart).Length(), 0.1f);
}

}  // namespace
}  // namespace ZD
