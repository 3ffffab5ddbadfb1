/*
 * Checks on a small field that a spawned soldier walks to his formation place at StartSpeed and
 * patrols at PatrolSpeed afterwards.
 */
#include "game/battle/spawners/enemy_spawner.h"

#include <gtest/gtest.h>

#include "game/units/test_field.h"

namespace ZD {
namespace {

TEST(Barracks, LetTheirSoldiersWalkAtOneSpeedToTheirPlaceAndAtAnotherFromThere) {
  TestField field{1e9f};
  field.world.DefineTemplate("Barn", R"({ "components": { "EnemySpawner": {
    "EnemyTemplate": "Enemies/Rifleman", "SpawnList": [{ "SpawnDelay": 0, "StartSpeed": 0.5 }], "PatrolSpeed": 2.5,
    "FormationPosition": [0, 2], "PatrolType": "RandomInBox", "PatrolBox": [-3, 2, 3, 7]
  } } })");
  auto& barn = field.world.Copy(*field.world.Template("Barn")).Need<EnemySpawner>();
  engine::LifeRef<Enemy> soldier;
  barn.OnEnemySpawned.Add(&barn, std::function<void(Enemy&)>([&](Enemy& enemy) { soldier = enemy; }));
  // He is due after about 1.5 seconds, half a second and then one more; the loop allows 4.
  for (int frame = 0; frame < 200 && !soldier; ++frame) field.world.Frames(1, 0.02);
  ASSERT_TRUE(soldier);
  field.vehicle.transform.SetPosition({0, -30});
  field.world.Frames(10, 0.02);
  const float start = soldier->transform.Position().y;
  field.world.Frames(100, 0.02);
  // 100 frames of 0.02 seconds are 2 seconds, which at 0.5 make 1. He is then still short of his
  // place at y = 2.
  EXPECT_NEAR(soldier->transform.Position().y - start, 1, 0.1);

  float fastest = 0;
  for (int frame = 0; frame < 500; ++frame) {
    const engine::Vec2 before = soldier->transform.Position();
    field.world.Frames(1, 0.02);
    // The fastest frame counts, since an average over these 10 seconds would take in the slow walk
    // and any stops.
    fastest = std::max(fastest, (soldier->transform.Position() - before).Length() / 0.02f);
  }
  EXPECT_NEAR(fastest, 2.5f, 0.2f);
}

}  // namespace
}  // namespace ZD
