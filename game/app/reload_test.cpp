// A newer save from the server takes the running one's place: whatever comes in that very frame belongs to the new one.
#include "game/app/test_online.h"
#include "game/core/game_manager.h"
#include "game/core/saved.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/events/season/event_generaity_context.h"
#include "game/online/cloud/user_data_services.h"
#include "game/online/waiting_canvas_network.h"
#include "game/profile/player.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/trade.h"
#include "game/rewards/idle/time_rewards_online_controller_server.h"
#include "game/rewards/login/daily_login_controller.h"
#include "game/rewards/wheel/lucky_wheel_controller.h"
#include "game/shop/daily/daily_pack_controller.h"
#include "game/shop/daily/pack_tables.h"
#include "game/shop/vip/vip_controller.h"

namespace ZD {
namespace {

const DataEventGenerality& Edition() { return GetDataEventGenerality(); }

// Buys the first pack that isn't paid for with money until nothing more is given, and returns the
// first yield. Without the loop a later claim could still succeed on what is left of the day, and
// the last check would fail.
PackageList TicketsForVideos() {  // all of the day
  const auto pack = std::ranges::find(Edition().lstPack, false, &ShopPackTicket::isInapp);
  PackageList given = Season().boss.BuyPackAds(*pack);
  while (!Season().boss.BuyPackAds(*pack).empty()) continue;
  return given;
}
PackageList PackForVideo() {
  DailyPackController& shop = DailyPackController::Current();
  return shop.ClaimSupport(shop.Pack(EDailyPackType::SUPPORT));
}
// As the wages of the first play.
PackageList GiftOnce() {
  // The mark is read before the trade and set only when it goes through. A second call fails the
  // requirement and gives an empty list.
  const Saved<bool> mark("gift_once");
  Trade gift(PlacementLog::None);
  gift.Require(!mark.Get()).Give(CurrencyPackage(EMoney::Coin, 1000)).Then([&] { mark.Set(true); }).Make();
  return gift.Given();
}

// One entry for each kind of reward. An empty list means that the claim was refused, and the test
// relies on that both ways.
const struct {
  const char* feature;
  PackageList (*claim)();  // what it gives, once
} CLAIMS[] = {
    {"a gift", GiftOnce},
    {"a daily quest", [] { return DailyQuestManager::Current().ClaimDailyQuest(EDailyQuestId::LOGIN_GAME); }},
    {"the first week", [] { return DailyLoginController::Current().ClaimRewardsLogin_7_Days(1); }},
    {"the wheel", [] { return LuckyWheelController::Current().Spin(0, false); }},
    {"the shop's pack for a video", PackForVideo},
    {"a VIP reward", [] { return VipController::Current().ClaimVipLogin(0); }},
    {"the season's calendar", [] { return Season().login.ClaimRewardsNormal(Edition().rewardsLogin[0]); }},
    {"the season's tickets for videos", TicketsForVideos},
};

// Claims everything in the old save, lets a copy from before the claims replace it, and claims
// everything again at once. The second round has to be paid, and has to last through another
// reload.
TEST(Reload, WhatIsClaimedInItsFrameIsPaidIntoTheNewSave) {
  OnlineApp app({.now = engine::Date(2026, 3, 10, 12)});
  Player& player = *Player::Instance;
  CloudCopy copy{.AllKey = {"*"}};
  // Copied before anything is claimed, so the copy knows of no claim.
  for (const auto& [number, field] : SaveCopy::AllDeviceData(copy)) copy.Data.Set(field.Key, field.Val);
  for (const auto& [feature, claim] : CLAIMS) EXPECT_FALSE(claim().empty()) << feature;
  // Moves the old balance well away from the copied one, so the check below can tell which save is
  // in force.
  player.AddCoin(50'000, PlacementLog::None);

  // One more than the count of this device, which makes the copy the newer one.
  copy.DataVersion = UserDataServices::DataChangeCount() + 1;
  const int coins = static_cast<int>(copy.Data["PREF_USER_INFO_COIN"].AsInt());
  ASSERT_TRUE(UserDataServices::Current().HandlePrivateData(copy));
  EXPECT_EQ(player.Coin(), coins);
  // No frame has passed since the save was replaced. A feature that still held its old state would
  // refuse here.
  for (const auto& [feature, claim] : CLAIMS) EXPECT_FALSE(claim().empty()) << feature;
  const int paid = player.Coin();
  // The gift alone is 1000 coins; other claims may add to it.
  EXPECT_GE(paid, coins + 1000);

  EXPECT_TRUE(WaitingCanvasNetwork::IsShow());
  ASSERT_TRUE(app.Wait(3, [] { return !WaitingCanvasNetwork::IsShow(); }));
  // Reads the save anew: what was paid and marked in that frame must have been stored, not just
  // held in memory.
  GameManager::Instance->ReloadData();
  EXPECT_EQ(player.Coin(), paid);
  for (const auto& [feature, claim] : CLAIMS) EXPECT_TRUE(claim().empty()) << feature << ", a second time";
}

}  // namespace
}  // namespace ZD
