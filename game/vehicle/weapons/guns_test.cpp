#include <gtest/gtest.h>

#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/profile/test_player.h"
#include "game/vehicle/test_drive.h"
#include "game/vehicle/test_target.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {
namespace {

// One shot straight up at the first of some enemies.
class GunsTest : public testing::Test {
 protected:
  void Wear(const char* gun) {
    engine::SeedRandom(1);
    drive.gun = gun;
    drive.object.SetActive(true);
    tank = drive.Tank();
    tank->bulletStats.CritDamageRate = {};
  }
  TestTarget& Stand(engine::Vec2 place) { return TestTarget::Stand(world, place, 1e6f); }
  void Shoot(float seconds = 1.5f) {
    Pass(0.04f);
    tank->mainWeapon->Angle = 0;
    tank->SetCanShoot(true);
    tank->Shot();
    tank->SetCanShoot(false);  // only once
    Pass(seconds);
  }
  void Pass(float seconds) { world.Frames(static_cast<int>(seconds * 50), engine::Clock::STEP); }
  // In shots of the vehicle.
  float Shots(const TestTarget& target) const { return target.Lost() / tank->Damage(); }

  TestPlayer profile;
  engine::World& world = profile.world;
  TestDrive& drive = MakeDrive();
  engine::Ref<BaseTank> tank;

 private:
  TestDrive& MakeDrive() {
    engine::Object& object = world.Create("Drive");
    object.SetActive(false);
    return object.Add<TestDrive>();
  }
};

TEST_F(GunsTest, ConfettiFliesInFans) {
  Wear("ConfettiCannon");
  tank->SetCanShoot(false);
  TestTarget& near = Stand({0, 1.2f});
  Shoot();
  EXPECT_NEAR(Shots(near), 3 * 0.42f, 1e-3f);
}

TEST_F(GunsTest, LidsBurstAmongEnemies) {
  Wear("PressureCooker");
  tank->SetCanShoot(false);
  TestTarget &struck = Stand({0, 2}), &beside = Stand({0.8f, 2}), &far = Stand({2.5f, 2});
  Shoot();
  EXPECT_NEAR(Shots(struck), 1, 1e-3f) << "not twice";
  EXPECT_NEAR(Shots(beside), 0.5f, 1e-3f);
  EXPECT_EQ(far.Lost(), 0);
}

TEST_F(GunsTest, RecordsComeBackOnceTheyHaveLearnedIt) {
  Wear("RecordPlayer");
  tank->SetCanShoot(false);
  TestTarget &first = Stand({0, 2}), &second = Stand({0, 3});
  Shoot();
  EXPECT_NEAR(Shots(first), 1, 1e-3f);
  EXPECT_EQ(second.Lost(), 0);
  tank->bulletStats.PercentDamage_BULLET_COME_BACK = 0.5f;
  Shoot(3);
  EXPECT_NEAR(Shots(first), 2.5f, 1e-3f) << "it cuts on both ways";
  EXPECT_NEAR(Shots(second), 1, 1e-3f);
}

TEST_F(GunsTest, SparksJumpToTheNextEnemy) {
  Wear("Telegraph");
  tank->SetCanShoot(false);
  TestTarget &first = Stand({0, 2}), &second = Stand({1.5f, 2.5f}), &third = Stand({3, 2});
  Shoot(3);
  EXPECT_NEAR(Shots(first), 1, 1e-3f);
  EXPECT_NEAR(Shots(second) + Shots(third), 0.5f, 1e-3f) << "one jump, weaker";
}

TEST_F(GunsTest, LightHurtsTheFirstInItsWayAtOnce) {
  Wear("SlideProjector");
  tank->SetCanShoot(false);
  TestTarget &first = Stand({0, 2}), &hidden = Stand({0, 3});
  Shoot(0.02f);
  EXPECT_NEAR(Shots(first), 1, 1e-3f);
  EXPECT_EQ(hidden.Lost(), 0);
}

TEST_F(GunsTest, LightGoesOutWithTheBattle) {
  Wear("SlideProjector");
  Stand({0, 2});
  Pass(0.5f);
  const engine::Object& beam = *tank->mainWeapon->object.Child("Ahead");
  EXPECT_TRUE(beam.IsActive());
  drive.SetState(GameState::Win);
  Pass(0.04f);
  EXPECT_FALSE(beam.IsActive());
}

TEST_F(GunsTest, AShotAfterAPiercingOneStopsAgain) {
  Wear("Stapler");
  tank->SetCanShoot(false);
  TestTarget &first = Stand({0, 2}), &second = Stand({0, 3});
  tank->bulletStats.stats_piercing_shot.piercingNum = 2;
  Shoot();
  const float before = second.Lost();
  EXPECT_GT(before, 0);
  tank->mainWeapon->Angle = 0;
  tank->mainWeapon->Shot_N_Wave(0, 1, 10, 8);
  Pass(1.5f);
  EXPECT_NEAR(first.Lost(), tank->Damage() + 10, 0.5f);
  EXPECT_EQ(second.Lost(), before);
}

TEST_F(GunsTest, RocketsTurnToWhatTheySee) {
  Wear("FireworkBox");
  tank->SetCanShoot(false);
  TestTarget &ahead = Stand({1.2f, 4}), &behind = Stand({0, -2});
  Shoot();
  EXPECT_NEAR(Shots(ahead), 1, 1e-3f);
  EXPECT_EQ(behind.Lost(), 0);
}

}  // namespace
}  // namespace ZD
