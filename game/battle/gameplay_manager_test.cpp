/*
 * Plays battles through the test application, from loading to their end, and checks state, windows
 * and time scale on the way. A test usually lets Land bring the vehicle into a running battle,
 * then acts as the player, the system or an enemy, and lets frames pass before it looks. The
 * director, the current map and the gate are reached through their static instances, which is why
 * those tests wait for the battle first.
 */
#include "game/battle/gameplay_manager.h"

#include <gtest/gtest.h>

#include "engine/core/application.h"
#include "engine/core/test_complaints.h"
#include "engine/render/camera_follow.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/app/test_app.h"
#include "game/battle/cam_controller.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/door_next_wave.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle_ui/popup_revival.h"
#include "game/battle_ui/ui_pause_game.h"
#include "game/core/game_manager.h"
#include "game/modes/campaign/ui_popup_end_battle_campaign.h"
#include "game/profile/player.h"
#include "game/units/enemy.h"
#include "game/vehicle/base_tank.h"

namespace ZD {
namespace {

// With nobody at the joystick.
struct Battle : testing::Test, TestApp {
  // The level has to be chosen before StartGame, which loads by it. ASSERT_TRUE can only stand in
  // a function that returns nothing, so Land reports a battle that doesn't start as a failure and
  // gives no result.
  void Land(const char* level = "1-1") {
    StartOptions::Current().SetLevel(level);
    StartGame();
    ASSERT_TRUE(Wait(15, [] { return GameplayManager::IsRunning(); }));
  }
};

// The complaint has to be announced before the battle provokes it. Home counts only once the fade
// is over, so that PlayBattle isn't asked for in the middle of a change of scenes.
TEST_F(Battle, AMissingMapLeadsHome) {
  engine::ExpectComplaint("there is no map");
  StartGame();
  auto isHome = [this] { return world.SceneName() == "MainUI" && !GameManager::Instance->IsFading(); };
  ASSERT_TRUE(Wait(5, isHome));
  Player::Instance->CurrentZone = 99;
  GameManager::Instance->CurrentModeGameplay = EModeGamePlay::CAMPAIGN;
  GameManager::Instance->PlayBattle();
  // Waiting for the director first proves that the battle scene was entered; otherwise the home
  // screen of the start could pass for the return to it.
  ASSERT_TRUE(Wait(5, [] { return static_cast<bool>(GameplayManager::Instance); }));
  ASSERT_TRUE(Wait(10, [] { return GameManager::Instance->IsShowDialog; }));
  EXPECT_TRUE(isHome());
}

struct FirstSeconds : Battle, testing::WithParamInterface<const char*> {};
// Each level becomes a test of its own, with a fresh fixture.
INSTANTIATE_TEST_SUITE_P(Battle, FirstSeconds, testing::Values("6-6", "21-7"));

// Land returns as soon as the battle runs, which is before the word appears. The time between the
// two is what counts here: full hit points and idle enemies at "Go" show that it passed
// peacefully, and the truce must be over by then.
TEST_P(FirstSeconds, NobodyStrikesBeforeGo) {
  Land(GetParam());
  const BaseTank& tank = *GameplayManager::Instance->CurrenTank();
  ASSERT_TRUE(Wait(3, [this] { return player.Shows("Go"); }));
  EXPECT_EQ(tank.CurrentHp(), tank.HP());
  for (const Enemy* enemy : world.FindAll<Enemy>()) EXPECT_FALSE(enemy->IsAttacking) << enemy->object.Path();
  EXPECT_FALSE(BattleTargets::Current().Truce);
}

TEST_F(Battle, WhoLeavesDuringTheCountdownFindsItPausedAgain) {
  Land();
  // The second round starts 60 frames after the Back of the first, while time still stands at 0,
  // so it breaks into the countdown itself.
  for (int i = 0; i < 2; ++i) {
    world.Pause(true);
    world.Pause(false);
    world.Frames(30);
    EXPECT_TRUE(player.Shows("GiveUp"));
    player.Back();
    world.Frames(60);
    EXPECT_FALSE(player.Shows("GiveUp"));
    EXPECT_EQ(engine::TimeScale(), 0);
  }
  // With the last 60 frames of the loop, the countdown has had 240 frames since the final Back.
  world.Frames(180);
  EXPECT_EQ(engine::TimeScale(), 1);
}

TEST_F(Battle, WhoTurnsToAnotherWindowOrClosesThisOneFindsItPaused) {
  // There is no running battle to pause yet, so the pause is expected only after the landing.
  world.Focus(false);  // while it loads
  Land();
  ASSERT_TRUE(Wait(1, [] { return engine::TimeScale() == 0; }));
  player.Back();
  ASSERT_TRUE(Wait(5, [] { return engine::TimeScale() == 1; }));
  // The plus signs turn both lambdas into plain function pointers; without them their types would
  // differ and the list couldn't be deduced.
  for (auto leave :
       {+[](engine::World& w) { w.Focus(false); }, +[](engine::World& w) { EXPECT_FALSE(engine::Close(w)); }}) {
    leave(world);
    world.Frames(30);
    EXPECT_TRUE(player.Shows("GiveUp") && engine::TimeScale() == 0);
    player.Back();
    ASSERT_TRUE(Wait(5, [] { return engine::TimeScale() == 1; }));
  }
  // Close tells whether the window may go. The first call is refused, so is one 5 frames later,
  // and after 30 more the next is granted.
  EXPECT_FALSE(engine::Close(world));
  world.Frames(5);
  EXPECT_FALSE(engine::Close(world)) << "a double click";
  world.Frames(30);
  EXPECT_TRUE(engine::Close(world)) << "the menu is open";
}

TEST_F(Battle, TheVehicleComesBackWhereItFell) {
  Land();
  BaseTank& tank = *GameplayManager::Instance->CurrenTank();
  const engine::Vec3 place = tank.transform.Position();
  tank.isImmortaling = false;
  // One unit at speed 6 takes a sixth of a second, so the shove is still under way when the deadly
  // blow lands in the same frame.
  engine::MoveTo(tank.transform, place + engine::Vec3(1, 0), engine::AtSpeed(6));
  tank.TakeDamage(1e6f, nullptr);
  EXPECT_EQ(GameplayManager::Instance->State(), GameState::Ready);
  world.Frames(10);
  EXPECT_NEAR(GameplayManager::Instance->camController->transform.Position().y, 6.4f, 0.5f) << "it looks on";

  GameplayManager::Instance->RevivalTank(0.5f);
  EXPECT_TRUE(GameplayManager::IsRunning());
  // A frame has to pass before the position is compared, or a movement that outlived the death
  // would go unnoticed.
  world.Frames(1);
  EXPECT_EQ(tank.transform.Position(), place) << "nothing shoves it any more";
  EXPECT_EQ(tank.CurrentHp(), tank.HP() / 2);
}

// Death and victory come in the same frame, before the follow-up to the death has had its turn.
// The victory has to take precedence over it.
TEST_F(Battle, ABossThatFallsRightAfterTheVehicleIsWon) {
  Land("1-5");
  GameplayManager& director = *GameplayManager::Instance;
  director.CurrenTank()->isImmortaling = false;
  director.CurrenTank()->TakeDamage(1e6f, nullptr);
  director.mode->CompleteZone();
  ASSERT_TRUE(Wait(15, [] { return engine::TimeScale() == 0; })) << "a window opens";
  EXPECT_EQ(director.State(), GameState::Win);
  EXPECT_TRUE(world.Find<UIPopupEndBattleCampaign>()) << "without an offer to revive";
}

TEST_F(Battle, ABossThatFallsWhileTheOfferOpensIsWon) {
  Land("1-5");
  GameplayManager& director = *GameplayManager::Instance;
  Player::Instance->AddCash(1000, PlacementLog::Revival);
  director.CurrenTank()->isImmortaling = false;
  director.CurrenTank()->TakeDamage(1e6f, nullptr);
  // The wait ends as soon as the popup exists, so that the victory arrives while the offer is
  // still opening. Declining the offer afterwards must lead to the window of a won battle and not
  // to a defeat.
  ASSERT_TRUE(Wait(5, [this] { return world.Find<PopupRevival>() != nullptr; }));
  director.mode->CompleteZone();
  ASSERT_TRUE(Wait(2, [] { return engine::TimeScale() == 0; }));
  world.Frames(90);
  player.Back();
  ASSERT_TRUE(Wait(15, [this] { return world.Find<UIPopupEndBattleCampaign>() != nullptr; }));
  EXPECT_EQ(director.State(), GameState::Win);
  EXPECT_EQ(player.Text("Ribbon"), "Delivered!");
}

TEST_F(Battle, TheBackKeyClosesAMenuThatCameIntoTheCountdown) {
  Land();
  auto menuIsOpen = [this] { return world.Find<UIPauseGame>() != nullptr; };
  auto callComesIn = [this] {
    world.Pause(true);
    world.Pause(false);
  };
  callComesIn();
  ASSERT_TRUE(Wait(1, [] { return engine::TimeScale() == 0; }));
  player.Back();
  ASSERT_TRUE(Wait(1, [&] { return !menuIsOpen(); }));
  callComesIn();
  // No frame lies between the call and this check: the menu has to open at once, even though the
  // countdown from the first Back has just begun.
  ASSERT_TRUE(menuIsOpen());
  world.Frames(60);
  player.Back();
  EXPECT_TRUE(Wait(5, [] { return engine::TimeScale() == 1; }));
}

TEST_F(Battle, TheGateHurtsUntilTheLastTargetFalls) {
  Land();
  BaseTank& tank = *GameplayManager::Instance->CurrenTank();
  Enemy& target = *MapCreator::Instance->currentMap->conditionals.at(0);
  const engine::Vec3 gate = DoorNextWave::Instance->transform.Position();
  // Just below the closed gate, near enough to be hurt by it.
  tank.transform.SetPosition(gate - engine::Vec3(0, 0.8f));
  ASSERT_TRUE(Wait(5, [&] { return tank.CurrentHp() < tank.HP(); }));
  EXPECT_FALSE(DoorNextWave::Instance->IsOpen());
  // From here on the vehicle has to survive at the gate until the target appears.
  tank.SetImmortaling(true);
  ASSERT_TRUE(Wait(5, [&] { return target.object.IsActiveInScene(); }));
  target.TakeDamage(1e6f);
  // The gate has to open within the blow itself, as no frame passes in between.
  EXPECT_TRUE(DoorNextWave::Instance->IsOpen());
  tank.transform.SetPosition(gate + engine::Vec3(0, 1));
  ASSERT_TRUE(Wait(1, [] { return GameplayManager::Instance->State() == GameState::Win; }));
}

}  // namespace
}  // namespace ZD
