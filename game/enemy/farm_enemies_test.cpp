/*
 * Checks the farm enemies against a vehicle of 100,000 HP: the mole's strike, the slinger's patrol
 * line, and the thresher's drive, chute and overheating. Put spawns an enemy and calls GoDisable,
 * after which the tests start attacks, chutes or damage themselves and compare positions,
 * colliders and HP after a counted number of frames. Several tests go round twice, so that state
 * left over from one life shows in the next.
 */
#include <gtest/gtest.h>

#include "game/core/pool/spawn.h"
#include "game/enemy/ai/movers/stepping_movers.h"
#include "game/enemy/kinds/tank_spawner.h"
#include "game/enemy/test_leftovers.h"
#include "game/enemy/weapons/weapon_skill_mole.h"
#include "game/units/enemy.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

struct FarmEnemies : testing::Test, TestField {
  static constexpr float FULL = 100'000;
  FarmEnemies() : TestField(FULL) {}
  Enemy& Put(const std::string& name, engine::Vec2 place) {
    Enemy& enemy = Utils::Spawn(*world.Template("Enemies/" + name), place).Need<Enemy>();
    // Comes before the first frame, so the enemy has not yet had one in which to act.
    enemy.GoDisable();
    world.Frames(1);
    return enemy;
  }
};

TEST_F(FarmEnemies, AMoleCanBeHitOnlyAroundItsStrikeInEachLife) {
  for (int life = 0; life < 2; ++life) {
    Enemy& mole = Put("BeastMole", {0, 1.2f});
    const auto& hammer = mole.object.Need<WeaponSkillMole>();
    const float before = vehicle.CurrentHp();
    EXPECT_FALSE(hammer.ColliderShot->IsEnabled());
    mole.Attack();
    // The cast rounds the frames down, so the check falls no later than the end of the delay, when
    // the collider is on but the vehicle still unhurt.
    world.Frames(static_cast<int>(hammer.TimeDelayRiseToAttack * 60));
    EXPECT_TRUE(hammer.ColliderShot->IsEnabled());
    EXPECT_EQ(vehicle.CurrentHp(), before);
    EXPECT_TRUE(RunUntil(world, 3, [&] { return !hammer.ColliderShot->IsEnabled(); }));
    EXPECT_LE(vehicle.CurrentHp(), before - hammer.damage);
    // The mole is struck down in the middle of a second attack, so the next life also proves that
    // its collider starts switched off after that.
    mole.Attack();
    mole.TakeDamage(mole.HP());
  }
}

TEST_F(FarmEnemies, ASlingerKeepsToHisLineAndStandsWhereThereIsNone) {
  Enemy& slinger = Put("SoldierSling", {0, 6});
  world.Frames(60 * 3);
  // Starts as a point where the slinger now stands, so its width is just the ground he covers from
  // here on.
  engine::Box seen{slinger.transform.Position(), slinger.transform.Position()};
  for (int frame = 0; frame < 60 * 20; ++frame) {
    world.Frames(1);
    seen.min.x = std::min(seen.min.x, slinger.transform.Position().x);
    seen.max.x = std::max(seen.max.x, slinger.transform.Position().x);
    ASSERT_NEAR(slinger.transform.Position().y, slinger.PatrolPath.back().y, 0.01f);
  }
  EXPECT_GT(seen.Size().x, 1);
  slinger.PatrolPath = {{0, 5}, {1, 5}};
  // The new path is set before StartMove; he must then end at its last point, x = 1.
  slinger.object.Need<SlingMover>().StartMove();
  world.Frames(60 * 5);
  EXPECT_NEAR(slinger.transform.Position().x, 1, 0.01f);
}

TEST_F(FarmEnemies, AThresherStopsAStepShortOfItsEndInEachLife) {
  for (const float x : {-2.0f, 2.0f}) {
    Enemy& thresher = Put("CarThresher", {x, 7});
    world.Frames(60 * 20);
    EXPECT_NEAR(thresher.transform.Position().x, x, 0.01f);
    // The stop is two thirds of the way down: with a path ending at y = -2 it would be 7 - 9 * 2 /
    // 3 = 1.
    EXPECT_NEAR(thresher.transform.Position().y, engine::Lerp(7.0f, thresher.PatrolPath.back().y, 2.0f / 3), 0.01f);
    thresher.Despawn();
  }
}

TEST_F(FarmEnemies, AThresherKeepsToItsLimitsAndGetsItsChuteBack) {
  Enemy& thresher = Put("CarThresher", {0, 7});
  auto& chute = *thresher.object.GetInChildren<RenderEnemyAndSpawner>();
  chute.TotalMaxEnemyInMap = 2;
  chute.TotalAllEnemy = 3;
  // The first run stops at 2, the limit on the map. Those two are then killed, so the second run
  // has room again but adds just one, as the limit for all is 3.
  for (const int sum : {2, 3}) {
    chute.Play();
    EXPECT_FALSE(chute.object.Parent());
    world.Frames(60 * 4);
    EXPECT_EQ(chute.SumEnemy, sum);
    EXPECT_EQ(chute.object.Parent(), &thresher.object);
    for (Enemy* enemy : world.FindAll<Enemy>())
      if (enemy != &thresher) enemy->TakeDamage(enemy->HP());
  }
  // Switched off in the middle of a run, the chute must still return to its parent.
  chute.Play();
  chute.object.SetActive(false);
  EXPECT_EQ(chute.object.Parent(), &thresher.object);
}

TEST_F(FarmEnemies, SteadyFireStrikesAThresherTwice) {
  Enemy& thresher = Put("CarThresher", {0, 7});
  const int hits = thresher.object.Need<TankSpawnerTakeDamageEffect>().hitCheck;
  const auto lostTo = [&](int count, float damage) {
    const float before = thresher.CurrentHp();
    for (int i = 0; i < count; ++i) thresher.TakeDamage(damage);
    return before - thresher.CurrentHp();
  };
  EXPECT_FLOAT_EQ(lostTo(hits, 2), 2 * hits) << "scratches don't count";
  // With a hitCheck of 10, ten hits of 3 take 30 and the blast 30 more, 60 in all. The nine that
  // follow take 27, so the blast did not start the count.
  EXPECT_FLOAT_EQ(lostTo(hits, 3), 6 * hits);
  EXPECT_FLOAT_EQ(lostTo(hits - 1, 3), 3 * (hits - 1)) << "nor does the blast";
  // The pause matters: without it the next hit would be the tenth and set off another blast.
  world.Frames(60 * 6);
  EXPECT_FLOAT_EQ(lostTo(1, 3), 3) << "it has cooled";

  const engine::Ref<Enemy> placed = world.Copy(*world.Template("Enemies/CarThresher"), {2, 7}).Need<Enemy>();
  world.Frames(1);
  // The hits add up to 0.6 of its HP and the blast doubles that to 1.2, more than it has.
  for (int i = 0; i < hits; ++i) placed->TakeDamage(placed->HP() * 0.6f / static_cast<float>(hits));
  EXPECT_FALSE(placed) << "the blast is the end of one that stood on the map";
}

}  // namespace
}  // namespace ZD
