// A fresh installation with its server, and one finger that knows the way through the first ten minutes.
#pragma once

#include <gtest/gtest.h>

#include "engine/input/pointer.h"
#include "engine/render/screen.h"
#include "engine/store/store.h"
#include "engine/store/test_folder.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "engine/ui/canvas.h"
#include "engine/ui/driver.h"
#include "game/app/start.h"
#include "game/app/test_online.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot/robot_player.h"
#include "game/battle/skills/skill_service.h"
#include "game/battle_ui/end_popup.h"
#include "game/core/game_manager.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/profile/player.h"
#include "game/ui/ui_manager.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

struct Newcomer {
  using Pointers = engine::Pointers;
  using Vec2 = engine::Vec2;

  Newcomer() { Restart(); }

  void Restart() {
    const bool hasAgreed = app && app->store.GetBool("POLICY_SHOW_CHECK");
    app.reset();
    app = std::make_unique<OnlineApp>(server, OnlineOptions{.starts = false});
    world = &app->world;
    if (!hasAgreed) app->store.Delete("POLICY_SHOW_CHECK");
    engine::SeedRandom(1);
    StartOptions::Current().teaches = true;
    StartGame();
    Wait(5, [this] { return world->SceneName() == "Tutorial" || world->SceneName() == "MainUI"; });
    world->Frames(30);
  }
  // These throw when it doesn't come about.
  void Wait(double seconds, std::function<bool()> until, std::string what = "what was waited for") {
    for (int i = 0; i < seconds * 60 && !until(); ++i) world->Frames(1);
    if (!until()) throw std::runtime_error(what + " didn't come, in " + world->SceneName());
  }
  void WaitFor(const char* widget, double seconds = 10) {
    Wait(
        seconds, [&] { return player.Shows(widget) && !GameManager::Instance->IsFading(); }, widget);
  }
  void Press(const char* widget) {
    WaitFor(widget);
    world->Frames(30);
    player.Tap(widget);
  }

  void ReadOn() {
    while (player.Shows("GuidePlay")) {
      world->Frames(30);
      if (player.Shows("Box/Tap")) said += player.Text("Box/Text"), player.Tap("GuidePlay/Next");
    }
  }
  void Land() {
    for (int frame = 0; frame < 3; ++frame) Press("Page");
    WaitFor("GuidePlay");
    ReadOn();
    WaitFor("Move/Hint");
  }

  static BaseTank& Car() { return *GameplayManager::Instance->CurrenTank(); }
  Vec2 PlaceOf(const char* thing) { return engine::Ref(world->FindObject(thing))->transform.Position(); }
  // Straight there, listening to whoever speaks on the way.
  void DriveTo(Vec2 goal) {
    const Vec2 thumb = engine::Screen::Current().View().Center();
    auto way = [&] { return goal - Vec2(Car().transform.Position()); };
    auto isThere = [&] { return way().Length() < 0.3f || GameplayManager::Instance->IsEndGame(); };
    while (!isThere()) {
      Pointers::Current().Press(0, thumb);
      auto steer = [&] {
        Pointers::Current().Move(0, thumb + Vec2{way().x, -way().y}.Normalized() * 90);
        return isThere() || player.Shows("GuidePlay");
      };
      Wait(30, steer, "the end of the way to y = " + std::to_string(goal.y));
      Pointers::Current().Release(0, thumb);
      world->Frames(2);
      ReadOn();
    }
  }

  void PlayTutorial() {
    Land();
    EXPECT_EQ(Car().CurrentHp(), 2000);
    DriveTo(PlaceOf("First"));
    DriveTo(PlaceOf("Second"));
    const Vec2 lane{PlaceOf("Door").x, 0};
    auto before = [&](const char* thing, float by) { return Vec2{lane.x, PlaceOf(thing).y - by}; };
    DriveTo(before("Parcel", 2));
    DriveTo(before("Crate", 1));
    EXPECT_EQ(SkillService::Instance->ActiveSkills().size(), 1u);
    world->Frames(180);
    DriveTo(PlaceOf("Crate") - Vec2{0.5f, 1});
    world->Frames(60);
    ReadOn();
    EXPECT_NE(said.find("moustache"), std::string::npos) << "the baker is on board";
    DriveTo(PlaceOf("AtPad"));
    world->Frames(180);
    DriveTo(before("Toll", -8));
    Wait(
        30, [this] { return world->FindObject("AtExit"); }, "the station's fall");
    DriveTo(before("Door", 2));
    DriveTo(before("Door", -1.5f));
    WaitFor("Reward");
  }

  // Taps where the hand points, for as long as it does.
  void FollowTheGuide() {
    for (int taps = 0; taps < 20; ++taps) {
      world->Frames(45);
      if (!TutorialController::Current().IsShowTutorials()) return;
      const Vec2 place = engine::WorldToScreen(player.Find("Front/Circle").transform.Position());
      Pointers::Current().Press(0, place);
      world->Frames(1);
      Pointers::Current().Release(0, place);
    }
    FAIL() << "the guide never lets go";
  }

  void CloseWindows() {
    for (int presses = 0; presses < 5 && !UIManager::Current()->OpenPopups().empty(); ++presses) {
      player.Back();
      world->Frames(40);
    }
  }

  // Mended, because it is the way that is tested here: survey measures the balance.
  void Win() {
    RobotPlayer robot;
    Wait(
        300, [&] { return robot.Play(), Trial::MendVehicle(), world->Find<EndPopup>(); }, "the end of the level");
    EXPECT_EQ(GameplayManager::Instance->State(), GameState::Win);
    world->Frames(300);
  }
  void GoHome() {
    auto isHome = [this] { return world->SceneName() == "MainUI" && !GameManager::Instance->IsFading(); };
    for (int presses = 0; presses < 20 && !isHome(); ++presses) {
      if (world->SceneName() != "MainUI") player.Back();
      world->Frames(60);
    }
  }

  engine::TestDataFolder folder;
  TestServer server;
  std::unique_ptr<OnlineApp> app;
  engine::World* world = nullptr;
  engine::Driver player;
  std::string said;
};

}  // namespace ZD
