/*
 * Runs enemies of several kinds in a small simulated world and checks what a reused enemy brings
 * back from the pool, whom it targets, how it moves and whom it hurts. The fixture adds the
 * ObjectPooler that spawning and despawning need. A typical test builds its objects, sets
 * BattleTargets where a target matters, lets frames pass at sixty to a second, and then reads the
 * state.
 */
#include <gtest/gtest.h>

#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "game/core/pool/object_pooler.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/kinds/aoe_unit.h"
#include "game/enemy/kinds/carriers.h"
#include "game/enemy/kinds/critters.h"
#include "game/enemy/kinds/two_phase_enemy.h"
#include "game/units/base_mover.h"
#include "game/units/battle_targets.h"
#include "game/units/flying_enemy.h"
#include "game/units/ground_enemy.h"
#include "game/units/looks/drop_sorting.h"
#include "game/units/looks/moving_animation.h"
#include "game/units/test_hearer.h"

namespace ZD {
namespace {

// A skill without effects of its own, which counts how often it is played so that a test can tell
// which one an attack reached.
struct Skill : BaseSkillAction {
  int plays = 0;
  float damage = 0;
  void Init(const SkillStats& stats, const GameMultiplier& m) override { damage = stats.BulletDamage * m.Damage; }
  void Play() override { ++plays; }
};

class EnemiesTest : public testing::Test {
 protected:
  EnemiesTest() { world.Create("Pool").Add<ObjectPooler>(); }
  engine::World world;
};

TEST_F(EnemiesTest, EnemiesBeginEachLifeAnew) {
  engine::Object& original = world.Create("Original", nullptr, {50, 50});
  Enemy& model = original.Add<Enemy>();
  model.Skills = {original.Add<Skill>()};
  EnemyStats stats;
  stats.HP = 30;
  stats.Skills = {{"Gun", 4, 1}};
  model.stats = engine::Asset<EnemyStats>(std::make_shared<EnemyStats>(stats));
  model.unitType = EEnemyType::Human;
  GameMultiplier multiplier;
  multiplier.HP = 2;
  multiplier.Damage = 3;
  GameMultiplier::Setup(multiplier);
  model.object.SetActive(false);
  model.SavePositionsData();
  model.PatrolBox = {{-2, -2}, {2, 2}};

  Enemy& enemy = Utils::Spawn(model, {10, 4});
  EXPECT_EQ(enemy.HP(), 60);
  EXPECT_EQ(enemy.Damage, 15);
  // The model's box is relative to the place of the copy: {-2, -2} moved by {10, 4} gives {8, 2}.
  EXPECT_EQ(enemy.PatrolBox.min, (engine::Vec2{8, 2}));
  EXPECT_TRUE(enemy.IsEnemy());

  GameUnit& vehicle = world.Create("Vehicle").Add<GameUnit>();
  BattleTargets::Current().Vehicle = vehicle;
  world.Frames(2);
  EXPECT_EQ(enemy.Target, &vehicle.object);

  TestHearer hearer(enemy);
  enemy.IsAlert = true;
  enemy.TakeDamage(100);
  // The first hit already takes more than the 60 points there are; this one finds the enemy dead
  // and must not count as another death.
  enemy.TakeDamage(100);
  EXPECT_EQ(hearer.deaths, 1);
  EXPECT_FALSE(enemy.object.IsActive());
  EXPECT_EQ(&Utils::Spawn(model, {}), &enemy) << "back from the pool";
  EXPECT_EQ(enemy.CurrentHp(), 60);
  EXPECT_FALSE(enemy.IsAlert) << "it has seen nobody yet";
  EXPECT_EQ(enemy.PatrolBox.min, (engine::Vec2{-2, -2}));
}

TEST_F(EnemiesTest, EnemiesPlayTheSkillThatIsAskedFor) {
  engine::Object& object = world.Create("Enemy");
  Enemy& enemy = object.Add<Enemy>();
  std::vector<Skill*> skills;
  for (int i = 0; i < 3; ++i) enemy.Skills.push_back(skills.emplace_back(&object.Add<Skill>()));
  enemy.Attack(2);
  // Neither -1 nor a call without a level picks another skill: both repeat the last one, which
  // brings skill 2 to three plays.
  enemy.Attack(-1);
  enemy.Attack();
  EXPECT_EQ(skills[2]->plays, 3);
  EXPECT_EQ(enemy.SkillLevel, 2);
  enemy.StopAttack(3);
  EXPECT_FALSE(enemy.IsAttacking);
  skills[1]->TimeExecuteSkill = 0.5f;
  EXPECT_EQ(enemy.GetTimeExecuteSkill(1), 0.5f);
  EXPECT_EQ(enemy.GetTimeExecuteSkill(3), 0);
}

TEST_F(EnemiesTest, TheSecondPhaseEndsWithTheLife) {
  TwoPhaseEnemy& enemy = world.Create("Enemy").Add<TwoPhaseEnemy>();
  enemy.SetHP(100);
  // The order matters: exactly half of 100 is not yet low enough, 49.9 starts the second phase,
  // and healing to 100 must not undo it.
  for (auto [hp, second] : {std::pair(50.0f, false), {49.9f, true}, {100.0f, true}}) {
    enemy.SetCurrentHp(hp);
    enemy.CheckHp();
    EXPECT_EQ(enemy.phase2, second) << hp;
  }
  enemy.object.SetActive(false);
  enemy.object.SetActive(true);
  EXPECT_FALSE(enemy.phase2);
}

TEST_F(EnemiesTest, TheTruckDrawsThoseWhoAreNearerToIt) {
  GameUnit& vehicle = world.Create("Vehicle", nullptr, {3, 0}).Add<GameUnit>();
  GameUnit& truck = world.Create("Truck", nullptr, {0, 2}).Add<GameUnit>();
  BattleTargets::Current().Vehicle = vehicle;
  BattleTargets::Current().Payload = truck;
  // From the origin the vehicle is 3 to the side and the truck 2 ahead, which counts as 4, so the
  // vehicle wins. The target is chosen as the component is added, so BattleTargets must be filled
  // before.
  EXPECT_EQ(world.Create("Enemy").Add<Enemy>().Target, &vehicle.object) << "ahead and behind count double";
  EXPECT_EQ(world.Create("Enemy", nullptr, {0, 1}).Add<Enemy>().Target, &truck.object);
}

TEST_F(EnemiesTest, FlyersKeepTheirSpeed) {
  FlyingEnemy& flyer = world.Create("Flyer").Add<FlyingEnemy>();
  flyer.MoveSpeed = 4;
  flyer.MoveTo({8, 0});
  world.Frames(61);
  EXPECT_NEAR(flyer.transform.Position().x, 4, 0.2f);
  // Up and back must cancel out: the rate goes to 8 / 4 = 2, then to 4 / 4 = 1, both measured
  // against the speed with which the move began.
  flyer.ChangeMoveSpeed(8);
  flyer.ChangeMoveSpeed(4);
  world.Frames(30);
  EXPECT_NEAR(flyer.transform.Position().x, 6, 0.2f) << "as fast as before";
  flyer.Stop();
  EXPECT_FALSE(flyer.MoveDone);
  flyer.MoveTo({0, 0});
  flyer.Idle();
  world.Frame(0.02);
  EXPECT_NEAR(flyer.transform.Position().x, 0, 0.01f);
  EXPECT_TRUE(flyer.MoveDone);
}

TEST_F(EnemiesTest, BurstsHurtRingByRing) {
  AOEUnit& bomb = world.Create("Bomb").Add<AOEUnit>();
  bomb.Damage = 100;
  bomb.EffectedLayers = engine::LayerMask{"ENEMY", "PLAYER"};
  // The rings are not listed by size, yet the burst spreads from the inside: radius 1 with full
  // damage, then 2 with half of it, then 3 with none.
  bomb.DamageRadius = {{3, 0, 0.1f}, {1, 1, 0.1f}, {2, 0.5f, 0.1f}};
  std::vector<GameUnit*> units;
  for (float x : {0.5f, 1.5f, 2.9f, -0.5f}) {
    engine::Object& object = world.Create("Unit", nullptr, {x, 0});
    object.SetLayer(engine::LayerNumber(x < 0 ? "PLAYER" : "ENEMY"));
    object.Add<engine::CircleCollider>().SetRadius(0.2f);
    GameUnit& unit = *units.emplace_back(&object.Add<GameUnit>());
    unit.SetHP(1000);
    unit.SetCurrentHp(1000);
  }
  BattleTargets::Current().Vehicle = units[3];
  world.Frame(0.02);
  bomb.Die();
  // Eight frames are about 0.13 seconds: enough for the first ring at 0.1, too few for the second
  // at 0.2.
  world.Frames(8);
  EXPECT_EQ(units[0]->CurrentHp(), 900);
  EXPECT_EQ(units[1]->CurrentHp(), 1000) << "not yet";
  world.Frames(8);
  EXPECT_EQ(units[1]->CurrentHp(), 950);
  EXPECT_EQ(units[2]->CurrentHp(), 1000);
  EXPECT_EQ(units[3]->CurrentHp(), 980) << "the vehicle takes a fifth";
}

TEST_F(EnemiesTest, WhoRidesProtectsTheCar) {
  engine::Object& car = world.Create("Car");
  // Asleep while it is put together, so that the owner, its collider and both riders are in place
  // when the car wakes.
  car.SetActive(false);
  TrainCarController& train = car.Add<TrainCarController>();
  train.Owner = car.Add<Enemy>();
  train.OwnerCollider = car.Add<engine::BoxCollider>();
  for (const char* name : {"First", "Second"}) train.EnemiesOnTrain.emplace_back(world.Create(name).Add<Enemy>());
  car.SetActive(true);
  train.EnemiesOnTrain[0]->Die();
  EXPECT_FALSE(train.Owner->CanBeAttacked);
  train.EnemiesOnTrain[1]->Die();
  EXPECT_TRUE(train.Owner->CanBeAttacked);
  EXPECT_TRUE(train.OwnerCollider->IsEnabled());
}

TEST_F(EnemiesTest, AnEnemyWhoseTargetIsGoneComesBackForTheVehicle) {
  GameUnit& vehicle = world.Create("Vehicle").Add<GameUnit>();
  BattleTargets::Current().Vehicle = vehicle;
  const engine::Object& original = *world.Template("Enemies/Rifleman");
  Enemy& first = Utils::Spawn(original, {0, 20}).Need<Enemy>();
  world.Frames(2);
  first.Target = world.Create("Decoy");
  // The enemy goes back to the pool with a target that no longer exists, a state its next life
  // must not inherit.
  first.Target->Destroy();
  first.Despawn();
  world.Frames(2);
  Enemy& second = Utils::Spawn(original, {0, 20}).Need<Enemy>();
  // Stops the test if the pool hands out another object, since the next check would then say
  // nothing about reuse.
  ASSERT_EQ(&second, &first);
  EXPECT_EQ(second.Target.Get(), &vehicle.object);
}

TEST_F(EnemiesTest, AContainerIsFullWhenItComesBack) {
  engine::Object& original = world.Create("Rack");
  original.SetActive(false);
  original.Add<TakableContainerUnit>().TakenItems = {world.Create("Barrel", &original)};
  auto& first = Utils::Spawn(original, {}).Need<TakableContainerUnit>();
  first.object.SetActive(true);
  first.Take();
  first.Despawn();
  world.Frames(1);
  auto& second = Utils::Spawn(original, {}).Need<TakableContainerUnit>();
  EXPECT_EQ(second.Count(), 1);
  EXPECT_TRUE(second.TakenItems[0]->IsActive());
}

TEST_F(EnemiesTest, ADroppedSoldierIsBehindHisAirshipForAMoment) {
  engine::Object& soldier = Utils::Spawn(*world.Template("Enemies/Rifleman"), {});
  const engine::Sorting own = soldier.sortingGroup->sorting, airship{"Flying_Enemy", 5};
  // He is drawn on the airship's layer with an order one lower, 5 - 1 = 4, which puts him behind
  // it.
  soldier.Need<SpawnedEnemySortingOderController>().StartReturnCoroutine(airship);
  EXPECT_EQ(soldier.sortingGroup->sorting.layer, airship.layer);
  EXPECT_EQ(soldier.sortingGroup->sorting.order, 4);
  world.Frames(40);
  EXPECT_EQ(soldier.sortingGroup->sorting.layer, own.layer);
}

TEST_F(EnemiesTest, AJumperLooksWhereItsSkillAims) {
  engine::Object& jumper = Utils::Spawn(*world.Template("Bosses/Base/Swimmer"), {3, 0});
  const engine::Transform& body = jumper.Child("Facing")->Child("Body")->transform;
  for (const engine::Vec2 way : {engine::Vec2(-2, 2), {2, 2}, {2, -2}, {-2, -2}}) {
    // SetDir() takes a point in the world, not a direction: for a jumper at {3, 0}, the way {-2,
    // 2} means the point {1, 2}.
    jumper.Need<Boss21AnimDirectionController>().SetDir(engine::Vec2(3, 0) + way);
    world.Frames(20);
    const engine::Vec2 nose = body.ToWorld({0, 1}) - body.Position();
    EXPECT_LT((nose - way.Normalized()).Length(), 0.1f) << way.x << " " << way.y;
  }
}

TEST_F(EnemiesTest, CrittersLeaveOnceTheyHaveSeenEnough) {
  engine::Object& object = world.Create("Sheep");
  GroundEnemy& sheep = object.Add<GroundEnemy>();
  sheep.unitType = EEnemyType::Animal;
  ChickenController& mind = object.Add<ChickenController>();
  mind.timeAlive = 1;
  mind.positionOut = {5, 0};
  int deaths = 0;
  sheep.OnDie.Add(&sheep, [&] { ++deaths; });
  // Turns empty when the sheep is gone, so it can still be asked then; the plain reference above
  // must not be used any more.
  engine::Ref<engine::Object> there = object;
  sheep.Target = world.Create("Vehicle", nullptr, {20, 0});
  // Two seconds are twice its timeAlive, yet it stays: that time does not run out while the target
  // is 20 away.
  world.Frames(120);
  EXPECT_TRUE(there) << "nobody came";
  sheep.Target->transform.SetPosition({2, 0});
  world.Frames(60 * 3);
  EXPECT_FALSE(there);
  EXPECT_EQ(deaths, 0) << "nobody's doing";
}

}  // namespace
}  // namespace ZD
