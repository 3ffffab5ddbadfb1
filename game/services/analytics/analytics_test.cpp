/*
 * Plays wins, revenue, logins and purchases through Analytics and compares the names that reach
 * the test services. The login day is written to the store, FirebaseManager is started, and then
 * moments are logged. Reading the recorded names also clears them, so each comparison covers only
 * what came since the last one. The last test swaps in a service that answers late, to check the
 * time limit of the start.
 */
#include "game/services/analytics/analytics.h"

#include <gtest/gtest.h>

#include "engine/store/store.h"
#include "game/core/server_session.h"
#include "game/data/placement_log.h"
#include "game/services/analytics/firebase_manager.h"
#include "game/services/analytics/user_log_server.h"
#include "game/services/test_services.h"

namespace ZD {
namespace {

// Members are built in this order, so the store is looked up only once the world and the test
// services exist.
struct AnalyticsTest : testing::Test {
  using Lines = TestServices::Lines;
  engine::World world;
  TestServices device;
  engine::Store& store = engine::Store::Current();

  // The login day has to be stored first, since the start reports it as a user property.
  void Start(int loginDay) {
    SetLoginDay(loginDay);
    FirebaseManager::Current().Start();
  }
  void SetLoginDay(int day) {
    store.Set("PREF_DAILY_LOGIN_INFO_NEW", "{\"RealityDayLogin\":" + std::to_string(day) + "}");
  }
  // The exchange leaves an empty list behind, ready for the next comparison.
  Lines Events() { return std::exchange(device.events, {}); }
  Lines Attributions() { return std::exchange(device.attributions, {}); }
};

TEST_F(AnalyticsTest, OnlyTheFirstWinOfALevelIsAMilestone) {
  Analytics::LogEndGameLoseCampaign(5, {});  // before the start
  Start(1);
  Analytics::LogEndGameLoseCampaign(5, {});
  Analytics::LogEndGameLoseCampaign(5, {});
  EXPECT_EQ(Events(), (Lines{"level_lose_5", "level_lose_5"}));
  Analytics::LogEndGameWinCampaign(5, {.number_revival = 2});
  EXPECT_EQ(Events(), (Lines{"level_up", "winrate_5", "first_winrate_5", "level_win_5"}));
  EXPECT_EQ(Attributions(), (Lines{"level_win_5", "first_winrate_5_24h", "af_level_achieved"}));
  // One win in three battles: the two losses after the start and this win. Had the loss before the
  // start been counted, it would be 1/4.
  EXPECT_NEAR(device.parameters["winrate_5"]["winrate"].AsNumber(), 1.0 / 3, 1e-6);
  EXPECT_EQ(device.parameters["level_win_5"]["number_revival"].AsInt(), 2);

  Analytics::LogEndGameLoseCampaign(5, {});
  Analytics::LogEndGameWinCampaign(5, {});
  EXPECT_EQ(Events(), (Lines{"level_lose_5", "level_win_5"}));
  // The loss after the first win was sent as an event, yet the stored count stays at 2.
  EXPECT_EQ(store.GetInt("level_5_lose"), 2);

  SetLoginDay(2);
  Analytics::LogEndGameWinCampaign(6, {});
  Analytics::LogEndGameWinCampaign(51, {});
  // The repeated win of level 5 falls into this list too and adds nothing. On login day 2 the
  // "_24h" event is gone, and level 51 brings no level_win of its own.
  EXPECT_EQ(Attributions(), (Lines{"level_win_6", "af_level_achieved", "af_level_achieved"}));
}

TEST_F(AnalyticsTest, RevenueMilestonesGoByTheLoginDay) {
  Start(1);
  // The number after D is the login day less one: day 1 gives D0 and day 4 gives D3. At 5 dollars
  // on day 1 the event is repeated, but attribution doesn't hear it a second time. On day 3 even 5
  // dollars send nothing.
  const struct {
    int day;
    float dollars;
    Lines events, attributions;
  } CASES[] = {
      {1, 0.1f, {}, {}}, {1, 0.15f, {"arpu_0.15_D0"}, {"arpu_0.15_D0"}}, {1, 5, {"arpu_0.15_D0"}, {}},
      {3, 5, {}, {}},    {4, 1.2f, {"arpu_1_D3"}, {"arpu_1_D3"}},        {4, 0.7f, {"arpu_0.6_D3"}, {"arpu_0.6_D3"}}};
  for (const auto& test : CASES) {
    SetLoginDay(test.day);
    store.Set("arpu_iap", test.dollars);
    Analytics::LogArpu();
    EXPECT_EQ(Events(), test.events) << test.day << " " << test.dollars;
    EXPECT_EQ(Attributions(), test.attributions);
  }
}

TEST_F(AnalyticsTest, CountsMilestonesAndLeavesTestersOut) {
  Start(1);
  for (int i = 1; i <= 10; ++i) {
    Analytics::LogDailyLogin(i);
    Analytics::WatchVideo();
  }
  // Both counts advance in the same loop, so the names interleave: login 3, video 5, login 7,
  // video 10.
  EXPECT_EQ(Events(), (Lines{"daily_login_3", "watch_video_5", "daily_login_7", "watch_video_10"}));
  UserLogServer::LogServer().LogSelectContent("quest");
  UserLogServer::LogServer().LogSelectContent("wheel");
  // Only "quest" has a conversion event of its own, sent ahead of the general one.
  EXPECT_EQ(Events(), (Lines{"select_content_quest", "select_content", "select_content"}));

  Analytics::LogSpentCoin(PlacementLog::Shop_Coin, 30);
  ServerSession::Current().UserRole = EUserRole::Tester;
  Analytics::LogSpentCoin(PlacementLog::Fuse, 30);
  // The tester's spending is dropped, so the parameters below are still those of the first
  // purchase.
  EXPECT_EQ(Events().size(), 1);
  EXPECT_EQ(device.parameters["spend_virtual_currency"]["item_name"].AsText(), "Shop_Coin");
}

TEST_F(AnalyticsTest, TheFirstVersionIsKeptAndToldAfterTheLogin) {
  // Stored before the start, which must keep it rather than write the code of the running build.
  store.Set("1st_version", "101400");
  Start(3);
  EXPECT_EQ(device.properties["login_day"].AsText(), "3");
  EXPECT_FALSE(device.properties.contains("first_install_version"));
  ServerSession::Current().IsLogined = true;
  FirebaseManager::SetFirstInstallVersion();
  EXPECT_EQ(device.properties["first_install_version"].AsText(), "101400");
}

// The replies come after 3 and 6 seconds, one on each side of the limit. Slow keeps the reply so
// that the test can choose when to give it.
TEST(FirebaseManager, WaitsFiveSecondsForTheService) {
  struct Slow : engine::Analytics {
    void Check(engine::Reply<bool> asked) override { reply = asked; }
    void Log(const std::string&, const engine::Data::Members&) override {}
    void SetUser(const std::string&, const std::string&) override {}
    std::string InstanceId() const override { return {}; }
    engine::Reply<bool> reply;
  };
  for (const int seconds : {3, 6}) {
    engine::World world;
    engine::SetService<engine::Analytics>(std::make_unique<Slow>());
    FirebaseManager::Current().Start();
    // Counts 60 frames to a second, so 180 and then 360 frames pass before the reply.
    world.Frames(seconds * 60);
    static_cast<Slow&>(engine::Service<engine::Analytics>()).reply(true);
    // Gives the waiting routine frames in which to notice the reply and initialise.
    world.Frames(2);
    EXPECT_EQ(Analytics::IsLog(), seconds == 3);
  }
}

}  // namespace
}  // namespace ZD
