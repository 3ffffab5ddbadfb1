/*
 * Plays the pass through the game's windows in a test app: earning, buying and claiming tiers, the
 * change of season, a late purchase, and the pace of requests. Time moves by Skip or by frames,
 * and Wait gives the server's answer time to arrive before the checks. Rows are named by tier
 * number, so Tier4 is id 3.
 */
#include "game/shop/battle_pass/battle_pass.h"

#include "game/data/config/game_config_manager.h"
#include "game/data/offer_states.h"
#include "game/profile/player_data_manager.h"
#include "game/profile/user_info.h"
#include "game/shop/battle_pass/api_battle_pass.h"
#include "game/shop/offers/test_offers.h"
#include "game/shop/store/iap_manager.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

using engine::TimeSpan;
using enum EPassTrack;
using PlayerDataManager::GetPointBattlePass, PlayerDataManager::SetPointBattlePass;

struct Pass : testing::Test, TestOffers {
  APIBattlePass& api = APIBattlePass::Current();
  void SetUp() override {
    // The button shows once an active season is known, so the tests can read `api.data`. If it
    // never does, the test's body is not run.
    ASSERT_TRUE(Wait(3, [&] { return player.Shows("Header/BattlePass"); }));
  }
};

TEST_F(Pass, TiersAreEarnedOrBoughtAndPayEachTrackOnce) {
  // The first tier is open at 0 points, so 250 make tier 3 with 50 of 100 towards the fourth. The
  // missing 50 points cost all the cash.
  SetPointBattlePass(250);
  SetCash(50);
  Tap("Header/BattlePass");
  EXPECT_EQ(player.Text("Season/Progress"), "50/100");
  Tap("Tier4/Unlock");
  Tap("Confirm");
  EXPECT_EQ(GetPointBattlePass(), 300);
  EXPECT_EQ(Cash(), 0);

  Tap("Tier4/Free");
  EXPECT_EQ(Cash(), 20);
  EXPECT_TRUE(BattlePass::Claim(Free, 3).empty()) << "twice";
  EXPECT_TRUE(BattlePass::Claim(Free, 4).empty()) << "not reached";
  EXPECT_TRUE(BattlePass::Claim(Normal, 3).empty()) << "not bought";
  CloseAll();
  Tap("Header/BattlePass");
  Tap("Body/Normal/Buy");
  Buy("Panel/Buy");
  Tap("Tier4/Normal");
  EXPECT_EQ(Cash(), 100);
  EXPECT_EQ(BattlePass::State(Vip, 0), EClaimState::Unavaiable);

  SetPointBattlePass(9000);
  EXPECT_EQ(player.Text("Season/Progress"), "100/100");
  EXPECT_EQ(BattlePass::GetProgress().tier, 30);
}

TEST_F(Pass, ANewSeasonBeginsAnewWithTheOtherVipRewards) {
  const int season = api.data->Season, list = UserInfo::GetSeasonDataBattlePass();
  SetPointBattlePass(120);
  api.Buy(Vip);
  // Claimed so that the later check can tell that the mark was cleared: at 0 points the first tier
  // is reached again and can be claimed.
  BattlePass::Claim(Free, 0);
  Tap("Header/BattlePass");
  EXPECT_EQ(GetPointBattlePass(), 120) << "the same season changes nothing";
  Skip(TimeSpan(0, 0, 0, api.remainTime() - 1800));
  // Frames that run after the skip may take the time just below 30 minutes.
  const std::string left = player.Text("Season/Time");
  EXPECT_TRUE(left.starts_with("Time left: 29m") || left.starts_with("Time left: 30m")) << left;

  // One hour, which ends half an hour after the season.
  Skip(TimeSpan(0, 1, 0));
  ASSERT_TRUE(Wait(2, [&] { return api.data->Season == season + 1; }));
  EXPECT_EQ(GetPointBattlePass(), 0);
  EXPECT_FALSE(BattlePass::Owns(Vip));
  EXPECT_EQ(BattlePass::State(Free, 0), EClaimState::Avaiable);
  EXPECT_NE(UserInfo::GetSeasonDataBattlePass(), list);
  EXPECT_FALSE(WindowType::Find("UIBattlePass")->FindOpen());
}

TEST_F(Pass, OneThatIsPaidAfterTheEndCountsForTheNextSeason) {
  const int season = api.data->Season;
  // Keeps the new season from arriving before the purchase, which then has to wait for it.
  SetServerDown(true);
  // Five minutes past the end.
  Skip(TimeSpan(0, 0, 5, api.remainTime()));
  IAPManager::PurchaseNew(GameConfigManager::Product("battle_pass"));
  device.Pay();
  SetServerDown(false);
  ASSERT_TRUE(Wait(3, [&] { return api.data->Season == season + 1; }));
  EXPECT_TRUE(BattlePass::Owns(Normal));
}

// Needs its own clock and calendar, so it doesn't use the fixture.
TEST(PassBetweenSeasons, IsAskedForOnceAMinute) {
  TestOffers app({.now = engine::Date(2024, 1, 28, 23, 59, 30),
                  .settings = R"({ "calendar": { "battlePass": { "everyDays": 28, "days": 20 } } })"});
  APIBattlePass& api = APIBattlePass::Current();
  ASSERT_TRUE(app.Wait(3, [&] { return api.data.has_value(); }));
  // After 45 seconds midnight has passed, but not a minute since the first request, so the old
  // answer still holds. Twenty more seconds bring the next one.
  app.world.Frames(45, 1);
  EXPECT_FALSE(api.IsActive());
  EXPECT_FALSE(app.player.Shows("Header/BattlePass"));
  app.world.Frames(20, 1);
  EXPECT_TRUE(app.player.Shows("Header/BattlePass"));
}

}  // namespace
}  // namespace ZD
