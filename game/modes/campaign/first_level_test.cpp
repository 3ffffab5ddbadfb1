/*
 * Runs the whole game in simulated frames, from start-up to the end popup and out again, and
 * checks what the player is paid. Start builds a world, Play advances it until a condition holds,
 * and the tests tap widgets in between. The data folder outlives each world, so a second Start
 * acts as a restart that must find the saved coins and levels.
 */
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/store/test_folder.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "engine/ui/driver.h"
#include "game/app/start.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle/robot/robot_player.h"
#include "game/modes/campaign/ui_popup_end_battle_campaign.h"
#include "game/profile/player.h"

namespace ZD {
namespace {

// The real game on the first level, played by the joystick alone.
class FirstLevel : public testing::Test {
 protected:
  FirstLevel() { Start("1-1"); }

  void Start(const char* level) {
    // The old world goes first, since make_unique alone would build the new one while the old
    // still lived.
    world.reset();
    world = std::make_unique<engine::World>();
    engine::SeedRandom(1);
    if (level) StartOptions::Current().SetLevel(level);
    StartGame();
  }
  // Until it is so. Fails after that many seconds.
  void Play(double seconds, std::function<bool()> until) {
    RobotPlayer robot;
    // Time is counted in frames, so 180 seconds are at most 10800 of them, however fast the
    // machine is.
    for (int i = 0; i < seconds * 60 && !until(); ++i) {
      robot.Play();
      world->Frame(1.0 / 60);
    }
    ASSERT_TRUE(until()) << "in " << world->SceneName();
  }
  auto Shows(const char* widget) {
    return [this, widget] { return player.Shows(widget); };
  }

  engine::TestDataFolder folder;
  std::unique_ptr<engine::World> world;
  engine::Driver player;
};

TEST_F(FirstLevel, PaysForGoodWhatItsEndPromises) {
  Play(180, [this] { return world->Find<UIPopupEndBattleCampaign>(); });
  EXPECT_EQ(Player::Instance->MaxUnlockedLevel, 1)
      << "with the pay, should the game be killed before the popup is open";
  Play(5, Shows("EndCampaign/Panel/Buttons/Home"));
  EXPECT_EQ(player.Text("Ribbon"), "Delivered!");
  const int coins = Player::Instance->Coin();
  EXPECT_EQ(coins, BattleRewards_Campaign::Instance->TotalCoinReceive() + 800) << "and those of the first mission";
  EXPECT_GT(coins, 500);
  EXPECT_EQ(Player::Instance->CurrentLevel, 2);
  player.Tap("EndCampaign/Panel/Buttons/Again");
  Play(5, Shows("Play"));
  EXPECT_EQ(Player::Instance->CurrentLevel, 1);
  EXPECT_EQ(engine::TimeScale(), 1);

  Start(nullptr);
  Play(5, Shows("Play"));
  // Equality catches both lost coins and a second payment at start-up.
  EXPECT_EQ(Player::Instance->Coin(), coins);
  EXPECT_EQ(Player::Instance->MaxUnlockedLevel, 1);
}

TEST_F(FirstLevel, KeepsWhatWasCollectedByWhoGivesUp) {
  // The instance is tested first because it may be null until the battle is there.
  Play(60, [] { return BattleRewards_Campaign::Instance && BattleRewards_Campaign::Instance->TotalCoinReceive() > 0; });
  auto standsStill = [] { return engine::TimeScale() == 0; };
  world->Pause(true);  // a call comes in
  world->Pause(false);
  // The end of the call must not restart the battle: time stays at zero until Resume is tapped.
  Play(1, standsStill);
  player.Tap("Resume");
  Play(5, [&] { return !standsStill(); });
  player.Tap("Pause");
  Play(1, standsStill);
  player.Tap("GiveUp");
  Play(5, Shows("EndCampaign/Panel/Buttons/Home"));
  const int coins = BattleRewards_Campaign::Instance->TotalCoinReceive();  // with those that were flying in
  EXPECT_GT(coins, 0);
  EXPECT_EQ(player.Text("Ribbon"), "Return to sender");
  // Exactly the collected coins, without mission pay such as the 800 of the won battle.
  EXPECT_EQ(Player::Instance->Coin(), coins);
  EXPECT_EQ(Player::Instance->CurrentLevel, 1);
  player.Back();
  Play(5, Shows("Play"));
}

}  // namespace
}  // namespace ZD
