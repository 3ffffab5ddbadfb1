#include <gtest/gtest.h>

#include "engine/ai/path_grid.h"
#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "game/core/pool/object_pooler.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

// All that stand in the content fight as players meet them: they find the vehicle, hurt it, fall and come back.
TEST(Enemies, FightFallAndComeBack) {
  std::string complaints;
  engine::LogListener listener([&](engine::ELog level, std::string_view text) {
    if (level != engine::ELog::Info) complaints += std::string(text) + "\n";
  });
  for (const char* name :
       {"Rifleman", "Sniper", "Buggy", "BuggyTwin", "CarRam", "GunBunker", "RocketStation", "WindowGunner"}) {
    SCOPED_TRACE(name);
    engine::World world;
    engine::SeedRandom(1);
    world.Create("Pool").Add<ObjectPooler>();
    world.Part<engine::PathGrid>().ScanAll({.area = {{-4, -4}, {4, 8}}, .blocking = engine::LayerMask{"OBSTACLE"}});

    engine::Object& object = world.Create("Vehicle");
    object.SetLayer(engine::LayerNumber("PLAYER"));
    object.SetTag(Constant::TAG_PLAYER);
    object.Add<engine::CircleCollider>();
    object.Add<engine::Body>();
    GameUnit& vehicle = object.Add<GameUnit>();
    vehicle.TakeDamageByEnemyBullet = true;
    vehicle.SetHP(1000);
    vehicle.SetCurrentHp(1000);
    BattleTargets::Vehicle = vehicle;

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
  }
  EXPECT_EQ(complaints, "");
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
