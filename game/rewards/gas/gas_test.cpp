#include <gtest/gtest.h>

#include "game/app/test_online.h"
#include "game/core/saved.h"
#include "game/profile/player.h"
#include "game/services/test_services.h"

namespace ZD {
namespace {

int Gas() { return Player::Instance->Gas(); }

TEST(Gas, GrowsWhileThePlayerIsAway) {
  constexpr struct {
    int level, gas, secondsAway, grown, secondsCounted;
    const char* shown;
  } CASES[] = {{1, 90, 620, 93, 80, "93/100"},
               {1, 99, 7200, 100, 0, "100/100"},
               {25, 117, 3600, 120, 0, "120/120"},
               {1, 130, 620, 130, 0, "130/100"},
               {1, 50, -9000, 50, 0, "50/100"}};
  for (const auto& one : CASES) {
    TestApp app;
    app.store.Set("PREF_USER_LEVEL", one.level);
    app.GoHome();
    Player::Instance->SetGas(one.gas);
    app.world.Pause(true);
    const int64_t now = engine::UtcNow().UnixSeconds();
    app.store.Set("TimeSaveGasNew", now - one.secondsAway);
    app.world.Pause(false);
    EXPECT_EQ(Gas(), one.grown);
    EXPECT_EQ(Saved<int64_t>("TimeSaveGasNew").Get(), now - one.secondsCounted) << one.shown;
    EXPECT_EQ(app.player.Text("Safe/Gas"), one.shown);
  }
}

TEST(Gas, ABattleCostsItAndTheTimeAtTheBrimGivesNoneBack) {
  TestApp app;
  app.GoHome();
  app.store.Set("TimeSaveGasNew", engine::UtcNow().UnixSeconds() - 3600);
  app.player.Tap("Play");
  app.world.Pause(true);
  app.world.Pause(false);
  EXPECT_EQ(Gas(), 95);
}

TEST(Gas, GrowsByOneInThreeMinutesAtHome) {
  TestApp app;
  app.GoHome();
  Player::Instance->SetGas(10);
  app.world.Frames(175, 1);
  EXPECT_EQ(Gas(), 10);
  app.world.Frames(10, 1);
  EXPECT_EQ(Gas(), 11);
}

TEST(Gas, WhoHasTooLittleCanBuyItOrWatchAVideo) {
  OnlineApp app;
  auto press = [&](const char* button) {
    app.player.Tap(button);
    app.world.Frames(40);
  };
  Player& profile = *Player::Instance;
  profile.SetGas(4);
  profile.AddCash(50 - profile.Cash(), PlacementLog::None);
  for (const char* button : {"Play", "Buttons/Ok", "ForCash/Buy"}) press(button);
  EXPECT_EQ(Gas(), 24);
  EXPECT_EQ(profile.Cash(), 0);
  press("ForVideo/Watch");
  TestServices::WatchAd();
  app.world.Frames(40);
  EXPECT_EQ(Gas(), 29);
  EXPECT_EQ(app.player.Text("Remaining"), "3 left today");
}

}  // namespace
}  // namespace ZD
