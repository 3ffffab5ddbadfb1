/*
 * Uses coin bonus items in an online app whose clock starts at a fixed time, then checks the home
 * icon, the info panel and the battle row against the controller's state. Time is skipped to just
 * before and just past the end of the bonus.
 */
#include "game/app/test_online.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/rewards/coin_bonus_campaign_controller.h"
#include "game/core/game_manager.h"
#include "game/profile/player.h"

namespace ZD {
namespace {

using engine::TimeSpan;

struct CoinBonusBuff : testing::Test, OnlineApp {
  CoinBonusBuff() : OnlineApp({.now = engine::Date(2026, 3, 4, 10, 15, 20)}) {}

  static CoinBonusCampaignController& Bonus() { return CoinBonusCampaignController::Current(); }
  // Adds the item first, so a refusal can't come from an empty bag. The frames let the displays
  // follow.
  bool Use(EBonusCoinCampaign item) {
    Player::Instance->coinBonusCampaign.AddQuantity(item, 1);
    const bool isUsed = Player::Instance->coinBonusCampaign.UseItem(item, Bonus().infoRuntime);
    world.Frames(70);
    return isUsed;
  }
};

TEST_F(CoinBonusBuff, ShowsAtHomeAsLongAsItRuns) {
  EXPECT_FALSE(player.Shows("Buffs"));
  Use(EBonusCoinCampaign::X2_30);
  EXPECT_EQ(player.Text("Running/Time"), "31m");
  // Another multiplier is refused while X2 runs; the last line of the test shows it accepted
  // afterwards.
  EXPECT_FALSE(Use(EBonusCoinCampaign::X3_30));
  Use(EBonusCoinCampaign::X2_60);
  // 30 and 60 minutes from 10:15:20 end at 11:45:00: the starting seconds are dropped, and the
  // refused item adds nothing.
  EXPECT_EQ(Bonus().infoRuntime.endTime, engine::Date(2026, 3, 4, 11, 45).UnixSeconds());
  EXPECT_EQ(Bonus().GetMultiplierCoinBonus(), 2);

  player.Tap("Buffs");
  EXPECT_EQ(player.Text("CoinBonus/Title") + ", " + player.Text("CoinBonus/Left"), "X2 campaign coins, Time left: 91m");
  // Goes to about 11:44:20, less than a minute before the end, where the text changes to seconds.
  Skip(TimeSpan(0, 1, 29));
  world.Frames(70);
  EXPECT_TRUE(player.Text("Running/Time").ends_with("s"));
  Skip(TimeSpan(0, 0, 1));
  world.Frames(130);
  EXPECT_FALSE(player.Shows("Buffs") || player.Shows("Buffs/Info"));
  EXPECT_EQ(Bonus().GetMultiplierCoinBonus(), 0);
  EXPECT_TRUE(Use(EBonusCoinCampaign::X3_30));
}

TEST_F(CoinBonusBuff, ShowsInABattleUntilItEnds) {
  Use(EBonusCoinCampaign::X3_30);
  GameManager::Instance->CurrentModeGameplay = EModeGamePlay::CAMPAIGN;
  GameManager::Instance->PlayBattle();
  ASSERT_TRUE(Wait(30, GameplayManager::IsRunning));
  EXPECT_EQ(player.Text("Buffs/CoinBonus"), "31m");
  // Half an hour passes the end, as the bonus began before the battle did.
  Skip(TimeSpan(0, 0, 30));
  world.Frames(70);
  EXPECT_FALSE(player.Shows("Buffs/CoinBonus"));
}

}  // namespace
}  // namespace ZD
