/*
 * Plays days of quests against a server clock that the tests set themselves. LogIn marks the
 * session as loaded and hands the clock a time; calling it again acts as a later login at another
 * time. One test follows claims from quest to milestone, the other the change of day, both at
 * login and while the game runs.
 */
#include "game/profile/quests/daily_quest_manager.h"

#include <gtest/gtest.h>

#include "game/core/clock/timer_system.h"
#include "game/core/server_session.h"
#include "game/profile/player_data_manager.h"
#include "game/profile/test_player.h"

namespace ZD {
namespace {

using enum EDailyQuestId;
using engine::Date;

struct DailyQuestTest : testing::Test, TestPlayer {
  TimerSystem& clock = world.Create("Clock").Add<TimerSystem>();
  DailyQuestManager& quests = DailyQuestManager::Current();

  DailyQuestTest() { clock.Init(); }
  void LogIn(Date now) {
    ServerSession::Current().IsLoadDataSuccess = true;
    clock.LoadUTCTimeServer(now);
  }
  int Spent() { return quests.GetDailyRecord(PAY_CASH_200).progress; }
};

TEST_F(DailyQuestTest, QuestsOpenMilestonesAndEachPaysOnce) {
  // Comes before the login and must be lost: the total further down is 250, not 750.
  quests.UpdateProgressDailyQuest(PAY_CASH_200, 500);
  EXPECT_FALSE(quests.CanAvaiable());
  LogIn(Date(2030, 5, 1, 12));
  EXPECT_TRUE(quests.CanShowNotify());
  EXPECT_FALSE(quests.ClaimDailyQuest(LOGIN_GAME).empty());
  EXPECT_TRUE(quests.ClaimDailyQuest(LOGIN_GAME).empty());
  EXPECT_FALSE(quests.CanShowNotify());

  // 150 falls short and the claim gives nothing; 100 more make 250, and the quest can be claimed.
  quests.UpdateProgressDailyQuest(PAY_CASH_200, 150);
  EXPECT_TRUE(quests.ClaimDailyQuest(PAY_CASH_200).empty());
  EXPECT_TRUE(quests.UpdateMilestoneProgress(20).empty());
  quests.UpdateProgressDailyQuest(PAY_CASH_200, 100);
  EXPECT_EQ(Spent(), 250);
  quests.ClaimDailyQuest(PAY_CASH_200);
  // The two claimed quests bring 25 points together, enough for the milestone at 20, and the
  // battle pass gets the same 25.
  EXPECT_EQ(quests.TotalDailyPoint(), 25);
  EXPECT_EQ(PlayerDataManager::GetPointBattlePass(), 25);
  EXPECT_TRUE(quests.CanShowNotify());
  EXPECT_FALSE(quests.UpdateMilestoneProgress(20).empty());
  EXPECT_TRUE(quests.UpdateMilestoneProgress(20).empty());
  EXPECT_FALSE(quests.CanShowNotify());
}

TEST_F(DailyQuestTest, BeginAnewOnAnotherDayOfTheServer) {
  LogIn(Date(2030, 5, 1, 12));
  // The cases build on each other. A login on the same day keeps the 7, midnight itself clears it,
  // and so does a clock that has gone back a month.
  const struct {
    Date login;
    int kept;
  } CASES[] = {{Date(2030, 5, 1, 23), 7}, {Date(2030, 5, 2), 0}, {Date(2030, 4, 1, 23, 59, 58), 0}};
  for (const auto& test : CASES) {
    quests.UpdateProgressDailyQuest(PAY_CASH_200, 7);
    LogIn(test.login);
    EXPECT_EQ(Spent(), test.kept) << engine::DateText(test.login);
  }
  int resets = 0;
  quests.OnResetDailyQuest.Add(this, [&] { ++resets; });
  quests.ClaimDailyQuest(LOGIN_GAME);
  // The last case left the clock two seconds before midnight, so these frames cross it exactly
  // once.
  world.Frames(6 * 60);
  EXPECT_EQ(resets, 1);
  EXPECT_EQ(quests.TotalDailyPoint(), 0);
}

}  // namespace
}  // namespace ZD
