/*
 * Installs one firing passive from its substat text, raises a hit, a kill and a wound by hand, and
 * counts the bullets in the world after given times. As all three events are raised, a passive
 * that listened to the wrong ones as well would show too many bullets.
 */
#include <gtest/gtest.h>

#include "engine/render/camera.h"
#include "engine/time/clock.h"
#include "game/profile/test_player.h"
#include "game/units/substats/substats_helper.h"
#include "game/vehicle/bullets/base_bullet.h"
#include "game/vehicle/test_drive.h"
#include "game/vehicle/test_target.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {
namespace {

class ShotPassivesTest : public testing::Test {
 protected:
  // How many bullets fly after a hit, a kill and a wound, and after that many seconds.
  std::vector<size_t> Fired(const char* substat, std::initializer_list<float> seconds = {0.04f}) {
    // The passive must be installed before the events are raised, or it would miss them.
    SubstatsHelper::AddSubstatsToCharacter(Helper::GetSubStats(substat), {tank, tank.tankStats, tank.bulletStats});
    tank.EventAttackUnit.Raise(enemy);
    tank.EventKillUnit.Raise(enemy);
    tank.EventReceiveDamage.Raise(nullptr, 1, true);
    std::vector<size_t> counts;
    for (float time : seconds) {
      // The half rounds to the nearest frame, since a product just under a whole number would lose
      // one. The times add up: {1.8, 0.8} looks after 1.8 and 2.6 seconds.
      world.Frames(static_cast<int>(time * 50 + 0.5f), engine::Clock::STEP);
      counts.push_back(world.FindAll<BaseBullet>().size());
    }
    return counts;
  }

  TestPlayer profile;
  engine::World& world = profile.world;
  engine::Camera& camera = world.Create("Camera").Add<engine::Camera>();
  BaseTank& tank = world.Create("Drive").Add<TestDrive>().Tank();
  TestTarget& crate = TestTarget::Stand(world, {0, -6});  // keeps rockets flying
  GameUnit& enemy = world.Create("Enemy", nullptr, {50, 0}).Add<GameUnit>();
};
using Counts = std::vector<size_t>;

TEST_F(ShotPassivesTest, AHitMaySendARocket) {
  EXPECT_EQ(Fired("{Type:FIRE_ROCKET_CONDITIONAL_ATTACK_ENEMY}{PercentRate:100}{DamagePercent:50}{BulletSpeed:8}"),
            Counts{1});
}
TEST_F(ShotPassivesTest, AKillMaySendSeveral) {
  // At 10 a second the rockets leave at 0, 0.1 and 0.2: one by 0.04 seconds, all three by 0.54.
  EXPECT_EQ(Fired("{Type:FIRE_ROCKET_TO_ENEMY_CONDITIONAL_KILL_ENEMY}{PercentRate:100}{DamagePercent:50}{BulletSpeed:8}"
                  "{NumberBullet:3}{AttackSpeed:10}",
                  {0.04f, 0.5f}),
            (Counts{1, 3}));
}
TEST_F(ShotPassivesTest, ABatteryFiresByTheClock) {
  // The hit itself fires nothing. The first rocket comes at about 2 seconds and the second 0.2
  // later, both before the look at 2.6.
  EXPECT_EQ(Fired("{Type:FIRE_ROCKET_BATTERY_CONDITIONAL_ATTACK_ENEMY}{TimeInterval:2}{DamagePercent:50}{BulletSpeed:8}"
                  "{NumberBullet:2}",
                  {1.8f, 0.8f}),
            (Counts{0, 2}));
}
TEST_F(ShotPassivesTest, TheFallenBurstIntoNeedles) {
  EXPECT_EQ(Fired("{Type:FIRE_PIERCING_CONDITIONAL_ATTACK_ENEMY}{PercentRate:100}{DamagePercent:50}{BulletSpeed:8}{"
                  "NumberBullet:6}"),
            Counts{6});
  // The enemy stands at x = 50, far from the vehicle, and at speed 8 a needle flies about 0.3 in
  // this time, so it must have started from the fallen.
  EXPECT_NEAR(world.FindAll<BaseBullet>()[0]->transform.Position().x, 50, 1);
}
TEST_F(ShotPassivesTest, TheGunFiresWaves) {
  EXPECT_EQ(Fired("{Type:SHOOT_N_WAVE_BULLET_CONDITIONAL_ATTACK_ENEMY_1}{PercentRate:100}{PercentDamage:40}{"
                  "AngleBettwenBullet:15}"
                  "{NumberBullet:5}{BulletSpeed:6}{Count:2}",
                  {0.04f, 0.2f}),
            (Counts{5, 10}));
  // Counted without a frame in between: a hit this soon after the waves adds no bullets at once.
  tank.EventAttackUnit.Raise(enemy);
  EXPECT_EQ(world.FindAll<BaseBullet>().size(), 10u) << "not again so soon";
}

}  // namespace
}  // namespace ZD
