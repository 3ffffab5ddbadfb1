/*
 * Plays fights and hazards in a small world and checks them by their outcome: hit points, living
 * enemies, rockets in flight, a glow. The fixture joins the helpers of TestBoss to its own for
 * spawning from a template path, finding enemies by name and listing attacks in order. A test sets
 * its scene, runs the world for a time or until a condition holds, and then compares.
 */
#include "engine/ai/behaviour_tree.h"
#include "game/battle/hazards/sky_line_launch.h"
#include "game/battle/pickups/truck_treasure_controller.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_07/boss_7.h"
#include "game/bosses/zone_07/boss_7_new.h"
#include "game/bosses/zone_07/mini_boss_7.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/rockets/sky_line_rocket.h"
#include "game/enemy/weapons/launchers/collab_rockets.h"
#include "game/enemy/weapons/throws/curved_throws.h"

namespace ZD {
namespace {

using engine::Vec2;

struct RocketHeath : testing::Test, TestBoss {
  template <class Kind>
  Kind& Put(const char* path, Vec2 place) {
    return Utils::Spawn(*world.Template(path), place).Need<Kind>();
  }
  std::vector<Enemy*> Called(std::string_view name) const {
    std::vector<Enemy*> found = world.FindAll<Enemy>();
    std::erase_if(found, [&](Enemy* enemy) { return enemy->object.Name().find(name) == std::string::npos; });
    return found;
  }
  std::vector<int> NextAttacks(int count) {
    std::vector<int> attacks;
    while (count-- > 0) {
      Perform();
      attacks.push_back(boss->AttackIndex);
    }
    return attacks;
  }
};

TEST_F(RocketHeath, TheBaseCallsOneEngineerAtHalfAndRainsAgainOnceItIsMended) {
  auto& base = Make<MiniBoss7>("Bosses/MiniBoss7");
  base.Attack3_Top = base.Attack3_Bottom;  // no map, so no way round the base
  EXPECT_EQ(NextAttacks(3), (std::vector{0, 1, 0}));
  base.Body->TakeDamage(base.Body->HP() / 2);
  EXPECT_EQ(NextAttacks(3), (std::vector{2, 0, 2}));
  // Two calls for help have run by now, the first and third of the three attacks, yet only one
  // engineer may be there.
  EXPECT_EQ(Called("Engineer").size(), 1u);
  const float before = base.Body->CurrentHp();
  ASSERT_TRUE(RunUntil(world, 20, [&] { return base.Body->CurrentHp() > before; }));
  // The run stops at the first frame that shows a gain, so this measures a single step of mending:
  // with a rate of 0.01 and 1000 hit points, 10.
  EXPECT_NEAR(base.Body->CurrentHp() - before, base.Body->HP() * base.Attack3_HealthRate, 0.01f);
  Wait(60);
  EXPECT_EQ(base.BossCurrentHp(), base.BossHp());
  EXPECT_EQ(NextAttacks(2), (std::vector{0, 1}));
}

TEST_F(RocketHeath, TheBasesRainIsAsPromptFarUpTheMap) {
  auto& base = Make<MiniBoss7>("Bosses/MiniBoss7");
  // An area of no size leaves just the target's own place to aim at, so chance can't make the rain
  // miss.
  base.Attack2_Area = {};
  world.FindAll<engine::Camera>().at(0)->transform.SetPosition({0, 62});
  vehicle.transform.SetPosition({0, 60});
  Ask(MiniBoss7::ATTACK_2);
  EXPECT_TRUE(RunUntil(world, 4, [this] { return Hurt() > 0; }));
}

TEST_F(RocketHeath, OneBarSpansCarriageTowerAndCrew) {
  auto& doll = Make<Boss_7_new>("Bosses/Boss_7_new");
  const float tower = doll.TowerPrefab->stats->HP, racks = doll.bossStats->Parts[1].HP;
  EXPECT_FALSE(CanBeHit(Boss_7_new::ATTACK_2));
  Fell(Boss_7_new::ATTACK_1);
  Wait(2);
  EXPECT_EQ(doll.BossCurrentHp(), racks + tower + 5000);
  doll.tower->TakeDamage(tower + 100);
  // The blow exceeds the tower's hit points by 100, and the excess comes off the next share of the
  // bar: 5000 - 100 = 4900.
  EXPECT_EQ(doll.BossCurrentHp(), racks + 4900);
  Wait(14);  // one after another they get through the door
  std::vector<Enemy*> crew = world.FindAll<Enemy>();
  std::erase_if(crew, [](Enemy* enemy) { return enemy->unitType != EEnemyType::Human; });
  ASSERT_EQ(std::ssize(crew), doll.bunker->NumEnemyWillSpawn);
  // Starts at 1 to spare one man. The other nine take 300 each off the bar however hard the blow,
  // 4900 - 2700 = 2200, and the boss must live until the last one falls.
  for (size_t i = 1; i < crew.size(); ++i) crew[i]->TakeDamage(1e6f);
  EXPECT_EQ(doll.BossCurrentHp(), racks + 4900 - 9 * 300);
  EXPECT_EQ(deaths, 0);
  crew[0]->TakeDamage(1e6f);
  ExpectCleanEnd();
}

TEST_F(RocketHeath, TheSecondDollGlowsUntilItsLastVolleyAndAnyChargesWhenItCannotAim) {
  auto& doll = Make<Boss_7_new>("Bosses/Boss_7_newQuay");
  const auto answers = Ask(Boss_7_new::ATTACK_1);
  EXPECT_TRUE(doll.glow->IsActive());
  ASSERT_TRUE(RunUntil(world, 20, [&] { return !doll.glow->IsActive(); }));
  EXPECT_EQ(*answers, 0);
  EXPECT_TRUE(RunUntil(world, doll.Attackers[0].Rate + 0.6f, [&] { return *answers == 1; }));
  vehicle.transform.SetPosition({3, 0});
  const auto charges = Ask(Boss_7_new::ATTACK_1);
  for (int frame = 0; frame < 60 * 7 && *charges == 0; ++frame) {
    // For 190 frames the vehicle leaps between -3 and 3, so no aim can settle. Frame 189 is odd,
    // so it then stands still at 3 for what is left of the 420.
    if (frame < 60 * 3 + 10) vehicle.transform.SetPosition({frame % 2 ? 3.0f : -3.0f, 0});
    world.Frames(1);
  }
  EXPECT_EQ(*charges, 1);
  EXPECT_LT(doll.transform.Position().y, 3.5f);
  EXPECT_FALSE(doll.glow->IsActive());
}

TEST_F(RocketHeath, ABarrageTakesItsLinesInTurnSparesTheVehicleMostAndDoesNotWaitForALostRocket) {
  auto& barrage = world.Copy(*world.Template("Hazards/Barrage")).Need<SkyLineLaunch>();
  barrage.lineConfigs = {{{0, 3}, {0, 0}}, {{3, 3}, {3, 2.5f}}};
  barrage.rowDistance = 0.7f;
  barrage.rocketDistance = 0.5f;
  barrage.rocketInRow = 4;
  barrage.totalLaunch = 3;
  ASSERT_EQ(barrage.GetListPos().size(), 20u);
  EXPECT_NEAR(barrage.GetListPos()[0].x, -1, 1e-5f);
  EXPECT_NEAR(barrage.GetListPos()[3].x, 0.5f, 1e-5f);
  const engine::LifeRef<Enemy> victim = Put<Enemy>("Enemies/SoldierEngineer", {0, 2});
  vehicle.transform.SetPosition({0, -0.5f});
  const auto rockets = [this] { return world.FindAll<SkyLineRocket>(); };
  barrage.LaunchRocket();
  // The launches take the lines in turn: 20 from the first, 4 from the second, whose length of 0.5
  // has room for one row, then 20 again. One rocket is removed by hand each time, and the next
  // launch must still come.
  for (const size_t count : {20, 4, 20}) {
    ASSERT_TRUE(RunUntil(world, 20, [&] { return rockets().size() == count; }));
    Utils::Despawn(rockets().back()->object);
    ASSERT_TRUE(RunUntil(world, 20, [&] { return rockets().empty(); }));
  }
  Wait(15);
  EXPECT_EQ(LeftBehind(world), "");
  EXPECT_FALSE(victim);
  EXPECT_GT(Hurt(), 0);
  EXPECT_LT(Hurt(), barrage.rocketDamage / 2);
}

TEST_F(RocketHeath, ABarrageLeavesClearWhatItsSignDoesAndWaitsUntilNoOtherWrites) {
  const auto write = [this](Vec2 place) {
    auto& barrage = world.Copy(*world.Template("Hazards/Barrage")).Need<SkyLineLaunch>();
    barrage.transform.SetPosition(place);
    barrage.lineConfigs = {{{0, 1}, {0, -1}, {"o..o", ".oo."}}};
    barrage.rowDistance = barrage.rocketDistance = 1;
    barrage.totalLaunch = 1;
    barrage.LaunchRocket();
    return engine::Ref(&barrage);
  };
  const auto first = write({0, 0}), second = write({0, 3});
  // An o is a rocket and a dot a gap. Four columns 1 apart lie at -1.5, -0.5, 0.5 and 1.5, so the
  // first row fills the outer two and the second the inner two.
  EXPECT_EQ(first->GetListPos(), (std::vector<Vec2>{{-1.5f, 1}, {1.5f, 1}, {-0.5f, 0}, {0.5f, 0}}));
  const auto rockets = [this] { return world.FindAll<SkyLineRocket>().size(); };
  ASSERT_TRUE(RunUntil(world, 20, [&] { return rockets() == 4; }));
  EXPECT_FALSE(second->IsWriting());
  ASSERT_TRUE(RunUntil(world, 20, [&] { return second->IsWriting(); }));
  EXPECT_FALSE(first->IsWriting());
  Wait(15);
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(RocketHeath, ARocketeersSparesGoOffInEachOfHisLives) {
  int spares = 0;
  engine::Ref<RocketCollabDieSkill> pack;
  for (int life = 0; life < 3; ++life) {  // the next one begins while they still fly out
    Enemy& soldier = Put<Enemy>("Enemies/SoldierSquib", {0, 20});
    pack = soldier.object.GetInChildren<RocketCollabDieSkill>();
    ASSERT_TRUE(pack);
    spares += pack->QuantityBullet;
    soldier.TakeDamage(1e6f);
  }
  pack->parent = world.Create("Shelf");
  Wait(0.7f);
  EXPECT_EQ(std::ssize(world.FindAll<RocketWhenDie>()), spares);
  EXPECT_EQ(pack->object.Parent(), pack->parent.Get());
}

TEST_F(RocketHeath, ThePayLorryPaysOnceForEachTenthAndMakesOff) {
  const engine::Ref<Enemy> lorry = Put<Enemy>("Enemies/CarPay", {0, 4});
  const auto& till = lorry->object.Need<Truck_Treasure_Controller>();
  lorry->TakeDamage(lorry->HP() * 0.35f);
  EXPECT_EQ(till.CountDrop(), 3);
  lorry->AddCurrentHp(lorry->HP());
  // Healed and hurt again, the lorry passes its first three tenths a second time without pay; only
  // the fourth is new, so the count goes from 3 to 4.
  lorry->TakeDamage(lorry->HP() * 0.41f);
  EXPECT_EQ(till.CountDrop(), 4);
  EXPECT_TRUE(RunUntil(world, 30, [&] { return !lorry; }));
}

TEST_F(RocketHeath, PathsLieAsideOfTheWayAndTurnWithTheOwner) {
  Enemy& owner = Put<Enemy>("Enemies/SoldierEngineer", {0, -4});
  owner.Target = vehicle.object;
  auto& bow = world.Copy(*world.Template("EnemyWeapons/FirePotSling"), &owner.object).Need<TankSpawnerShotSkill2>();
  auto& run = world.Copy(*world.Template("EnemyWeapons/LooseFuse"), &owner.object).Need<FrontTakeOffSkill>();
  bow.Owner = run.Owner = owner;
  bow.isRandomAreaTarget = false;
  bow.offsetEndX = 2;
  EXPECT_NEAR((Vec2(bow.GetListPosition().back()) - Vec2(2, 0)).Length(), 0, 1e-4f);
  run.deadPath = {{1, 0}};
  owner.transform.SetAngle(90);
  // A quarter turn takes the path's (1, 0) to (0, 1), which added to the owner's (0, -4) gives (0,
  // -3).
  EXPECT_NEAR((Vec2(run.GetListPositon().back()) - Vec2(0, -3)).Length(), 0, 1e-4f);
  run.keepDirection = false;
  EXPECT_NEAR(run.GetListPositon().back().y, -4 - run.bulletSpeed * run.timeJump, 1e-4f);
}

TEST_F(RocketHeath, ABossCanStopAllMindsWithItsFall) {
  // The chief's OnDie calls RemoveAllBT on its own CheckKillEnemy, so the soldier beside it must
  // lose its mind though nothing hit it.
  world.DefineTemplate("Chief", R"({ "extends": "Enemies/Rifleman", "components": { "CheckKillEnemy": {},
    "GroundEnemy": { "OnDie": [{ "call": "@:CheckKillEnemy.RemoveAllBT" }] } } })");
  Enemy& soldier = Put<Enemy>("Enemies/Rifleman", {1, 3});
  Put<Enemy>("Chief", {0, 3}).TakeDamage(1e6f);
  EXPECT_FALSE(soldier.Mind()->IsEnabled());
}

}  // namespace
}  // namespace ZD
