#include <gtest/gtest.h>

#include "game/core/pool/spawn.h"
#include "game/units/enemy.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

// All that stand in the content fight as players meet them: they find the vehicle, hurt it, fall and come back.
TEST(Enemies, FightFallAndComeBack) {
  for (const char* name :
       {"Rifleman", "Sniper", "Buggy", "BuggyTwin", "CarRam", "GunBunker", "RocketStation", "WindowGunner"}) {
    SCOPED_TRACE(name);
    TestField field(1000);
    auto& [complaints, world, vehicle] = field;
    const engine::Object& original = *world.Template(std::string("Enemies/") + name);
    Enemy& enemy = Utils::Spawn(original, {0, 4}).Need<Enemy>();
    const float full = enemy.CurrentHp();
    world.Frames(60 * 8);
    EXPECT_LT(vehicle.CurrentHp(), 1000) << "it hits who stands still";
    EXPECT_GT(vehicle.CurrentHp(), 500) << "and leaves time to fight back";

    enemy.TakeDamage(full);
    EXPECT_FALSE(enemy.object.IsActive());
    world.Frames(60 * 4);
    EXPECT_EQ(&Utils::Spawn(original, {0, 4}).Need<Enemy>(), &enemy);
    EXPECT_EQ(enemy.CurrentHp(), full);
    const float left = vehicle.CurrentHp();
    world.Frames(60 * 8);
    EXPECT_LT(vehicle.CurrentHp(), left) << "it fights on in its next life";
    EXPECT_EQ(complaints.text, "");
  }
}

TEST(Enemies, BarrelsTakeEachOtherAndSoldiersAlong) {
  engine::World world;
  world.Create("Pool").Add<ObjectPooler>();
  const engine::Object& original = *world.Template("Hazards/Barrel");
  engine::LifeRef<engine::Object> barrels[] = {Utils::Spawn(original, {}), Utils::Spawn(original, {1, 0}),
                                               Utils::Spawn(original, {2, 0}), Utils::Spawn(original, {5, 0})};
  Enemy& soldier = Utils::Spawn(*world.Template("Enemies/Rifleman"), {2.8f, 0}).Need<Enemy>();
  world.Frames(2);
  barrels[0]->Get<GameUnit>()->TakeDamage(60);
  world.Frames(60);
  EXPECT_FALSE(barrels[0] || barrels[1] || barrels[2]);
  EXPECT_TRUE(barrels[3]) << "too far away";
  EXPECT_FALSE(soldier.IsAlive());
}

}  // namespace
}  // namespace ZD
