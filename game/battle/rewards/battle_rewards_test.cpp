/*
 * Plays small battles in a test world and checks what they pay, keep and count. The fixture builds
 * a pool of pickups, a vehicle and a template level. Tests of drops cause deaths and then let
 * frames pass, because a reward only counts once its pickup has been collected. Others call the
 * rewards directly to check merging, the reset, versus mode and the missions. Expected amounts are
 * mostly read from the game's tables, so they follow the tables when those change.
 */
#include "game/battle/rewards/battle_rewards.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "game/battle/pickups/drop_resources_mode_campaign.h"
#include "game/battle/pickups/misc_drop_battle.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle/rewards/new_battle_reward.h"
#include "game/battle/skills/skill_service.h"
#include "game/core/game_manager.h"
#include "game/core/pool/object_pooler.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/campaign_tables.h"
#include "game/data/tables/mission_tables.h"
#include "game/profile/test_player.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

// TestPlayer is a base class, so it is complete before the member below is created.
struct CampaignRewards : testing::Test, TestPlayer {
  BattleRewards_Campaign& rewards = world.Create("Rewards").Add<BattleRewards_Campaign>();

  CampaignRewards() {
    world.Create("Pool").Add<ObjectPooler>();
    world.DefineTemplate("Finds", R"({ "components": { "PoolManager": { "textBattleDropCoin": "Effects/Coins",
        "coins": ["Pickups/Coin", "Pickups/CoinBag", "Pickups/CoinBox", "Pickups/CoinChest"], "misc": "Pickups/Misc" } } })");
    world.Copy(*world.Template("Finds"));
    // The tests' numbers rest on these 3 enemies and 2 bosses.
    world.DefineTemplate("Level", R"({ "components": { "WaveCampaign": { "totalEnemy": 3, "totalBoss": 2 } } })");
    GameUnit& vehicle = world.Create("Vehicle").Add<GameUnit>();
    vehicle.Init();
    // With both at 100, the current health reads directly as a percentage.
    vehicle.SetHP(100);
    vehicle.SetCurrentHp(100);
    BattleTargets::Current().Vehicle = vehicle;
  }
  void SetMode(EModeGamePlay mode) {
    // A test that needs another mode calls this before it starts or uses the rewards, since they
    // ask for the mode at each call.
    engine::Object& application = world.Create("GameManager");
    application.SetActive(false);
    application.Add<GameManager>().OnCreated();  // it is the instance, and starts nothing
    GameManager::Instance->CurrentModeGameplay = mode;
  }
  // Goes through the enemy's own death event instead of calling UpdateUnit, so the link between a
  // death and its reward is tested too.
  void Kill(EEnemyType type) {
    Enemy& enemy = world.Create("Enemy").Add<Enemy>();
    enemy.unitType = type;
    enemy.object.Add<DropResources_ModeCampaign>();
    enemy.ExcuteEventOnDie();
  }
};

TEST_F(CampaignRewards, ShareOutTheLevelsCoinsAmongItsEnemies) {
  player.CurrentLevel = 5;
  rewards.Init(world.Copy(*world.Template("Level")).Need<WaveCampaign>());
  const int coins = Tables::dataDropResource_Campaign->GetZoneResource(1).GetQuantityCoin(5, EModeCampaign::EASY);

  Kill(EEnemyType::Animal);
  // The frames give pickups time to reach the vehicle; the total would stay 0 without them even
  // for enemies that pay.
  world.Frames(120);
  EXPECT_EQ(rewards.TotalCoinReceive(), 0);
  for (int i = 0; i < 4; ++i) Kill(EEnemyType::Human);  // one more than were counted
  world.Frames(120);
  // In a level with bosses the enemies share 0.4 of the coins. That part is rounded up, hence the
  // tolerance of 1.
  EXPECT_NEAR(rewards.TotalCoinReceive(), coins * 0.4, 1);
  for (int i = 0; i < 2; ++i) Kill(EEnemyType::Boss);
  world.Frames(120);
  // The bosses' part is rounded up as well, so the allowed difference grows to 2.
  EXPECT_NEAR(rewards.TotalCoinReceive(), coins, 2);
  EXPECT_EQ(rewards.TotalKillEnemy(), 4);
  EXPECT_EQ(rewards.TotalKillBoss(), 2);
}

TEST_F(CampaignRewards, DropWhatCaptainsNeedUpToTheLevelsMost) {
  player.CurrentZone = 2;
  auto& level = world.Copy(*world.Template("Level")).Need<WaveCampaign>();
  // BattleRewards_Campaign itself isn't started here, so no coins or other finds can mix with
  // those of NewBattleReward.
  rewards.object.Add<NewBattleReward>().Init(level);
  GameUnit& unit = world.Create("Unit").Add<GameUnit>();
  auto kill = [&](EInforTypeChoice kind) {
    unit.InforType = kind;
    // Far more deaths than the cap needs, so that the result depends on the cap and not on luck.
    for (int i = 0; i < 300; ++i) unit.Die();
    world.Frames(120);
    return rewards.GetPackagesEndBattle();
  };
  // This round comes first because both add to the same rewards. The one entry is that of the
  // coins, which is present even at 0.
  EXPECT_EQ(kill(EInforTypeChoice::OTHER).size(), 1u) << "only the coins";
  int dogTags = 0;
  for (const auto& reward : kill(EInforTypeChoice::ENEMY))
    if (const auto* find = dynamic_cast<ResourceCaptainPackage*>(reward.get()))
      dogTags += find->eResource == EResourceCaptain::Dog_Tag ? find->quantity : 0;
  EXPECT_EQ(dogTags, Tables::dropResourceData->GetDogTagZoneResource(2).GetQuantity(1, EModeCampaign::EASY));
}

TEST_F(CampaignRewards, HaveNoPartInAnEscortWhichDropsFourToEightSkills) {
  SetMode(EModeGamePlay::ESCORT);
  engine::Object& director = world.Create("Director");
  director.Add<SkillService>().Init();
  director.Add<BattleRewards>().Init();
  // The fixture's own rewards sit on another object, so this asks whether Init added any to the
  // director.
  EXPECT_FALSE(director.Get<BattleRewards_Campaign>());
  // Twenty tries exceed the highest limit, so the number of pickups is the limit drawn, and 6 with
  // a tolerance of 2 covers 4 to 8.
  for (int i = 0; i < 20; ++i) BattleReward_ModeEscort::Instance->ShowSkill(*BattleTargets::Current().Vehicle);
  EXPECT_NEAR(world.FindAll<MiscDropBattle>().size(), 6, 2);
}

TEST_F(CampaignRewards, KeepOneOfAKindButEachPieceOfEquipment) {
  // The shared pointer is made with the reward's concrete type, which the merging must still be
  // able to recognise.
  auto add = [&](auto reward) { rewards.Collect(std::make_shared<decltype(reward)>(reward)); };
  // The second round doubles the quantities: armor goes from 1 to 2 and engine from 2 to 4, while
  // equipment adds another entry.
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
    // Coins and equipment both become x, so their places in the string tell them apart.
    kept += blueprint  ? "b" + std::to_string(blueprint->quantity)
            : titanium ? "t" + std::to_string(titanium->quantity)
                       : "x";
  }
  EXPECT_EQ(kept, "xb2b4t2xx") << "coins, blueprints, titanium, two pieces";
}

TEST_F(CampaignRewards, KeepNothingAgainstAnotherPlayer) {
  SetMode(EModeGamePlay::PVP);
  rewards.UpdateCoin(5);
  rewards.Collect(std::make_shared<TitaniumPackage>(1));
  EXPECT_EQ(rewards.TotalCoinReceive(), 0);
  EXPECT_EQ(rewards.GetPackagesEndBattle().size(), 1u);
}

TEST_F(CampaignRewards, BeginALevelAnewWithoutItsHousesAndFinds) {
  rewards.missionCampaignStatistics.Add(EHouseMission{}, 2);
  // Titanium is not a captain's package, so Init must remove it.
  rewards.Collect(std::make_shared<TitaniumPackage>(1));
  rewards.Init(world.Copy(*world.Template("Level")).Need<WaveCampaign>());
  EXPECT_EQ(rewards.missionCampaignStatistics.GetProgress(EHouseMission{}), 0);
  EXPECT_EQ(rewards.GetPackagesEndBattle().size(), 1u);
}

TEST_F(CampaignRewards, KnowWhichMissionsAreMet) {
  using enum EMissionCampaign;
  rewards.Init(world.Copy(*world.Template("Level")).Need<WaveCampaign>());
  const MissionCampaignStatistics& missions = rewards.missionCampaignStatistics;
  EXPECT_TRUE(missions.IsCompleteMission(COMPLETE_CAMPAIGN));
  EXPECT_TRUE(missions.IsCompleteMission(COMPLETE_CAMPAIGN_NO_RIVIVAL));
  EXPECT_TRUE(missions.IsCompleteMission(COMPLETE_CAMPAIGN_50_PERCENT_HP));
  // None of the 3 enemies has been killed yet, which is 0 percent.
  EXPECT_FALSE(missions.IsCompleteMission(COMPLETE_CAMPAIGN_KILL_90_PERCENT_ENEMY));
  rewards.revivalCount = 1;
  // One point under the half that the mission asks for.
  BattleTargets::Current().Vehicle->SetCurrentHp(49);
  // All 3 of the level's enemies, so the progress is 100 percent.
  rewards.UpdateKillEnemy(3);
  EXPECT_FALSE(missions.IsCompleteMission(COMPLETE_CAMPAIGN_NO_RIVIVAL));
  EXPECT_FALSE(missions.IsCompleteMission(COMPLETE_CAMPAIGN_50_PERCENT_HP));
  EXPECT_TRUE(missions.IsCompleteMission(COMPLETE_CAMPAIGN_KILL_90_PERCENT_ENEMY));
}

}  // namespace
}  // namespace ZD
