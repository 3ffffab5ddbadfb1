#include "game/battle/spawners/point_spawners.h"

#include <gtest/gtest.h>

#include "game/battle/spawners/line_up_spawner.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

using engine::Vec2;

class PointSpawners : public testing::Test, public engine::Referable {
 public:
  template <class Spawner>
  Spawner& Make(const std::string& fields) {
    const std::string name = "Spawner" + std::to_string(++made);
    field.world.DefineTemplate(name, R"({ "components": { ")" + std::string(engine::ClassName<Spawner>()) +
                                         R"(": { "Loop": false, "DelayForSpawnAnim": 0, )" + fields + "} } }");
    auto& spawner = field.world.Copy(*field.world.Template(name)).template Need<Spawner>();
    spawner.OnGameUnitSpawned.Add(this, &PointSpawners::Note);
    starts.clear();
    ends.clear();
    return spawner;
  }
  void Note(GameUnit& unit) {
    starts.push_back(unit.transform.Position());
    ends.push_back(dynamic_cast<Enemy&>(unit).StartPosition);
  }
  void Pass(double seconds) { field.world.Frames(static_cast<int>(seconds * 50), 0.02); }

  const std::string FIVE =
      R"("listBeginPos": [[-1, 0], [0, 0], [1, 0]], "Data": [{ "Prefab": "Enemies/Rifleman", "NumEnemies": 5 }])";
  const std::string ENDS = R"(, "listEndPos": [[-1, 3], [0, 4], [1, 5]])";
  TestField field{1e9f};
  int made = 0;
  std::vector<Vec2> starts, ends;
};

TEST_F(PointSpawners, TakeTheirPointsInTurnEachWithItsEnd) {
  engine::Ref<BaseSpawner> spawner = Make<MultiPointSpawnAndEndSpawn>(FIVE + ENDS + R"(, "canDespawn": true)");
  Pass(5.6);
  EXPECT_EQ(starts, (std::vector<Vec2>{{-1, 0}, {0, 0}, {1, 0}, {-1, 0}, {0, 0}}));
  EXPECT_EQ(ends.at(2), (Vec2{1, 5}));
  EXPECT_TRUE(spawner->spawnEnd);
  Pass(1);
  EXPECT_TRUE(!spawner || !spawner->object.IsActive());
}

TEST_F(PointSpawners, TogetherOnlyThePairedOneStopsAtItsCount) {
  Make<MultiStartPosSpawner>(FIVE + R"(, "SpawnTogether": true)");
  Pass(3);
  EXPECT_EQ(ends, std::vector<Vec2>(6, {-2, -2}));
  Make<MultiPointSpawnAndEndSpawn>(FIVE + ENDS + R"(, "SpawnTogether": true)");
  Pass(3);
  EXPECT_EQ(starts.size(), 5u);
  Make<MultiStartPosSpawner>(FIVE + R"(, "SpawnTogether": true, "RandomEachTime": true)");
  Pass(0.5);
  EXPECT_TRUE(starts.size() == 1 || starts.size() == 2) << "never all three";
}

TEST_F(PointSpawners, GroupsStandInRanksAndRings) {
  const std::string KIND = R"("enemyToSpawn": "Enemies/Rifleman")";
  Make<CampaingLineUpSpawner>(KIND + R"(, "useLineUp": true)");
  Pass(1);
  ASSERT_EQ(starts.size(), 10u);
  EXPECT_EQ(starts[0], (Vec2{0, 0.75f}));
  EXPECT_EQ(starts[1], (Vec2{-1.5f, -2.25f}));
  EXPECT_EQ(starts[9], (Vec2{1.5f, -2.25f}));

  Make<CampaingLineUpSpawner>(KIND + R"(, "lineUpType": "circle", "circleNumb": 2)");
  Pass(1);
  EXPECT_NEAR(engine::AngleOf(starts.at(2)), 120, 0.01);
  EXPECT_NEAR(starts.at(4).x, -2, 0.01);
  Make<CampaingLineUpSpawner>(KIND + R"(, "lineUpType": "circle")");
  Pass(1);
  EXPECT_NEAR(engine::AngleOf(starts.at(2)), 35, 0.01);
  Make<CampaingLineUpSpawner>(KIND + R"(, "lineUpType": "free", "FreeSpawnPosition": [[0, 1], [2, 2]])");
  Pass(1);
  EXPECT_EQ(starts, (std::vector<Vec2>{{0, 1}, {2, 2}})) << "there are no more places";

  Make<MarchSpawner>(KIND + R"(, "totalEnemy": 4, "colNumb": 2, "spacing": 1, "lead": 2, "way": [[5, 0], [5, 5]])");
  Pass(1);
  EXPECT_EQ(starts, (std::vector<Vec2>{{0, 0}, {-2, -0.5f}, {-2, 0.5f}, {-3, -0.5f}})) << "behind him who goes right";
  Make<MarchSpawner>(KIND + R"(, "totalEnemy": 4, "wings": 2, "spacing": 1, "lead": 2, "way": [[5, 0]])");
  Pass(1);
  EXPECT_EQ(starts, (std::vector<Vec2>{{0, 0}, {-2, 1}, {-2, -1}, {-4, 2}})) << "a V";
}

TEST_F(PointSpawners, ABeltGetsBatchAfterBatchWhoRideUntilItEnds) {
  auto& spawner = Make<BatchSpawner>(R"("enemyToSpawn": "Enemies/Rifleman", "totalEnemy": 2, "lineUpType": "free",
    "FreeSpawnPosition": [[0, 0], [1, 0]], "batches": 3, "ready": 2, "apart": [0, 5], "every": 4,
    "useLineUp": true)");
  std::vector<Enemy*> riders;
  spawner.OnGameUnitSpawned.Add(&field, [&](GameUnit& unit) { riders.push_back(&dynamic_cast<Enemy&>(unit)); });
  const auto ride = [&](double seconds) {
    for (int i = 0; i < seconds * 10; ++i) {
      for (Enemy* rider : riders) {
        rider->Mover->Go({-9, 0});
        rider->transform.SetPosition(rider->transform.Position() + engine::Vec3{0, -0.1f});
      }
      Pass(0.1);
    }
  };
  Pass(0.6);
  EXPECT_EQ(starts, (std::vector<Vec2>{{0, 0}, {1, 0}, {0, 5}, {1, 5}}));
  ride(2);
  for (size_t i = 0; i < 4; ++i) EXPECT_NEAR(riders.at(i)->transform.Position().x, starts[i].x, 0.1) << "he walks";
  Pass(3);
  EXPECT_EQ(starts.size(), 6u) << "the last batch follows";
  riders[0]->Mover->Go({-9, 0});
  Pass(1);
  EXPECT_LT(riders[0]->transform.Position().x, -0.3f) << "he gets off";
  EXPECT_LT(riders[1]->transform.Position().x, 0.7f) << "and his crowd with him";
}

}  // namespace
}  // namespace ZD
