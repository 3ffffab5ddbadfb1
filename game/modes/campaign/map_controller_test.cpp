/*
 * Checks that unlocked progress follows from the saved missions and that missions are looked up in
 * the level table. Do marks a mission through the player's current choice, which it changes on the
 * way. UnlockedAfterRestart loads the profile again, since unlocking is worked out at loading.
 */
#include "game/modes/campaign/map_controller.h"

#include <gtest/gtest.h>

#include "game/data/tables/mission_tables.h"
#include "game/profile/test_player.h"
#include "game/profile/user_info.h"

namespace ZD {

using enum EModeCampaign;

struct Missions : testing::Test {
  TestPlayer test;
  Player& player = test.player;

  void Do(int zone, int level, EModeCampaign mode = EASY, int mission = 0) {
    player.CurrentZone = zone;
    player.CurrentLevel = level;
    player.CurrentMode = mode;
    MapController::Current().SaveSuccessMission(mission);
  }
  std::pair<int, int> UnlockedAfterRestart() {
    test.Load();
    return {player.MaxUnlockedZone, player.MaxUnlockedLevel};
  }
};

TEST_F(Missions, DecideWhatIsUnlocked) {
  EXPECT_EQ(UnlockedAfterRestart(), std::pair(1, 0));
  Do(2, 1, HARD);
  EXPECT_EQ(UnlockedAfterRestart(), std::pair(1, 0)) << "only the easy ones count";
  for (int level = 1; level <= 4; ++level) Do(3, level);
  // Zone 7 is within the 26 there are, so the missions overrule it; the 27 of the next test is
  // beyond them and is left alone.
  UserInfo::SaveMaxZone(7);
  EXPECT_EQ(UnlockedAfterRestart(), std::pair(3, 4)) << "whatever was kept beside them";
  EXPECT_EQ(std::pair(player.CurrentZone.Get(), player.CurrentLevel.Get()), std::pair(3, 5)) << "and chosen";
  for (int level = 5; level <= 10; ++level) Do(3, level);
  EXPECT_EQ(UnlockedAfterRestart(), std::pair(4, 0));
  EXPECT_TRUE(MapController::Current().IsCompleteZone(3, EASY));
  // Ten easy missions in zone 3 and the hard one in zone 2.
  EXPECT_EQ(MapController::Current().totalMetal, 11);
  EXPECT_EQ(MapController::Current().GetMedalInZone(3), 10);
}

TEST_F(Missions, OfALaterVersionStayInTheStore) {
  UserInfo::SaveMaxZone(27);
  UserInfo::SaveMaxLevel(3);
  EXPECT_EQ(UnlockedAfterRestart(), std::pair(26, 10));
  EXPECT_EQ(UserInfo::GetMaxZone(), 27);
}

TEST_F(Missions, AreNamedByTheLevelsTable) {
  player.CurrentZone = 1;
  player.CurrentLevel = 1;
  const MapController& progress = MapController::Current();
  EXPECT_EQ(progress.GetIdMission(0), EMissionCampaign::COMPLETE_CAMPAIGN);
  EXPECT_EQ(progress.GetConfigMission(1).eMissionCampaign, EMissionCampaign::COMPLETE_CAMPAIGN_KILL_90_PERCENT_ENEMY);
  // The mission is looked up with the difficulty at the time of the call, so no reload is needed.
  player.CurrentMode = HARD;
  EXPECT_EQ(progress.GetIdMission(1), EMissionCampaign::COMPLETE_CAMPAIGN_TIME_3_MINUTES);
}

}  // namespace ZD
