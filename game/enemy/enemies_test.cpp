#include <gtest/gtest.h>

#include "engine/core/test_content.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bullet.h"
#include "game/units/enemy.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

struct EnemyTemplates : engine::ContentTest, TestField {
  static constexpr float FULL = 100'000;
  EnemyTemplates() : TestField(FULL) {}

  // Until the vehicle is hurt; false when it isn't in time.
  bool FightsWithin(int seconds) {
    const float before = vehicle.CurrentHp();
    for (int frame = 0; frame < seconds * 60 && vehicle.CurrentHp() == before; ++frame) world.Frames(1);
    return vehicle.CurrentHp() < before;
  }
  // Also one that hides, is shielded or takes its time. What it has brought forth falls with it.
  bool KillAll() {
    for (int second = 0; second < 30; ++second) {
      const std::vector<Enemy*> found = world.FindAll<Enemy>();
      if (found.empty()) return true;
      for (const auto& enemy : std::vector<engine::LifeRef<Enemy>>(found.begin(), found.end()))
        if (enemy && enemy->IsAlive()) enemy->TakeDamage(enemy->HP());
      world.Frames(60);
    }
    return false;
  }
};

// All that stand in the content fight as players meet them: they find the vehicle, hurt it, fall and come back. One
// whose comment says "harmless by itself" need not hurt.
TEST_P(EnemyTemplates, FightFallAndComeBack) {
  const engine::Object& original = *world.Template(Path());
  ASSERT_TRUE(original.Need<Enemy>().stats) << Path() << " names no stats, and so would not grow with the levels";
  float firstHp = 0;
  for (int life = 1; life <= 2; ++life) {
    SCOPED_TRACE("life " + std::to_string(life));
    vehicle.transform.SetPosition({});  // a ram may have sent it rolling
    vehicle.object.Need<engine::Body>().velocity = {};
    const engine::LifeRef<Enemy> enemy = Utils::Spawn(original, {0, 4}).Need<Enemy>();
    if (life == 1) firstHp = enemy->CurrentHp();
    EXPECT_GT(enemy->CurrentHp(), 0);
    EXPECT_EQ(enemy->CurrentHp(), firstHp);
    EXPECT_TRUE(FightsWithin(15) || Says("harmless by itself")) << "it hits who stands still";
    world.Frames(60 * 3);
    ASSERT_TRUE(KillAll());
    world.Frames(60 * 12);
    EXPECT_FALSE(FightsWithin(2)) << "nothing of it fights on";
    EXPECT_TRUE(world.FindAll<Bullet>().empty()) << "no shot of it stays";
  }
}
PLAY_CONTENT(EnemyTemplates, "templates/Enemies/", ".json");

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
