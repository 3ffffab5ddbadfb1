// What minutes and hours bring: the wheel, the side job, the tea breaks, and the vehicle for videos.
#include <gtest/gtest.h>

#include "engine/ui/button.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/garage/vehicles/ui_select_vehicle.h"
#include "game/profile/user_info.h"
#include "game/rewards/idle/time_rewards_online_controller_server.h"
#include "game/rewards/online/online_time_reward_controller.h"
#include "game/rewards/time_span_format.h"
#include "game/rewards/vehicle/time_unlock_vehicle_controller.h"
#include "game/rewards/week/quest_7_days_controller.h"
#include "game/rewards/wheel/lucky_wheel_controller.h"
#include "game/rewards/wheel/ui_lucky_wheel_popup.h"
#include "game/shop/test_shop.h"
#include "game/shop/vip/vip_controller.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

using engine::TimeSpan;

LuckyWheelController& Wheel() { return LuckyWheelController::Current(); }
TimeRewardsOnlineControllerServer& Job() { return TimeRewardsOnlineControllerServer::Current(); }
OnlineTimeRewardController& Breaks() { return OnlineTimeRewardController::Current(); }
TimeUnlockVehicleController& Videos() { return TimeUnlockVehicleController::Current(); }

void WatchOffer(TestShop& app, const std::string& row) {
  app.Tap("Videos");
  app.world.Frames(30);
  app.player.Find(row + "/Watch").Need<engine::Button>().Click();
  app.device.WatchAd();
  app.world.Frames(30);
  app.CloseAll();
}

TEST(LuckyWheel, StopsOnThePrizeThatItGivesAndCannotBeLeftBefore) {
  TestShop app;
  auto isUnderThePointer = [&] {
    const auto& prize = app.player.Find(engine::Format("Face/Prize{0}", Wheel().GetStartIndex())).transform;
    const engine::Vec3 way = prize.Position() - app.player.Find("Wheel/Hub").transform.Position();
    return std::abs(way.x) < 0.01f && way.y > 0;
  };
  app.Tap("Wheel");
  engine::Button& spin = app.player.Find("Free/Spin").Need<engine::Button>();
  for (int i = 0; i < 2; ++i) spin.Click();
  app.player.Back();
  EXPECT_FALSE(Wheel().FreeSpin()) << "its prize is safe, though the game were closed now";
  app.world.Frames(130, 0.05);
  EXPECT_TRUE(FindOpen<UILuckyWheelPopup>());
  app.world.Frames(30, 0.05);
  EXPECT_TRUE(isUnderThePointer());
  app.CloseAll();

  WatchOffer(app, "LuckyWheelAdsItem");
  UserInfo::SaveRemoveAds(TypeRemoveAds::RM_LuckeyWhell_Ads, true);
  app.Skip(TimeSpan(0, 0, 5));
  app.Tap("Wheel");
  EXPECT_TRUE(isUnderThePointer());
  app.Tap("ForVideo/Spin");
  app.world.Frames(160, 0.05);
  EXPECT_EQ(Wheel().GetAdsIndex(), 2);
}

TEST(LuckyWheel, EightVideosADayFiveMinutesApartAndMoreForAVip) {
  TestShop app;
  for (int spin = 0; spin < 8; ++spin) {
    ASSERT_FALSE(Wheel().Spin(0, true).empty());
    app.Skip(TimeSpan(0, 0, 4, 55));
    EXPECT_TRUE(Wheel().Spin(0, true).empty());
    app.Skip(TimeSpan(0, 0, 0, 6));
  }
  EXPECT_FALSE(Wheel().AdsSpin());
  EXPECT_NE(Wheel().ConvertAdsNumb(), "");
  VipController::Current().SetPointBonus(1'000'000, PlacementLog::None);
  EXPECT_TRUE(Wheel().AdsSpin());
}

TEST(SideJob, PaysByTheMinuteForTwelveHoursAndNoMinuteTwice) {
  TestShop app;
  auto blueprints = [] {
    int count = 0;
    for (const engine::EnumName& kind : engine::ENUM_NAMES<EScroll>)
      count += Job().GetQuantityScroll(static_cast<EScroll>(kind.value));
    return count;
  };
  EXPECT_TRUE(Job().ClaimRewards_Normal().empty());
  app.world.Frames(125, 1);
  EXPECT_EQ(Job().GetQuantityCoinReceive(), 7);
  app.SetServerDown(true);
  app.SetServerDown(false);
  EXPECT_EQ(Job().GetQuantityCoinReceive(), 7) << "a second login";
  app.Skip(TimeSpan(0, 0, 165));
  EXPECT_EQ(std::pair(Job().GetQuantityCoinReceive(), blueprints()), std::pair(502, 1));
  app.Skip(TimeSpan(0, 20, 0));
  EXPECT_EQ(std::pair(Job().GetQuantityCoinReceive(), blueprints()), std::pair(2161, 4));

  const int coins = app.Has(ECurrency::Coin);
  WatchOffer(app, "OfflineRewardAdsItem");
  EXPECT_EQ(app.Has(ECurrency::Coin), coins + 540);
  for (const char* button : {"Menu", "TimeRewards", "Panel/Claim"}) app.Tap(button);
  EXPECT_EQ(app.Has(ECurrency::Coin), coins + 540 + 2161);
  EXPECT_FALSE(Job().CanShowNotify());
  EXPECT_NEAR(app.store.Find("PREF_LAST_TIME_LOGIN_SERVER")->AsInt(), app.server.Now().UnixSeconds(), 3)
      << "killed now, the game would count the time before the claim as time away";
}

TEST(SideJob, AnOlderSaveGoesOnAndIsMadeUpForOnce) {
  TestShop app({.save = {{"PREF_CURRENT_COIN_TIME_REWARDS", 40},
                         {"PREF_BLUEPRINT_TIME_REWARDS", R"({"Armor":1})"},
                         {"PREF_MAX_TIME_RECEIVE_REWARDS_ONLINE", "08:00:00"},
                         {"PREF_TIME_COOLDOWN_CLAIM_TIME_REWARDS_NORMAL", "1/1/2020 9:00:00 AM"}}});
  EXPECT_EQ(Job().GetQuantityCoinReceive(), 4 * 60 * 3);
  EXPECT_EQ(Job().GetQuantityScroll(EScroll::Armor), 1);
  EXPECT_TRUE(Job().CanClaimRewards_Normal() && !Job().CanClaimRewards_ByAds());
  EXPECT_EQ(app.store.GetInt("PREF_CURRENT_COIN_TIME_REWARDS"), -1);
}

TEST(TeaBreaks, CountOnlyInFrontAndAnExtraKeepsUntilMidnight) {
  TestShop app;
  app.Skip(TimeSpan(0, 2, 0));
  app.world.Frames(2, 1);
  EXPECT_FALSE(Breaks().MainUINoti());
  for (const char* button : {"Menu", "OnlineRewards"}) app.Tap(button);
  app.world.Frames(60, 1);
  const int coins = app.Has(ECurrency::Coin);
  app.Tap("Break0/Claim");
  EXPECT_EQ(app.Has(ECurrency::Coin), coins + 200);
  EXPECT_TRUE(Breaks().Claim(0).empty() && Breaks().Claim(1).empty() && Breaks().ClaimAds(4).empty());
  app.CloseAll();

  auto brew = [] { Breaks().MinusTimeOnline(1500), Breaks().MinusTimeOnline(1); };
  for (int id = 1; id <= 4; ++id) brew(), Breaks().Claim(id);
  EXPECT_TRUE(Breaks().MainUINoti());
  const int cash = app.Has(ECurrency::Cash), titanium = Player::Instance->TitaniumMaterial();
  WatchOffer(app, "OnlineRewardAdsItem");
  EXPECT_EQ(std::pair(app.Has(ECurrency::Cash), Player::Instance->TitaniumMaterial()), std::pair(cash, titanium + 2));
  EXPECT_FALSE(Breaks().MainUINoti());

  brew();
  for (const char* button : {"Menu", "OnlineRewards", "Break5/ForVideo"}) app.Tap(button);
  app.device.WatchAd();
  app.world.Frames(3);
  EXPECT_EQ(std::pair(app.Has(ECurrency::Cash), app.Has(ECurrency::SilverKey)), std::pair(cash + 10, 1));
  EXPECT_TRUE(app.player.Shows("Break5/Stamp"));
  app.Skip(TimeSpan(0, 12, 0));
  app.world.Frames(2, 1);
  EXPECT_TRUE(app.player.Shows("Break0/Closed"));

  app.CloseAll();
  for (int id = 0; id <= 3; ++id) brew(), Breaks().Claim(id);
  brew();
  const engine::Date now = TimerSystem::Instance->UTCNowServer();
  app.Skip(now.NextMidnight() - now - TimeSpan(0, 0, 0, 5));
  WatchOffer(app, "OnlineRewardAdsItem");  // midnight comes meanwhile
  app.world.Frames(2, 1);
  EXPECT_EQ(Player::Instance->TitaniumMaterial(), titanium + 4);
  EXPECT_EQ(Breaks().GetCurrentId(), 0);
}

TEST(TeaBreaks, TheWaitIsSavedAsAText) {
  for (const char* text : {"00:25:00", "-00:00:01", "3.02:03:04.5000000"})
    EXPECT_EQ(engine::WriteValue(ParseTimeSpan(text).value()).AsText(), text);
  for (const char* text : {"", "25", "00:25", "00:25:00 or so"}) EXPECT_FALSE(ParseTimeSpan(text)) << text;
}

TEST(VehicleForVideos, FiveADayAndTheSeventiethBringsIt) {
  TestShop app({.save = {{"PREF_UNLOCK_VEHICLE_DESERT_PATROL_VEHICLE",
                          R"({"openAdsToday":3,"totalAdsOpen":67,"timestampNextDays":60})"}}});
  EXPECT_FALSE(Videos().CanWatch());
  app.Skip(TimeSpan(0, 0, 1));
  WatchOffer(app, "DesertPatrolAdsItem");
  EXPECT_FALSE(Videos().CanWatch());
  app.Skip(TimeSpan(0, 0, 3));
  Open<UISelectVehicle>()->OnItemSelected(Videos().VEHICLE);
  auto watch = [&] { app.Tap("Actions/Videos"), app.device.WatchAd(), app.world.Frames(3); };
  watch();
  EXPECT_EQ(app.player.Text("DESERT_PATROL_VEHICLE/Videos/Count"), "69/70");
  app.Skip(TimeSpan(0, 1, 0));
  EXPECT_FALSE(Videos().CanWatch());
  app.Skip(TimeSpan(0, 11, 0));
  watch();
  EXPECT_TRUE(Player::Instance->HasTank(Videos().VEHICLE));
  EXPECT_FALSE(app.player.Shows("Actions/Videos"));
}

TEST(VehicleForVideos, OneThatWasEarnedAndMissedComesWithTheLogin) {
  TestShop app({.save = {{"PREF_UNLOCK_VEHICLE_DESERT_PATROL_VEHICLE", R"({"totalAdsOpen":70})"}}});
  EXPECT_TRUE(Player::Instance->HasTank(Videos().VEHICLE));
}

TEST(TimedGifts, ASaveFromTheServerIsNotWrittenOver) {
  TestShop app;
  const int64_t end = Quest7DaysController::Current().Config().endTime;
  app.store.Set("PREF_INFO_QUEST_7_DAYS", R"({"totalKill":77,"endTime":)" + std::to_string(end) + "}");
  app.store.Set("PREF_LUCKY_WHEEL_INFO_NEW", R"({"startIndex":7})");
  app.store.Set("PREF_UNLOCK_VEHICLE_DESERT_PATROL_VEHICLE", R"({"totalAdsOpen":70})");  // which changes the totals
  ServerSession::Current().IsLoadDataSuccess = false;
  GameManager::Instance->ReloadData();
  TimerSystem::Instance->OnFocus(false);
  ASSERT_TRUE(app.Wait(3, TimerSystem::IsLoginServerSuccess));
  EXPECT_EQ(Quest7DaysController::Current().Config().totalKill, 77);
  EXPECT_EQ(Wheel().GetStartIndex(), 7);
}

}  // namespace
}  // namespace ZD
