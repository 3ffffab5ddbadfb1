/*
 * Checks what a campaign battle hands out: coins per kill, the packages kept for its end, and the
 * missions met. The fixture builds a small world with a pool, a pickup template, a level of 3
 * enemies and 2 bosses, and a vehicle of 100 health. Kill sends a fresh enemy through its death
 * event, so drops and counters are reached the way a battle reaches them. A test that depends on
 * the level's totals has to call Init with a copy of it first.
 */
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/time/random.h"
#include "game/core/pool/object_pooler.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/campaign_tables.h"
#include "game/data/tables/mission_tables.h"
#include "game/modes/pickups/drop_resources_mode_campaign.h"
#include "game/modes/rewards/battle_rewards_campaign.h"
#include "game/profile/test_player.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

struct BattleRewards : testing::Test, TestPlayer {
  // Member initializers run before the constructor's body, so this component exists before the
  // pool and the templates do.
  BattleRewards_Campaign& rewards = world.Create("Rewards").Add<BattleRewards_Campaign>();

  BattleRewards() {
    // A fixed seed makes whatever is drawn by chance the same in each run.
    engine::SeedRandom(1);
    world.Create("Pool").Add<ObjectPooler>();
    world.DefineTemplate("Finds", R"({ "components": { "PoolManager": { "textBattleDropCoin": "Effects/Coins",
        "coins": ["Pickups/Coin", "Pickups/CoinBag", "Pickups/CoinBox", "Pickups/CoinChest"], "misc": "Pickups/Misc" } } })");
    world.Copy(*world.Template("Finds"));
    world.DefineTemplate("Level", R"({ "components": { "WaveCampaign": { "totalEnemy": 3, "totalBoss": 2 } } })");
    GameUnit& vehicle = world.Create("Vehicle").Add<GameUnit>();
    vehicle.Init();
    // With 100 as the full health, the numbers set later read as percentages.
    vehicle.SetHP(100);
    vehicle.SetCurrentHp(100);
    // The missions test lowers the vehicle's health through this reference.
    BattleTargets::Vehicle = vehicle;
  }
  void Kill(EEnemyType type) {
    Enemy& enemy = world.Create("Enemy").Add<Enemy>();
    enemy.unitType = type;
    enemy.object.Add<DropResources_ModeCampaign>();
    enemy.ExcuteEventOnDie();
  }
};

TEST_F(BattleRewards, ShareOutTheLevelsCoinsAmongItsEnemies) {
  player.CurrentLevel = 5;
  rewards.Init(world.Copy(*world.Template("Level")).Need<WaveCampaign>());
  const int coins = Tables::dataDropResource_Campaign->GetZoneResource(1).GetQuantityCoin(5, EModeCampaign::EASY);

  Kill(EEnemyType::Animal);
  // The world runs on before the total is read, so a zero here doesn't just mean that it was read
  // too early.
  world.Frames(120);
  EXPECT_EQ(rewards.TotalCoinReceive(), 0);
  for (int i = 0; i < 4; ++i) Kill(EEnemyType::Human);  // one more than were counted
  world.Frames(120);
  // The three counted enemies share 40 percent of the coins, and the fourth adds nothing to it.
  // With 100 coins that would be about 40.
  EXPECT_NEAR(rewards.TotalCoinReceive(), coins * 0.4, 1);
  for (int i = 0; i < 2; ++i) Kill(EEnemyType::Boss);
  world.Frames(120);
  // The two bosses bring the remaining 60 percent; the wider tolerance leaves room for rounding in
  // both shares.
  EXPECT_NEAR(rewards.TotalCoinReceive(), coins, 2);
  // The four humans count, even the one beyond the level's total, but the animal doesn't.
  EXPECT_EQ(rewards.TotalKillEnemy(), 4);
  EXPECT_EQ(rewards.TotalKillBoss(), 2);
}

TEST_F(BattleRewards, KeepOneOfAKindButEachPieceOfEquipment) {
  // Makes a new object per call, so the two pieces of equipment are separate packages.
  auto add = [&](auto reward) { rewards.Collect(std::make_shared<decltype(reward)>(reward)); };
  for (int i = 0; i < 2; ++i) {
    add(ScrollPackage(EScroll::Armor, 1));
    add(ScrollPackage(EScroll::Engine, 2));
    add(TitaniumPackage(1));
    add(EquipmentPacakge());
  }
  std::string kept;
  for (const auto& reward : rewards.GetPackagesEndBattle()) {
    const auto* blueprint = dynamic_cast<ScrollPackage*>(reward.get());
    const auto* titanium = dynamic_cast<TitaniumPackage*>(reward.get());
    kept += blueprint  ? "b" + std::to_string(blueprint->quantity)
            : titanium ? "t" + std::to_string(titanium->quantity)
                       : "x";
  }
  // Armor gives 1 + 1 = 2, Engine 2 + 2 = 4 and titanium 1 + 1 = 2. Scrolls of different kinds
  // stay apart, and the leading x is the coins.
  EXPECT_EQ(kept, "xb2b4t2xx") << "coins, blueprints, titanium, two pieces";
}

TEST_F(BattleRewards, KnowWhichMissionsAreMet) {
  using enum EMissionCampaign;
  rewards.Init(world.Copy(*world.Template("Level")).Need<WaveCampaign>());
  const MissionCampaignStatistics& missions = rewards.missionCampaignStatistics;
  EXPECT_TRUE(missions.IsCompleteMission(COMPLETE_CAMPAIGN));
  EXPECT_TRUE(missions.IsCompleteMission(COMPLETE_CAMPAIGN_NO_RIVIVAL));
  EXPECT_TRUE(missions.IsCompleteMission(COMPLETE_CAMPAIGN_50_PERCENT_HP));
  EXPECT_FALSE(missions.IsCompleteMission(COMPLETE_CAMPAIGN_KILL_90_PERCENT_ENEMY));
  rewards.revivalCount = 1;
  // 49 of 100 lies just under the half that the mission asks for.
  BattleTargets::Vehicle->SetCurrentHp(49);
  // Three kills meet the 90 percent although no boss has fallen, so the level's 2 bosses aren't
  // part of the count.
  rewards.UpdateKillEnemy(3);
  EXPECT_FALSE(missions.IsCompleteMission(COMPLETE_CAMPAIGN_NO_RIVIVAL));
  EXPECT_FALSE(missions.IsCompleteMission(COMPLETE_CAMPAIGN_50_PERCENT_HP));
  EXPECT_TRUE(missions.IsCompleteMission(COMPLETE_CAMPAIGN_KILL_90_PERCENT_ENEMY));
}

}  // namespace
}  // namespace ZD
