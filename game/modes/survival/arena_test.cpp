/*
 * Plays the survival arena in the running game and checks its waves, town, towers, pickups,
 * buttons and tables. Start writes a small map from text and launches it as a trial; Land also
 * waits for the battle to run and stops the tank from shooting. Tests that study one thing set
 * TotalEnemyInMap to the maximum, which holds back new waves, and some also disable the town. The
 * last suite lets a robot play the real maps instead.
 */
#include "engine/core/test_content.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/app/test_app.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot/robot_player.h"
#include "game/battle/spawners/platform_spawners.h"
#include "game/core/pool/spawn.h"
#include "game/data/ids/skill_ids.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/modes/survival/gameplay_mode_survival.h"
#include "game/modes/survival/house_spawn_survival.h"
#include "game/modes/survival/mode_survival_controller.h"
#include "game/modes/survival/skill_elements.h"
#include "game/modes/survival/survival_spawner.h"
#include "game/modes/survival/survival_tables.h"
#include "game/units/enemy.h"
#include "game/vehicle/base_tank.h"

namespace ZD {
namespace {

BaseTank& Tank() { return *GameplayManager::Instance->CurrenTank(); }

struct Arena : testing::Test, TestApp {
  // With a gate at its top, and that row in it.
  void Start(const std::string& row = "%.........%", const std::string& gate = "%%%%.v.%%%%") {
    // The map is 11 tiles wide, and the given row lies five rows above the one with S. The row's
    // text may go on after a bar with the legend of its own letters, as several tests do. The
    // enemy list holds one kind with a cap of 1, so a wave is a single Knife.
    world.DefineTemplate("Own.map",
                         "legend survival\nroot lstEnemy=[{EnemyType=Knife maxStackInMap=1 "
                         "unitTemplate=Survival/Enemies/Knife}]\nneeds start\nmap\nggggggggggg  " +
                             gate + "\n%.........%  x4\n" + row + "\n%.........%  x4\n%t...S....%\n%%%%%%%%%%%\n");
    Trial{.map = "Own", .isGeared = false, .mode = EModeGamePlay::SURVIVAL}.Start();
  }
  void Land(const std::string& row = "%.........%") {
    Start(row);
    ASSERT_TRUE(Wait(15, [] { return GameplayManager::IsRunning(); }));
    // Enemies now fall only when a test hurts them, so the counts stay predictable.
    Tank().SetCanShoot(false);
  }
  void Pass(double seconds) { world.Frames(static_cast<int>(seconds * 60)); }
  Enemy& Kind(const char* path) { return world.Template(path)->Need<Enemy>(); }
  std::vector<Enemy*> Alive(std::string_view name) {
    std::vector<Enemy*> found = world.FindAll<Enemy>();
    // Those that have died or are otherwise not running are left out, so a fallen unit stops
    // counting even if its object still exists.
    std::erase_if(found, [&](Enemy* one) { return !one->IsRunning() || one->object.Name() != name; });
    return found;
  }
};

TEST_F(Arena, AGateLetsOutAnEnemyWhoIsSafeIndoorsThenHuntsAndScores) {
  Land();
  EXPECT_EQ(GameplayMode_Survival::Instance->MaxEnemyInMap(), 71);
  ASSERT_TRUE(Wait(3, [&] { return !Alive("Knife").empty(); }));
  SurvivalMode::Instance->TotalEnemyInMap = 71;  // so that no other comes
  Enemy& enemy = *Alive("Knife")[0];
  EXPECT_FALSE(enemy.TakeDamageByPlayerBullet || enemy.HitCollider2D->IsEnabled());
  // In this mode the health comes from the survival table, by the kind's name, and not from the
  // template.
  EXPECT_EQ(enemy.HP(), Tables::dataSurvivalMode->GetInfoSurvivalEnemy("Knife")->Hp);
  const float indoors = enemy.transform.Position().y;
  Pass(2);
  EXPECT_TRUE(enemy.TakeDamageByPlayerBullet && enemy.HitCollider2D->IsEnabled());
  // The enemy must have come down more than 3 units, over four tiles of 0.64, which shows that it
  // really left the gate.
  EXPECT_LT(enemy.transform.Position().y, indoors - 3);
  EXPECT_EQ(world.Find<HouseSpawnSurvival>()->StateDoor(), EStateDoor::Idle);
  enemy.TakeDamage(1e9f);
  Pass(0.1);
  EXPECT_EQ(player.Text("Survival/Points"), "2");
  EXPECT_EQ(player.Text("Survival/Kills"), "1");
  // The clock includes the wait for the first enemy as well as the time passed here, so another
  // delay before the first wave changes this text.
  EXPECT_EQ(player.Text("Survival/Clock"), "00:04");
}

TEST_F(Arena, WavesWaitWhileItIsFull) {
  Land();
  SurvivalMode::Instance->TotalEnemyInMap = 71;
  Pass(5);
  EXPECT_EQ(GameplayMode_Survival::Instance->GetTotalEnemy(), 0);
  // One free place under the maximum of 71 is enough to let the next wave start.
  SurvivalMode::Instance->TotalEnemyInMap = 70;
  Pass(0.1);
  EXPECT_EQ(GameplayMode_Survival::Instance->GetTotalEnemy(), 1);
}

TEST_F(Arena, AWaveHoldsNoMoreOfAKindThanItsCapAndMayBeShort) {
  const std::vector<EnemySurvival> kinds{{"Rifleman", Kind("Survival/Enemies/Rifleman"), 2},
                                         {"Buggy", Kind("Enemies/Buggy"), 3}};
  // Six are asked for, but at time 0 the buggies aren't allowed yet, so the cap of 2 riflemen
  // decides.
  EXPECT_EQ(GameplayMode_Survival::DrawWave(kinds, 6, 0).size(), 2u) << "no buggies yet";
  // Both kinds are open now, and their caps give 2 + 3 = 5, still one short of six.
  EXPECT_EQ(GameplayMode_Survival::DrawWave(kinds, 6, 600).size(), 5u);
  EXPECT_EQ(GameplayMode_Survival::DrawWave(kinds, 4, 600).size(), 4u);
  // With no kind allowed yet the wave is empty, and the draw has to end all the same.
  EXPECT_TRUE(GameplayMode_Survival::DrawWave({kinds[1]}, 6, 0).empty());
}

TEST_F(Arena, OneWithoutGatesSendsThePlayerHome) {
  // Announced ahead of Start, since the complaint may come as soon as the arena is set up. The
  // gate row below is solid wall.
  engine::ExpectComplaint("has no gates");
  Start("%.........%", "%%%%%%%%%%%");
  EXPECT_TRUE(Reach("MainUI", 10));
}

TEST_F(Arena, TheTownsRocketsHurtByTheEnemiesSent) {
  Land();
  float hit = 0;
  Tank().isImmortaling = false;
  Tank().EventReceiveDamage.Add(&Tank(), [&](GameUnit* source, float value, bool) {
    // The source can be null, and damage from anyone but the town must not count.
    if (source && source->unitType == EEnemyType::Town) hit = value;
  });
  SurvivalMode::Instance->TotalEnemyInMap = 71;
  ASSERT_TRUE(Wait(15, [&] { return hit > 0; }));
  // The arena was full from the start, so no enemy has been sent and the rocket does its least
  // damage; the next lines check the growth for 1000.
  EXPECT_FLOAT_EQ(hit, 1);
  EXPECT_FLOAT_EQ(ModeSurvivalController::GetAtkTown(1000), 602.25f);
  EXPECT_FLOAT_EQ(ModeSurvivalController::GetMulitiplierHp(1000), 14.75f);
}

TEST_F(Arena, SalvosHurtTheStrongestVehicleAsMuchAsAny) {
  Land();
  SurvivalMode::Instance->TotalEnemyInMap = 71;
  // Without this the town's rockets would add to the loss that is measured.
  Alive("Town").at(0)->GoDisable();
  Tank().isImmortaling = false;
  std::vector<float> lost;
  for (const float hp : {1000.0f, 30000.0f}) {
    Tank().unitAttribute.MaxHp.SetValueCount(hp);
    // The current health has to follow the new maximum, or else the share lost would be measured
    // from the old value.
    Tank().SetCurrentHp(Tank().HP());
    Utils::Spawn(*world.Template("Survival/Burst"), Tank().transform.Position());
    Pass(1);
    lost.push_back(1 - Tank().CurrentHp() / Tank().HP());
  }
  // Shows that the salvo hit at all, since two losses of zero would pass the comparison below.
  EXPECT_GT(lost[0], 0.03f);
  EXPECT_NEAR(lost[0], lost[1], 0.001f);
}

TEST_F(Arena, ARingMendsSixTimes) {
  Land("%....h....%  | h name Ring");
  SurvivalMode::Instance->TotalEnemyInMap = 71;
  Alive("Town").at(0)->GoDisable();
  Tank().SetCurrentHp(Tank().HP() / 2);
  // The ring lies in the start's column, five rows up, and a tile measures 0.64.
  Tank().transform.SetPosition(Tank().transform.Position() + engine::Vec3(0, 5 * 0.64f));
  Pass(9);
  // From 0.5 to 0.8 in six steps is 5 percent of the full health each time.
  EXPECT_NEAR(Tank().CurrentHp() / Tank().HP(), 0.8f, 0.001f);
}

TEST_F(Arena, TowersGrowAndWaitForTheWreckOnTheirPlatform) {
  // Three towers are ordered for two platforms, so the third has to wait until one is free.
  Land("%.p..a..p.%  | a GrowingPlatforms timer 0.1: TowerCannon 3 every 0.1");
  SurvivalMode::Instance->TotalEnemyInMap = 71;
  Pass(4);
  ASSERT_EQ(Alive("TowerCannon").size(), 2u);
  Alive("TowerCannon")[0]->TakeDamage(1e9f);
  Pass(4);
  // Four seconds after the loss the platform is still blocked by the wreck; the third tower
  // follows within the next six.
  ASSERT_EQ(Alive("TowerCannon").size(), 1u);
  ASSERT_TRUE(Wait(6, [&] { return Alive("TowerCannon").size() == 2; }));
  // The order of the found towers isn't fixed, so the larger health picks out the later, stronger
  // one.
  const float most = std::max(Alive("TowerCannon")[0]->HP(), Alive("TowerCannon")[1]->HP());
  EXPECT_FLOAT_EQ(most, Kind("Enemies/TowerCannon").stats->HP * 1.09f);
}

TEST_F(Arena, ThoseOfTheCampaignStayAlikeAndNeedNoWreck) {
  // One platform serves two towers in turn. No wreck is left, so the second can follow on the same
  // spot.
  Land("%.p..a....%  | a Platforms timer 0.1 TowerDiedTemplate=null: TowerCannon 2 every 0.1");
  for (int tower = 0; tower < 2; ++tower) {
    ASSERT_TRUE(Wait(4, [&] { return !Alive("TowerCannon").empty(); }));
    EXPECT_EQ(Alive("TowerCannon")[0]->HP(), Kind("Enemies/TowerCannon").stats->HP);
    Alive("TowerCannon")[0]->TakeDamage(1e9f);
  }
  EXPECT_TRUE(world.Find<CampaignTowerSpawner>()->allUnitInThisSpawnerDie);
}

TEST_F(Arena, TheGateOfABonusLevelMultipliesAKindsOwnNumbers) {
  Land("%.a.......%  | a BonusGate always HpMultiplier=2");
  Enemy& kind = Kind("Enemies/Sniper");
  // Twice the template's own health, where an enemy from a gate of the arena takes its health from
  // the survival table.
  EXPECT_EQ(world.Find<BonusLevelSpawner>()->SpanwEnemy(kind).HP(), 2 * kind.stats->HP);
}

TEST_F(Arena, ASkillsButtonDrainsAndAnswersItsLastOrder) {
  Land();
  auto& button = world.Copy(*world.Template("Survival/SkillButton"), &player.Find("Survival")).Need<IconElementUI>();
  auto& marker = world.Copy(*world.Template("Survival/SkillMarker")).Need<IconMapElement>();
  // SetSkill below must replace this handler; if it still ran, the click would fail the test.
  button.SetEvent([] { ADD_FAILURE(); });
  button.SetSkill(IDSkill::Rage, [&](IDSkill skill) { marker.Init(skill); });
  button.InitTimeCounter(2);
  Pass(1);
  // One of two seconds has passed, so half of the ring is left, give or take a frame or two.
  EXPECT_NEAR(button.object.Child("Ring")->Need<engine::Image>().fill, 0.5f, 0.03f);
  button.object.Need<engine::Button>().Click();
  EXPECT_EQ(marker.Skill(), IDSkill::Rage);
  EXPECT_TRUE(marker.object.Need<engine::SpriteRenderer>().picture);
}

TEST_F(Arena, TheTablesFitTogether) {
  GoHome();
  const DataRewardsModeSurvival& rewards = *Tables::dataRewardsModeSurvival;
  EXPECT_FALSE(rewards.GetRewardsLeaderBoard(0));
  // The ranks sit on the edges of the rows: 4 and 10 share one, 100 is the last of its row, and
  // 101 falls into the open one.
  for (const auto& [rank, row] : {std::pair{1, "1"}, {4, "4-10"}, {10, "4-10"}, {100, "51-100"}, {101, "100+"}})
    EXPECT_EQ(rewards.GetRewardsLeaderBoard(rank)->score, row);
  // Compares just the rank texts, in order; the rewards themselves may differ between the two
  // tables.
  EXPECT_TRUE(std::ranges::equal(rewards.rewardsWeek, Tables::dataNewRewardsModeSurvival->rewardsWeek, {},
                                 &RewardsModeSurvival::score, &RewardsModeSurvival::score));
  // Not a plain cycle: after 2, 1, 3, 2 season 17 gives map 3 and not 1.
  for (const auto& [season, map] : {std::pair{13, 2}, {14, 1}, {15, 3}, {16, 2}, {17, 3}})
    EXPECT_EQ(ModeSurvivalController::MapOfSeason(season), map);
}

struct SurvivalMaps : engine::ContentTest, TestApp {};
PLAY_CONTENT(SurvivalMaps, "templates/Maps/MapSurvival/", ".map");

TEST_P(SurvivalMaps, TheRobotHoldsOutAndEnemiesFindItFromEveryGate) {
  Trial{.zone = 3, .map = Path(), .mode = EModeGamePlay::SURVIVAL}.Start();
  ASSERT_TRUE(Wait(15, [] { return GameplayManager::IsRunning(); }));
  RobotPlayer robot;
  // The wait is meant to run out: the robot plays inside its condition, and an end of the battle
  // within 45 seconds fails the test.
  EXPECT_FALSE(Wait(45, [&] {
    robot.Play();
    return !GameplayManager::IsRunning();
  }));
  const SurvivalMode& arena = *SurvivalMode::Instance;
  // The last wave may still be coming out of its gates, one by one.
  const auto areAllOut = [&] {
    return arena.GetTotalEnemySpawned() == GameplayMode_Survival::Instance->GetTotalEnemy();
  };
  EXPECT_TRUE(Wait(0.5, areAllOut));
  for (const EnemySurvival& kind : arena.lstEnemy)
    EXPECT_TRUE(Tables::dataSurvivalMode->GetInfoSurvivalEnemy(kind.EnemyType)) << kind.EnemyType;
  // At least three dead from each gate show that none is cut off from the player.
  for (const SurvivalSpawner* gate : world.FindAll<SurvivalSpawner>()) EXPECT_GT(gate->TotalUnitDied(), 2);
}

}  // namespace
}  // namespace ZD
