// For tests of the side modes: the real game at home, logged in, with the campaign done as far as they need.
#pragma once

#include "engine/ui/button.h"
#include "game/app/test_online.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/player.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

struct RankedApp : OnlineApp {
  explicit RankedApp(const OnlineOptions& options = {}) : OnlineApp(Named(options)) {}
  explicit RankedApp(TestServer& shared, const OnlineOptions& options = {}) : OnlineApp(shared, Named(options)) {}

  // Who has never chosen a name is asked for one first.
  static OnlineOptions Named(OnlineOptions options) {
    options.save.emplace_back("TURN_CHANGE_NAME", 1);
    return options;
  }

  static void CompleteZone(int zone) {
    Player::Instance->CurrentZone = zone;
    for (int level = 1; level <= 10; ++level) {
      Player::Instance->CurrentLevel = level;
      MapController::Current().SaveSuccessMission(0);
    }
  }
  void Pass(double seconds) { world.Frames(static_cast<int>(seconds * 60)); }
  void Tap(std::string_view widget, double thenWait = 1) {
    player.Tap(widget);
    Pass(thenWait);
  }
  void Click(std::string_view button) {  // also below the screen's edge
    player.Find(button).Need<engine::Button>().Click();
    Pass(1);
  }
  static void Wreck() {
    BaseTank& tank = *GameplayManager::Instance->CurrenTank();
    tank.isImmortaling = false;
    tank.TakeDamage(1e9f, false);
  }
  void GoHomeBy(std::string_view button) {  // of a battle's end; waits for the windows that open again
    player.Tap(button);
    ASSERT_TRUE(Reach("MainUI", 5));
    ASSERT_TRUE(Wait(10, [] { return !GameManager::Instance->IsFading(); }));
    Pass(2);
  }
};

}  // namespace ZD
