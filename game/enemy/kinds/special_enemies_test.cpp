/*
 * Plays two small scenes frame by frame: enemies whose end takes time or leaves somebody behind,
 * and a captain choosing cover. Each test builds its own world, so nothing carries over between
 * them.
 */
#include <gtest/gtest.h>

#include "engine/core/layers.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "game/core/pool/object_pooler.h"
#include "game/enemy/formations/captain_summoner.h"
#include "game/enemy/kinds/slow_deaths.h"

namespace ZD {
namespace {

TEST(SlowDeaths, HappenOnceAndLeaveTheDriverBehind) {
  engine::World world;
  world.Create("Pool").Add<ObjectPooler>();
  int deaths = 0;
  ZombieFat& zombie = world.Create("Zombie").Add<ZombieFat>();
  engine::Ref<engine::Object> there = zombie.object;
  zombie.OnDie.Add(&zombie, [&] { ++deaths; });
  zombie.Die();
  zombie.Die();
  // The second Die must neither add a death nor hasten the first: none after 50 frames, exactly
  // one by 70.
  world.Frames(50);
  EXPECT_EQ(deaths, 0);
  world.Frames(20);
  EXPECT_EQ(deaths, 1);
  EXPECT_FALSE(there);

  Enemy& driver = world.Create("Driver").Add<Enemy>();
  driver.object.SetActive(false);
  GroundTakeOffEnemy& car = world.Create("Car", nullptr, {10, 4}).Add<GroundTakeOffEnemy>();
  car.EnemyPrefab = driver;
  car.PatrolRange = 6;
  car.Die();
  Enemy* jumped = world.Find<Enemy>();
  ASSERT_TRUE(jumped);
  // The box reaches half of PatrolRange to each side: 10 - 3 = 7 and 4 - 3 = 1.
  EXPECT_EQ(jumped->PatrolBox.min, (engine::Vec2{7, 1}));
  EXPECT_EQ(jumped->StartPosition, engine::Vec3(10, 4));
}

TEST(CaptainSummoner, HidesBehindTheNearestCover) {
  engine::World world;
  engine::Object& object = world.Create("Captain");
  GroundEnemy& captain = object.Add<GroundEnemy>();
  CaptainSummonerAimingController& mind = object.Add<CaptainSummonerAimingController>();
  captain.Target = world.Create("Vehicle", nullptr, {0, -4});
  world.Frame(0.02);
  mind.maskBlock = engine::LayerMask{"OBSTACLE"};
  mind.lsHidePos = {{1, 0}, {3, 0}, {6, 0}};
  EXPECT_EQ(mind.GetHidePos(), engine::Vec3(1, 0)) << "nothing hides him anywhere";
  engine::Object& wall = world.Create("Wall", nullptr, {4, -1});
  wall.SetLayer(engine::LayerNumber("OBSTACLE"));
  wall.Add<engine::BoxCollider>().SetSize({4, 0.5f});
  // The wall covers x from 2 to 6 around y = -1. The line from the vehicle to (1, 0) passes there
  // at x = 0.75 and stays open, while the one to (3, 0) passes at 2.25 and is blocked.
  EXPECT_EQ(mind.GetHidePos(), engine::Vec3(3, 0));
  EXPECT_EQ(mind.GetPosToMove().y, -1) << "on his side of the vehicle";
}

}  // namespace
}  // namespace ZD
