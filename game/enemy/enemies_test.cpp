/*
 * Puts the enemy templates into a small simulated world with a vehicle of 100,000 HP and checks
 * what they do as frames go by. One parameterized test takes a template through two lives in the
 * same world, so that whatever the first leaves behind can spoil the second. The Minds tests then
 * pin down single behaviours of named kinds, and the last test sets off a row of barrels. Time is
 * counted as 60 frames to the second, and each wait has a limit, so a missing reaction fails and
 * does not hang.
 */
#include <gtest/gtest.h>

#include "engine/core/test_content.h"
#include "engine/render/camera.h"
#include "game/battle/pickups/healing_drops.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/test_leftovers.h"
#include "game/units/enemy.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

struct EnemyTemplates : engine::ContentTest, TestField {
  static constexpr float FULL = 100'000;
  EnemyTemplates() : TestField(FULL) {
    world.Create("Camera", nullptr, {0, 2}).Add<engine::Camera>().SetSize(6.4f);  // some fire only where they are seen
  }

  // Also by what its last life has left running.
  bool FiresAsleep() {
    // They sleep for 60 frames and are woken before the bullets are counted, so the caller gets
    // them back active whatever the answer.
    for (Enemy* enemy : world.FindAll<Enemy>()) enemy->GoDisable();  // with its crew
    world.Frames(60);
    for (Enemy* enemy : world.FindAll<Enemy>()) enemy->GoActive();
    return !world.FindAll<Bullet>().empty();
  }
  // Until the vehicle is hurt; false when it isn't in time.
  bool FightsWithin(int seconds) {
    const float before = vehicle.CurrentHp();
    // A change of HP in either direction ends the wait, but only a loss gives true.
    for (int frame = 0; frame < seconds * 60 && vehicle.CurrentHp() == before; ++frame) world.Frames(1);
    return vehicle.CurrentHp() < before;
  }
  // Once the vehicle has left, if not before.
  bool Moves(engine::LifeRef<Enemy> enemy, engine::Vec3 start) {
    // An enemy whose life has ended counts as moved; a shift of up to 0.2 counts as standing
    // still.
    const auto hasMoved = [&] { return !enemy || (enemy->transform.Position() - start).Length() > 0.2f; };
    if (hasMoved()) return true;
    vehicle.transform.SetPosition({3, -3});
    return RunUntil(world, 10, hasMoved);
  }
  // Also one that hides, is shielded or takes its time. What it has brought forth falls with it.
  bool KillAll() {
    for (int second = 0; second < 30; ++second) {
      // Looked up anew in each round, since a fall can bring forth others and a shielded enemy can
      // outlast a hit.
      const std::vector<Enemy*> found = world.FindAll<Enemy>();
      if (found.empty()) return true;
      // The references are made for the whole list before the first hit, because the fall of one
      // may end the life of another further on, and its bare pointer would not tell.
      for (const auto& enemy : std::vector<engine::LifeRef<Enemy>>(found.begin(), found.end()))
        if (enemy && enemy->IsAlive()) enemy->TakeDamage(enemy->HP());
      world.Frames(60);
    }
    return false;
  }
};

// All that stand in the content fight as players meet them: they find the vehicle, move, hurt it, fall and come back.
// One whose comment says "harmless by itself" need not hurt, and one that "stays put" need not move.
TEST_P(EnemyTemplates, FightFallAndComeBack) {
  const engine::Object& original = *world.Template(Path());
  ASSERT_TRUE(original.Need<Enemy>().stats) << Path() << " names no stats, and so would not grow with the levels";
  float firstHp = 0;
  for (int life = 1; life <= 2; ++life) {
    SCOPED_TRACE("life " + std::to_string(life));
    vehicle.transform.SetPosition({});  // a ram may have sent it rolling
    vehicle.object.Need<engine::Body>().velocity = {};
    const engine::LifeRef<Enemy> enemy = Utils::Spawn(original, {0, 4}).Need<Enemy>();
    // In the first life the comparison below holds by itself; it is the second life that must
    // start with the same HP as the first.
    if (life == 1) firstHp = enemy->CurrentHp();
    EXPECT_GT(enemy->CurrentHp(), 0);
    EXPECT_EQ(enemy->CurrentHp(), firstHp);
    EXPECT_FALSE(FiresAsleep());
    EXPECT_TRUE(FightsWithin(15) || Says("harmless by itself")) << "it hits who stands still";
    world.Frames(60 * 3);
    // The enemy may have ended its own life in the fight, so the reference is tested before its
    // mover is read.
    if (enemy && enemy->Mover && enemy->MoveSpeed > 0) {
      EXPECT_TRUE(Moves(enemy, {0, 4}) || Says("stays put")) << "it has a mover and a speed";
    }
    ASSERT_TRUE(KillAll());
    world.Frames(60 * 18);  // until the scorch of its last shot has faded
    EXPECT_FALSE(FightsWithin(2)) << "nothing of it fights on";
    EXPECT_TRUE(world.FindAll<Bullet>().empty()) << "no shot of it stays";
    // Pickups are a proper result of a kill, so they go before the world is searched for
    // leftovers.
    for (HealingDrop* pickup : world.FindAll<HealingDrop>()) Utils::Despawn(pickup->object);
    EXPECT_EQ(LeftBehind(world), "");
  }
}
PLAY_CONTENT(EnemyTemplates, "templates/Enemies/", ".json");

struct Minds : testing::Test, TestField {
  static constexpr float FULL = 100'000;
  Minds() : TestField(FULL) {}
  Enemy& Put(const std::string& name, engine::Vec2 place) {
    return Utils::Spawn(*world.Template("Enemies/" + name), place).Need<Enemy>();
  }
};

// The wall appears only after the sentry has hurt the vehicle, so he already has someone to
// follow. Getting below y = 3 shows that he left his post at y = 4; with the vehicle 20 units down
// he has 8 seconds to be back within 0.6 of it.
TEST_F(Minds, ASentryFollowsRoundACornerAndGoesBackToHisPost) {
  const Enemy& sentry = Put("SoldierSentry", {0, 4});
  ASSERT_TRUE(RunUntil(world, 4, [this] { return vehicle.CurrentHp() < FULL; }));
  engine::Object& wall = world.Create("Wall", nullptr, {0, 1});
  wall.SetLayer(engine::LayerNumber("OBSTACLE"));
  wall.Add<engine::BoxCollider>();
  EXPECT_TRUE(RunUntil(world, 3, [&] { return sentry.transform.Position().y < 3; }));
  vehicle.transform.SetPosition({0, -20});
  world.Frames(60 * 8);
  EXPECT_NEAR(sentry.transform.Position().y, 4, 0.6f);
}

// The vehicle is kept far off, so the tower is what the van reacts to. Once the tower is
// despawned, the van must get more than 1 unit from where it queued.
TEST_F(Minds, AVanWaitsBehindAnotherAndDrivesOnWhenThatIsGone) {
  vehicle.transform.SetPosition({0, -20});
  Enemy& van = Put("CarVan", {-2, 4});
  Enemy& tower = Put("TowerEcho", {1, 4});
  world.Frames(60 * 3);
  EXPECT_FALSE(van.IsMoving);
  const engine::Vec2 queued = van.transform.Position();
  tower.Despawn();
  EXPECT_TRUE(RunUntil(world, 3, [&] { return (van.transform.Position() - queued).Length() > 1; }));
}

TEST_F(Minds, ACourierRunsAndIsGoneOnceHeIsFarFromHome) {
  // Held by a LifeRef, since the test ends by seeing his life end.
  const engine::LifeRef<Enemy> courier = Put("SoldierCourier", {0, 2});
  EXPECT_TRUE(RunUntil(world, 2, [&] { return courier->transform.Position().y > 3; }));
  courier->transform.SetPosition({0, 7.8f});
  vehicle.transform.SetPosition({0, -2});
  EXPECT_TRUE(RunUntil(world, 1, [&] { return !courier; }));
}

TEST_F(Minds, WhoComesUpAtTheVehicleDoesNotFollowAWreck) {
  for (const char* digger : {"BeastWorm", "PlantSapling"}) {
    const Enemy& enemy = Put(digger, {0, 4});
    for (int wrecks = 0; wrecks < 8; ++wrecks) {
      world.Frames(60 * 2);
      // The HP drops to 0 before the vehicle is moved, so the far corner is never the place of a
      // living target. An enemy that came up there would end some 14,000 units away, far beyond
      // the 20 allowed.
      vehicle.SetCurrentHp(0);
      vehicle.transform.SetPosition({-10000, -10000});
      world.Frames(60 * 2);
      vehicle.transform.SetPosition({});
      vehicle.SetCurrentHp(FULL);
    }
    EXPECT_LT(enemy.transform.Position().Length(), 20) << digger;
  }
}

TEST_F(Minds, AHurtInterceptorTakesItsFan) {
  Enemy& car = Put("CarInterceptor", {0, 4});
  // The hit is 60% of HP(), and the first bullet after it must come with SkillLevel at 1.
  car.TakeDamage(car.HP() * 0.6f);
  ASSERT_TRUE(RunUntil(world, 6, [this] { return !world.FindAll<Bullet>().empty(); }));
  EXPECT_EQ(car.SkillLevel, 1);
}

TEST(Enemies, BarrelsTakeEachOtherAndSoldiersAlong) {
  engine::World world;
  world.Create("Pool").Add<ObjectPooler>();
  const engine::Object& original = *world.Template("Hazards/Barrel");
  // The barrels at 0, 1 and 2 are 1 apart and the soldier stands 0.8 beyond the third, so the
  // blast passes from one to the next and reaches him. The fourth at 5 is 3 away from its
  // neighbour and must stay.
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
