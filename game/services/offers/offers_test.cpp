/*
 * Goes through the popup of offers as a player would, by tapping and reading what is shown, with
 * test services in place of the device's. One test takes gas up to the day's limit and on into the
 * next day; the other covers the cases in which no offer can be taken.
 */
#include <gtest/gtest.h>

#include "game/app/test_online.h"
#include "game/profile/player.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/services/ads/ab_test_ads_controller.h"
#include "game/services/offers/ui_ads_reward_pop_up.h"
#include "game/services/test_services.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

struct OffersTest : testing::Test, OnlineApp {
  TestServices device;
  OffersTest() : OnlineApp({.starts = false}) { LogIn(); }

  void OpenOffers() {
    player.Tap("Videos");
    world.Frames(30);
  }
};

TEST_F(OffersTest, GasForFourVideosInADayOfTheServer) {
  // The button recounts only when the timer changes, so its mark may take a moment to appear.
  EXPECT_TRUE(Wait(2, [&] { return player.Shows("Videos/Waiting"); }));
  OpenOffers();
  const int gas = Player::Instance->Gas();
  for (int watched = 0; watched < 4; ++watched) {
    EXPECT_EQ(player.Text("GasAdsItem/Count"), std::to_string(watched) + "/4");
    player.Tap("GasAdsItem/Watch");
    device.WatchAd();
    world.Frames(2);
  }
  // Four videos at 5 gas each make 20.
  EXPECT_EQ(Player::Instance->Gas(), gas + 20);
  EXPECT_EQ(DailyQuestManager::GetDailyRecord(EDailyQuestId::BUY_OR_WATCH_VID_GAS).progress, 4);
  EXPECT_FALSE(player.Shows("GasAdsItem/Watch"));
  EXPECT_TRUE(player.Shows("GasAdsItem/Wait"));
  // The skip crosses the server's midnight, after which the old counter is read as 0.
  Skip(engine::TimeSpan(0, 12, 0));
  EXPECT_EQ(player.Text("GasAdsItem/Count"), "0/4");
}

TEST_F(OffersTest, NeedTheServerAndSpareOneGroupOfNewPlayers) {
  ABTestAdsController::Current().IsUserNewActive = true;
  OpenOffers();
  EXPECT_TRUE(player.Shows("Nothing"));
  EXPECT_FALSE(player.Shows("GasAdsItem/Watch"));
  player.Back();
  world.Frames(30);
  SetServerDown(true);
  OpenOffers();
  EXPECT_FALSE(FindOpen<UIAdsRewardPopUp>());
}

}  // namespace
}  // namespace ZD
