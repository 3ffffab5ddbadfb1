/*
 * Completes the last boss's level at once and checks that time first runs on, then that five lines
 * of talk come before the result.
 */
#include "game/battle_ui/test_battle.h"

namespace ZD {
namespace {

struct LastBoss : TestBattle {};

TEST_F(LastBoss, FallsAndThenTheEndIsTold) {
  Begin("26-10");
  GameplayMode::Current()->CompleteZone();
  // One second short of the eight that TalkAfterBoss waits by default.
  Pass(7);
  EXPECT_EQ(engine::TimeScale(), 1) << "there is time to fetch what he left";
  for (int line = 0; line < 5; ++line) {
    ASSERT_TRUE(Sees("Conversation/Safe/Name", 4)) << line;
    Pass(2);
    EXPECT_FALSE(player.Shows("EndCampaign"));
    player.Tap("Conversation/Next");
  }
  EXPECT_TRUE(Sees("EndCampaign", 4));
}

}  // namespace
}  // namespace ZD
