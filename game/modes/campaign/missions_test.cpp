/*
 * Starts campaign battles in a test app and checks their missions, difficulties and endings. Level
 * defines a map if it is given one, starts the trial and waits until the battle runs, so a test
 * can use the battle's singletons at once. The tests then set the statistics directly instead of
 * playing, and ask the same statistics whether a mission is met, or end the battle with
 * CompleteZone.
 */
#include "engine/time/clock.h"
#include "game/app/test_app.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/core/game_manager.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/mission_tables.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/player.h"
#include "game/ui/rewards/ui_show_reward_random.h"
#include "game/units/enemy.h"
#include "game/vehicle/base_tank.h"

namespace ZD {
namespace {

using enum EMissionCampaign;

struct Level : TestApp {
  explicit Level(const Trial& trial, const char* map = nullptr) {
    // The template has to exist before the trial starts, as the battle looks for its map by this
    // name.
    if (map) world.DefineTemplate(trial.map + ".map", map);
    trial.Start();
    EXPECT_TRUE(Wait(20, [] { return GameplayManager::IsRunning(); }));
  }
  static bool IsMet(EMissionCampaign mission) {
    return BattleRewards_Campaign::Instance->missionCampaignStatistics.IsCompleteMission(mission);
  }
};

TEST(MissionsInBattle, AreMetFromTheirLimitOn) {
  Level level({.map = "Houses"}, R"(legend valley
map
ggggrrrgggg  ###.....###  x3
             ###..D..###
             #....R....#
             #.........#  x2
             #E.......V#
             #.........#  x2
             #U.......Z#
             #.........#  x2
             #J.......L#
             #.........#  x3
             #....S....#
             ###########
)");
  BattleRewards_Campaign& battle = *BattleRewards_Campaign::Instance;
  using enum EHouseMission;
  for (EHouseMission house : {MedicalHouse, FoodHouse, StorageHouse, PowerStatitonHouse, HousePrision}) {
    // Add accumulates. With two houses of a kind the first call brings the count to 1, which is
    // too few, and the next brings it to 2, which meets the mission.
    battle.missionCampaignStatistics.Add(house, battle.Wave().GetQuantityHouse(house) - 1);
    EXPECT_FALSE(level.IsMet(MissionOf(house)));
    battle.missionCampaignStatistics.Add(house, 1);
    EXPECT_TRUE(level.IsMet(MissionOf(house)));
  }
  for (auto [mission, limit] : {std::pair(COMPLETE_CAMPAIGN_TIME_3_MINUTES, 180.f),
                                {COMPLETE_CAMPAIGN_TIME_4_MINUTES, 240},
                                {COMPLETE_CAMPAIGN_TIME_5_MINUTES, 300},
                                {COMPLETE_CAMPAIGN_TIME_6_MINUTES, 360}})
    for (float over : {0.f, 0.1f}) {
      // The limit itself still counts: 180 seconds meet the three minutes, 180.1 don't.
      GameManager::Instance->TotalSecond_SessionBattle = limit + over;
      EXPECT_EQ(level.IsMet(mission), over == 0) << limit;
    }
  BaseTank& tank = *GameplayManager::Instance->CurrenTank();
  // Step 0 has exactly half the health, no revival and no kills yet. Step 1 has one point less
  // than half, one revival, and the kills that were added at the end of step 0. So the first two
  // missions go from met to unmet, and the third the other way.
  for (int step : {0, 1}) {
    tank.SetCurrentHp(tank.HP() / 2 - static_cast<float>(step));
    battle.revivalCount = step;
    EXPECT_EQ(level.IsMet(COMPLETE_CAMPAIGN_50_PERCENT_HP), step == 0);
    EXPECT_EQ(level.IsMet(COMPLETE_CAMPAIGN_NO_RIVIVAL), step == 0);
    EXPECT_EQ(level.IsMet(COMPLETE_CAMPAIGN_KILL_90_PERCENT_ENEMY), step == 1);
    battle.UpdateKillEnemy(battle.Wave().TotalEnemy());
  }
}

TEST(MissionsInBattle, EachDifficultyIsHarderAndKeepsItsOwn) {
  // Starts at zero, so that the easy difficulty is compared with something too; after that each
  // one must exceed the one before.
  GameMultiplier easier{0, 0};
  for (EModeCampaign difficulty : {EModeCampaign::EASY, EModeCampaign::NORMAL, EModeCampaign::HARD}) {
    Level level({.level = 2, .difficulty = difficulty});
    EXPECT_GT(GameMultiplier::GetInstance().HP, easier.HP);
    EXPECT_GT(GameMultiplier::GetInstance().Damage, easier.Damage);
    easier = GameMultiplier::GetInstance();
    GameplayManager::Instance->mode->CompleteZone();
    // The level just won counts as complete under its own difficulty and under neither of the
    // others.
    for (EModeCampaign other : {EModeCampaign::EASY, EModeCampaign::NORMAL, EModeCampaign::HARD})
      EXPECT_EQ(MapController::Current().IsCompleteLevel(2, 1, other), other == difficulty);
  }
}

TEST(MissionsInBattle, NobodyComesAfterTheLastBoss) {
  Level level({.level = 5, .map = "Crew"}, R"(legend valley
map
ggggrrrgggg  ###.....###  x3
             ###..D..###
             #....R....#
             #.........#  x6
             #....a....#  | a most 4 loops 1: Rifleman 4 every 0.4
             #.........#  x6
             #....S....#
             ###########
)");
  auto isSomebodyThere = [&] { return level.world.Find<Enemy>() != nullptr; };
  EXPECT_TRUE(level.Wait(5, isSomebodyThere));
  GameplayManager::Instance->mode->CompleteZone();
  level.world.Frames(120);  // the fallen are gone
  EXPECT_FALSE(level.Wait(5, isSomebodyThere));
  // Put into the world after the end of the battle, this enemy must be gone within 120 frames as
  // well.
  Utils::Spawn(*level.world.Template("Enemies/Rifleman"), {});  // he was still in the air
  level.world.Frames(120);
  EXPECT_FALSE(isSomebodyThere());
}

TEST(MissionsInBattle, BlueprintsThatWereDrawnAreShownOverTheEnd) {
  Level level({.level = 6});
  BattleRewards_Campaign& battle = *BattleRewards_Campaign::Instance;
  // All enemies killed and 99 of each house leave no kill or house mission open when the zone is
  // completed.
  battle.UpdateKillEnemy(battle.Wave().TotalEnemy());
  for (int house = 0; house < 5; ++house) battle.missionCampaignStatistics.Add(EHouseMission(house), 99);
  GameplayManager::Instance->mode->CompleteZone();
  auto isShown = [&] { return level.world.Find<UIShowRewardRandom>() != nullptr; };
  // The window may not come in the first 1.8 seconds, but must be there by 2.2. It then holds the
  // game's time at 0.
  EXPECT_FALSE(level.Wait(1.8, isShown));
  EXPECT_TRUE(level.Wait(0.4, isShown));
  EXPECT_EQ(engine::TimeScale(), 0);
}

}  // namespace
}  // namespace ZD
