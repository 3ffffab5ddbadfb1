/*
 * Checks when an ad pays, how failed loads are tried again and which test group a player gets. The
 * first test runs a whole app on TestServices. Those on AdNetworkTest put ScriptedAds in place of
 * the ad service, raise its events by hand and step the world's frames, so a wait of a minute
 * takes no real minute.
 */
#include <gtest/gtest.h>

#include "engine/device/ads.h"
#include "engine/time/clock.h"
#include "game/app/test_app.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/server_session.h"
#include "game/services/ads/ab_test_ads_controller.h"
#include "game/services/ads/ads_manager.h"
#include "game/services/test_services.h"
#include "game/shop/vip/vip_controller.h"

namespace ZD {
namespace {

using engine::EAd;

// The second request is refused while the first video is up, and the third isn't watched for long
// enough. So only the first reply runs, and the VIP count ends at 1.
TEST(Ads, AVideoPaysOnceAndOnlyWhenItWasWatched) {
  TestApp app;
  TestServices device;
  app.GoHome();
  int first = 0, second = 0;
  EXPECT_EQ(AdsManager::ShowRewardedAdsStatus([&] { ++first; }, "event"), AdStatus::ShowVideoReward);
  EXPECT_EQ(AdsManager::ShowRewardedAdsStatus([&] { ++second; }, "event"), AdStatus::NoVideo);
  EXPECT_TRUE(AdsManager::IsShowingAds());
  device.WatchAd();
  EXPECT_FALSE(AdsManager::IsShowingAds());
  app.world.Frames(2);
  AdsManager::ShowVideo([&] { ++second; }, "event");
  device.WatchAd(1);
  EXPECT_EQ(first, 1);
  EXPECT_EQ(second, 0);
  EXPECT_EQ(VipController::GetVipAds(), 1);

  app.world.Frames(2);
  AdsManager::ShowInter([] {}, "inter_end_game_next_level");
  EXPECT_FALSE(AdsManager::IsShowingAds()) << "new players are spared";
  device.isOnline = false;
  // Without a network the answer comes before the reply is needed, so an empty one will do.
  EXPECT_EQ(AdsManager::ShowRewardedAdsStatus({}, "event"), AdStatus::NoInternet);
}

// A network that does only what the test tells it to.
struct ScriptedAds : engine::Ads {
  void AskConsent(engine::Reply<const std::string&> reply) override { reply("no form"); }
  // Raised within the call, so this also checks that the controller subscribes before it starts
  // the service.
  void Start(const std::string&) override { Started.Raise(); }
  // Counts videos only, or the loads of interstitials would upset SecondsToNextLoad.
  void Load(EAd kind) override { loads += kind == EAd::Rewarded; }
  bool IsReady(EAd) const override { return isReady; }
  void Show(EAd, const std::string&) override {}
  int loads = 0;
  bool isReady = false;
};

struct AdNetworkTest : testing::Test {
  engine::World world;
  TestServices device;
  // The constructor hands ownership to the service's unique_ptr. The fixture keeps only a
  // reference and must not delete it.
  ScriptedAds& ads = *new ScriptedAds;
  AdNetworkTest() { engine::SetService<engine::Ads>(std::unique_ptr<engine::Ads>(&ads)); }

  // Steps by 0.1 second until a video is loaded and rounds to whole seconds: 52 frames give (52 +
  // 5) / 10 = 5. It gives up after 1000 frames, which reads as 100.
  int SecondsToNextLoad() {
    int frames = 0;
    for (const int before = ads.loads; ads.loads == before && frames < 1000; ++frames) world.Frame(0.1);
    return (frames + 5) / 10;
  }
};

TEST_F(AdNetworkTest, StartsWithTheNetworkAndTriesAgainEverMoreSlowly) {
  device.isOnline = false;
  AdsManager::Current().Start();
  device.isOnline = true;
  // The 5 seconds are those of InitGame, which found no network at its first look.
  EXPECT_EQ(SecondsToNextLoad(), 5);
  // The last two are equal because the doubling stops at 1 << 6 = 64.
  for (const int seconds : {2, 4, 8, 16, 32, 64, 64}) {
    ads.LoadFailed.Raise(EAd::Rewarded);
    EXPECT_EQ(SecondsToNextLoad(), seconds);
  }
  // Sets the count of failures back to 0. The load after closing then fails for want of a network
  // and is the first in a row again, hence the 2 seconds below.
  ads.Loaded.Raise(EAd::Rewarded);
  device.isOnline = false;
  ads.Closed.Raise(EAd::Rewarded);
  device.isOnline = true;
  EXPECT_EQ(SecondsToNextLoad(), 2) << "an ad that closes without a network is followed by another";
}

TEST_F(AdNetworkTest, ALongVideoPaysEvenWhenTheNetworkForgetsTo) {
  AdsManager::Current().Start();
  ads.isReady = true;
  // Game time stands still, yet the video must still pay: its timer counts real seconds.
  engine::SetTimeScale(0);
  // 21 seconds are past WATCHED_AFTER and pay although Rewarded is never raised; 5 are not.
  for (const int seconds : {21, 5}) {
    bool paid = false;
    AdsManager::ShowVideo([&] { paid = true; }, "revival");
    world.Frames(seconds * 10, 0.1);
    ads.Closed.Raise(EAd::Rewarded);
    EXPECT_EQ(paid, seconds == 21);
  }
}

TEST_F(AdNetworkTest, TestersWhoAreNewEnoughSeeFewerAds) {
  const auto load = [] { TimedControllers::Current().Renew("ABTestAdsController"); };
  load();
  EXPECT_FALSE(ABTestAdsController::Current().IsUserNewActive);
  ServerSession::Current().UserRole = EUserRole::Tester;
  // Loaded twice on purpose: the group must be reported once, so attributions is expected to hold
  // a single line.
  load();
  load();
  EXPECT_TRUE(ABTestAdsController::Current().IsUserNewActive);
  EXPECT_EQ(device.attributions, TestServices::Lines{"Ads_Full_Off"});
  EXPECT_EQ(engine::Store::Current().GetInt("af_Test_Ads_New"), 2);
  // Having begun with a version older than the configured one keeps even a tester out.
  engine::Store::Current().Set("1st_version", "101400");
  load();
  EXPECT_EQ(ABTestAdsController::Current().TypeUser, 0);
}

}  // namespace
}  // namespace ZD
