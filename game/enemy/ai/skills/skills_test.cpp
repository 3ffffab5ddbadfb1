#include <gtest/gtest.h>

#include "engine/ai/behaviour_tree.h"
#include "engine/physics/collider.h"
#include "engine/physics/layers.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/movers/path_mover.h"
#include "game/enemy/ai/movers/plane_chasing_mover.h"
#include "game/enemy/ai/skills/charge_skill.h"
#include "game/enemy/ai/skills/detect_weapon_skill.h"
#include "game/enemy/ai/skills/drop_paratrooper_skill.h"
#include "game/enemy/ai/skills/roll_skill.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/ai/skills/window_enemy_attack_skill.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/kinds/para_trooper.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

struct TestGun : Weapon {
  int shots = 0;
  void Attack() override { ++shots; }
};

struct EnemySkills : testing::Test, TestField {
  EnemySkills() : TestField(100) {
    vehicle.transform.SetPosition({0, 2});
    enemy.Target = vehicle.object;
  }
  template <class T>
  T& Teach() {
    T& skill = object.Add<T>();
    skill.Owner = enemy;
    enemy.Skills = {skill};
    return skill;
  }
  TestGun& Arm(CommonWeaponSkill& skill) {
    TestGun& gun = world.Create("Gun", &object).Add<TestGun>();
    skill.Weapons = {gun};
    skill.Init({}, {});
    return gun;
  }

  engine::Object& object = world.Create("Enemy");
  Enemy& enemy = object.Add<Enemy>();
};

TEST_F(EnemySkills, WindowsOpenForTheTargetAndCloseAfterIt) {
  auto& skill = Teach<WindowEnemyAttackSkill>();
  TestGun& gun = Arm(skill);
  vehicle.transform.SetPosition({2, 0});
  enemy.CanBeAttacked = false;
  enemy.Attack();
  world.Frames(60);
  EXPECT_FALSE(enemy.CanBeAttacked) << "it looks up";
  vehicle.transform.SetPosition({0, 2});
  world.Frames(60);
  EXPECT_TRUE(enemy.CanBeAttacked);
  EXPECT_EQ(gun.shots, 0);
  world.Frames(60 * 2);
  EXPECT_EQ(gun.shots, 1);
  vehicle.transform.SetPosition({9, 0});
  world.Frames(60 * 3);
  EXPECT_FALSE(enemy.CanBeAttacked);
  EXPECT_EQ(gun.shots, 1);
}

TEST_F(EnemySkills, DetectorsFireTheirGroupsInTurn) {
  auto& skill = Teach<DetectWeaponSkill>();
  TestGun& left = world.Create("Left").Add<TestGun>();
  TestGun& right = world.Create("Right").Add<TestGun>();
  skill.bottomLeft = {-1, 0};
  skill.topRight = {1, 3};
  skill.fireOders = {{{left}, 0.5f}, {{right}, 1}};
  skill.Init({"", 7, 1}, {});
  EXPECT_EQ(right.damage, 7);
  enemy.Attack();
  world.Frames(60 * 2);
  EXPECT_EQ(left.shots, 1);
  EXPECT_EQ(right.shots, 1);
  vehicle.transform.SetPosition({0, 3.1f});
  world.Frames(60 * 2);
  EXPECT_EQ(left.shots, 1);
}

TEST_F(EnemySkills, SpawnersCountWhoLives) {
  world.DefineTemplate("Recruit", R"({ "components": {
      "Enemy": { "Mover": "@" }, "PathMover": {}, "BehaviourTree": {} } })");
  auto& skill = Teach<SpawnBaseEnemy>();
  skill.EnemyPrefab = world.Template("Recruit")->Get<Enemy>();
  object.transform.SetPosition({10, 20});
  enemy.Attack();
  enemy.Attack();
  EXPECT_EQ(skill.CurrentNumUnits, 2);
  std::vector<Enemy*> all = world.FindAll<Enemy>();
  EXPECT_EQ(all.back()->PatrolBox.min, (engine::Vec2{8, 18}));
  all.back()->Die();
  EXPECT_EQ(skill.CurrentNumUnits, 1);
  Enemy& reborn = Utils::Spawn(*skill.EnemyPrefab, {});
  EXPECT_EQ(&reborn, all.back());
  EXPECT_TRUE(reborn.object.Need<engine::BehaviourTree>().IsEnabled())
      << "who fell on his way out thinks in his next life";

  const auto& mind = all[all.size() - 2]->object.Need<engine::BehaviourTree>();
  EXPECT_FALSE(mind.IsEnabled()) << "the other one is still on his way";
  world.Frames(60 * 4);
  EXPECT_TRUE(mind.IsEnabled()) << "and fights from where he is when he can't get on";
}

TEST_F(EnemySkills, ParatroopersLandAndFightOn) {
  world.DefineTemplate("Recruit", R"({ "components": { "Enemy": {} } })");
  world.DefineTemplate("Trooper", R"({ "components": { "ParaTrooper": { "Unit": "Recruit" } } })");
  auto& skill = Teach<DropParatrooperSkill>();
  skill.dropType = DropParatrooperSkill::DropType::OnTarget;
  skill.Units = {{world.Template("Trooper")->Get<ParaTrooper>(), 2, 0, 0.5f}};
  enemy.Attack();
  world.Frames(60 * 6);
  int landed = 0;
  for (Enemy* one : world.FindAll<Enemy>()) {
    if (one == &enemy) continue;
    ++landed;
    EXPECT_EQ(one->Target, &vehicle.object);
    EXPECT_LT((one->transform.Position() - vehicle.transform.Position()).Length(), 3);
  }
  EXPECT_EQ(landed, 2);
}

TEST_F(EnemySkills, RamsHurtAndBounceBack) {
  object.SetLayer(engine::LayerNumber("ENEMY"));
  object.Add<engine::CircleCollider>().SetTrigger(true);
  auto& skill = Teach<ChargeSkill>();
  skill.Init({"Ram", 30, 1}, {});
  bool done = false;
  skill.OnCompleted = [&] { done = true; };
  enemy.Attack();
  world.Frames(60 * 2);
  EXPECT_EQ(vehicle.CurrentHp(), 70);
  EXPECT_TRUE(done);
  EXPECT_NEAR(object.transform.Position().y, 1.5f, 0.05f) << "half a unit through it, and one back";

  engine::Object& wall = world.Create("Wall", nullptr, {0, 5});
  wall.SetLayer(engine::LayerNumber("OBSTACLE"));
  wall.Add<engine::BoxCollider>();
  vehicle.transform.SetPosition({0, 8});
  skill.LayerCheckCollision = {"OBSTACLE"};
  enemy.Attack();
  world.Frames(60 * 2);
  EXPECT_NEAR(object.transform.Position().y, 4.3f, 0.05f) << "a wall stops it, without a hit";
}

TEST_F(EnemySkills, RollsEndBeforeWalls) {
  engine::Object& wall = world.Create("Wall", nullptr, {-1.1f, 0});
  wall.SetLayer(engine::LayerNumber("OBSTACLE"));
  wall.Add<engine::BoxCollider>().SetSize({0.2f, 9});
  auto& skill = Teach<RollSkill>();
  skill.LayerCheckCollision = {"OBSTACLE"};
  skill.RollAngles = {90};
  skill.RangeAngle = 0;
  int completed = 0;
  skill.OnCompleted = [&] { ++completed; };
  enemy.Attack();
  world.Frames(60 * 2);
  EXPECT_NEAR(object.transform.Position().x, -0.7f, 0.01f);
  enemy.Attack();
  EXPECT_EQ(completed, 2) << "there is no room for another one";
}

TEST_F(EnemySkills, PlanesComeBackToTheirTargetAndStayNearHome) {
  enemy.MoveSpeed = 3;
  enemy.RotateSpeed = 120;
  auto& mover = object.Add<PlaneChasingMover>();
  mover.LockTime = 1;
  enemy.HoldRegionRadius = 6;
  world.Frame(0.02);
  mover.Go({});
  int passes = 0;
  bool wasNear = false;
  for (int i = 0; i < 60 * 30; ++i) {
    world.Frame(1.0 / 60);
    const engine::Vec2 here = object.transform.Position();
    ASSERT_LT(here.Length(), 12);
    const bool isNear = (here - vehicle.transform.Position()).Length() < 1.5f;
    passes += isNear && !wasNear;
    wasNear = isNear;
  }
  EXPECT_GT(passes, 2);
}

}  // namespace
}  // namespace ZD
