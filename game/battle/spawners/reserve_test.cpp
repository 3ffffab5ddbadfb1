#include "game/battle/spawners/reserve.h"

#include <gtest/gtest.h>

#include "game/battle/spawners/point_spawners.h"
#include "game/core/pool/spawn.h"
#include "game/units/enemy.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

struct ReserveTest : testing::Test {
  BaseSpawner& Make(const std::string& name) {
    field.world.DefineTemplate(name, R"({ "components": { "MultiStartPosSpawner": {
      "Loop": false, "DelayForSpawnAnim": 0, "StartAction": "ByDetectTarget", "DetectPosition": [0, 0],
      "DetectRadius": 6, "listBeginPos": [[1, 3]], "Data": [{ "Prefab": "Enemies/Rifleman", "NumEnemies": 1 }]
    }, "Reserve": {} } })");
    return field.world.Copy(*field.world.Template(name)).Need<BaseSpawner>();
  }
  void Pass(double seconds) { field.world.Frames(static_cast<int>(seconds * 50), 0.02); }
  TestField field{1e9f};
};

TEST_F(ReserveTest, AGroupComesOnceThoseBeforeAreNearlyGoneAndOneAtATime) {
  std::vector<engine::LifeRef<Enemy>> before;
  for (int i = 0; i < 5; ++i)
    before.emplace_back(Utils::Spawn(field.world.Template("Enemies/Rifleman")->Need<Enemy>(), {i - 2.0f, 3}));
  BaseSpawner &first = Make("First"), &second = Make("Second");
  Pass(5);
  EXPECT_EQ(first.EnemyCount() + second.EnemyCount(), 0) << "five are too many";
  before[0]->Die();
  before[1]->Die();
  Pass(1.5);
  EXPECT_EQ(first.EnemyCount() + second.EnemyCount(), 1);
  Pass(5);
  EXPECT_EQ(first.EnemyCount() + second.EnemyCount(), 1) << "there are four again";
  Pass(12);
  EXPECT_EQ(first.EnemyCount() + second.EnemyCount(), 2) << "nobody waits for ever";
}

TEST_F(ReserveTest, NobodyJoinsAFullCrowdHoweverLongHeHasWaited) {
  std::vector<engine::LifeRef<Enemy>> crowd;
  for (int i = 0; i < 25; ++i)
    crowd.emplace_back(
        Utils::Spawn(field.world.Template("Enemies/Rifleman")->Need<Enemy>(), {i % 5 - 2.0f, i / 5 + 1.0f}));
  BaseSpawner& next = Make("Next");
  Pass(20);
  EXPECT_EQ(next.EnemyCount(), 0);
  crowd[0]->Die();
  Pass(1);
  EXPECT_EQ(next.EnemyCount(), 1);
}

}  // namespace
}  // namespace ZD
