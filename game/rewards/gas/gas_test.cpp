#include <gtest/gtest.h>

#include "engine/core/test_complaints.h"
#include "engine/input/pointer.h"
#include "game/app/test_online.h"
#include "game/core/saved.h"
#include "game/profile/player.h"
#include "game/services/test_services.h"
#include "game/ui/openers.h"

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

TEST(Gas, ALoginSetsRightWhatAWrongClockGave) {
  for (const int secondsWrong : {0, 86400, -86400}) {
    const engine::Date now = TestServer::NOON;
    OnlineApp app({.save = {{"PREF_USER_INFO_GAS", 10}, {"TimeSaveGasNew", now.UnixSeconds() - 620}}, .starts = false});
    const engine::ClockSetTo device(now + engine::TimeSpan::FromSeconds(secondsWrong));
    engine::AllowComplaint("gave no good answer");
    app.server.SetDown(true);
    app.GoHome();
    EXPECT_EQ(Gas(), secondsWrong > 0 ? 100 : secondsWrong < 0 ? 10 : 13);
    app.SetServerDown(false);
    app.world.Frames(3, 1);
    app.Skip(engine::TimeSpan::FromSeconds(1));
    EXPECT_EQ(Gas(), 13) << secondsWrong;
    EXPECT_EQ(app.store.GetInt("quest_frameSpend_Gas"), 0) << "nobody has spent any";
  }
}

TEST(Gas, ABattleCostsItAndTheTimeAtTheBrimGivesNoneBack) {
  TestApp app;
  app.GoHome();
  app.store.Set("TimeSaveGasNew", engine::UtcNow().UnixSeconds() - 3600);
  app.StartLevel();
  app.world.Pause(true);
  app.world.Pause(false);
  EXPECT_EQ(Gas(), 95);
}

TEST(Gas, GrowsByOneInThreeMinutesAtHome) {
  OnlineApp app;
  Player::Instance->SetGas(10);
  app.world.Frames(175, 1);
  EXPECT_EQ(Gas(), 10);
  app.world.Frames(10, 1);
  EXPECT_EQ(Gas(), 11);
  app.world.Frame(3600);  // the device sleeps
  app.world.Frames(200, 1);
  EXPECT_EQ(Gas(), 32);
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
  app.StartLevel();
  app.world.Frames(40);
  for (const char* button : {"Buttons/Ok", "ForCash/Buy"}) press(button);
  EXPECT_EQ(Gas(), 24);
  EXPECT_EQ(profile.Cash(), 0);
  press("ForVideo/Watch");
  TestServices::WatchAd();
  app.world.Frames(40);
  EXPECT_EQ(Gas(), 29);
  EXPECT_EQ(app.player.Text("Remaining"), "3 left today");
  app.Skip(engine::TimeSpan(1, 0, 0, 0));
  app.world.Frames(70);
  EXPECT_EQ(app.player.Text("Remaining"), "4 left today") << "the next day finds the window open";
}

TEST(Gas, ADoubleClickPaysOnce) {
  OnlineApp app;
  Player& profile = *Player::Instance;
  profile.AddCash(150 - profile.Cash(), PlacementLog::None);
  Openers::OpenUIPopupBuyMoreGas();
  app.world.Frames(40);
  app.player.Tap("ForCash/Buy");
  for (int more = 0; more < 3; ++more) {
    app.world.Frames(15);
    engine::Pointers::Current().Press(0, engine::Pointers::Current().Position());
    engine::Pointers::Current().Release(0, engine::Pointers::Current().Position());
  }
  EXPECT_EQ(profile.Cash(), 100);
  app.player.Tap("ForCash/Buy");
  EXPECT_EQ(profile.Cash(), 50) << "and again, once the first has been seen";
}

}  // namespace
}  // namespace ZD
