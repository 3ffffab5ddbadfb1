// The real game in a level of the campaign, with a device that shows videos: for tests of the battle's screens.
#pragma once

#include "game/app/test_app.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/core/game_manager.h"
#include "game/services/test_services.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

struct TestBattle : testing::Test, TestApp {
  TestServices device;

  void Begin(const char* level = "1-1") {
    StartOptions::Current().SetLevel(level);
    StartGame();
    EXPECT_TRUE(Wait(30, [] { return GameplayManager::IsRunning() && !GameManager::Instance->IsFading(); }));
  }
  void Pass(double seconds) { world.Frames(static_cast<int>(seconds * 60)); }
  bool Sees(const char* widget, double seconds) {
    return Wait(seconds, [&] { return player.Shows(widget); });
  }
  // As if the battle were of another kind from here on.
  static void Become(EModeGamePlay mode) {
    GameManager::Instance->CurrentModeGameplay = mode;
    GameplayManager::Instance->mode = ModeType::AddTo(GameplayManager::Instance->object, mode);
  }
  static BaseTank& Tank() { return *GameplayManager::Instance->CurrenTank(); }
};

}  // namespace ZD
