#include "engine/core/test_complaints.h"
#include "game/captains/skills/devour.h"
#include "game/vehicle/bullets/base_bullet.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

using Counts = std::vector<size_t>;

class ShotPassivesTest : public TestRange {
 protected:
  void SetUp() override {
    Wear();
    Stand({0, -6});  // keeps rockets flying
    enemy = Stand({50, 0});
  }
  // How many bullets fly after a hit, a kill and a wound, and after that many seconds.
  Counts Fired(const char* substat, std::initializer_list<float> seconds = {0.04f}) {
    tank->ExcuteSubStats(substat);
    tank->EventAttackUnit.Raise(*enemy);
    tank->EventKillUnit.Raise(*enemy);
    tank->EventReceiveDamage.Raise(nullptr, 1, true);
    Counts counts;
    for (float time : seconds) {
      Pass(time);
      counts.push_back(Active<BaseBullet>().size());
    }
    return counts;
  }
  engine::Ref<TestTarget> enemy;
};

TEST_F(ShotPassivesTest, AHitMaySendARocketByTheLastSubstatOfItsKind) {
  tank->ExcuteSubStats("{Type:FIRE_ROCKET_CONDITIONAL_ATTACK_ENEMY}{PercentRate:100}{DamagePercent:10}{BulletSpeed:8}");
  EXPECT_EQ(Fired("{Type:FIRE_ROCKET_CONDITIONAL_ATTACK_ENEMY}{PercentRate:100}{DamagePercent:50}{BulletSpeed:8}"),
            Counts{1});
  EXPECT_FLOAT_EQ(Active<BaseBullet>().at(0)->Damage, tank->Damage() / 2);
}
TEST_F(ShotPassivesTest, ASubstatThatLacksANumberInstallsNothing) {
  engine::ExpectComplaint("FIRE_ROCKET_CONDITIONAL_ATTACK_ENEMY");
  EXPECT_EQ(Fired("{Type:FIRE_ROCKET_CONDITIONAL_ATTACK_ENEMY}{PercentRate:100}{DamagePercent:50}"), Counts{0});
}
TEST_F(ShotPassivesTest, AKillMaySendOneAndSoManyMore) {
  EXPECT_EQ(Fired("{Type:FIRE_ROCKET_TO_ENEMY_CONDITIONAL_KILL_ENEMY}{PercentRate:100}{DamagePercent:50}{BulletSpeed:8}"
                  "{NumberBullet:3}{AttackSpeed:10}",
                  {0.04f, 0.5f}),
            (Counts{1, 4}));
}
TEST_F(ShotPassivesTest, ABatteryFiresByTheClock) {
  EXPECT_EQ(Fired("{Type:FIRE_ROCKET_BATTERY_CONDITIONAL_ATTACK_ENEMY}{TimeInterval:2}{DamagePercent:50}{BulletSpeed:8}"
                  "{NumberBullet:2}",
                  {1.8f, 0.8f}),
            (Counts{0, 2}));
}
TEST_F(ShotPassivesTest, TheFallenBurstIntoNeedles) {
  EXPECT_EQ(Fired("{Type:FIRE_PIERCING_CONDITIONAL_ATTACK_ENEMY}{PercentRate:100}{DamagePercent:50}{BulletSpeed:8}"
                  "{NumberBullet:6}"),
            Counts{6});
  EXPECT_NEAR(Active<BaseBullet>()[0]->transform.Position().x, 50, 1);
}
TEST_F(ShotPassivesTest, TheGunFiresWaves) {
  EXPECT_EQ(Fired("{Type:SHOOT_N_WAVE_BULLET_CONDITIONAL_ATTACK_ENEMY_1}{PercentRate:100}{PercentDamage:40}"
                  "{AngleBettwenBullet:15}{NumberBullet:5}{BulletSpeed:6}{Count:2}",
                  {0.04f, 0.2f}),
            (Counts{5, 10}));
  EXPECT_EQ(Fired("None"), Counts{10}) << "not again so soon";
}
TEST_F(ShotPassivesTest, TheShellsOfARingBurstAtTheEndOfTheirWay) {
  const TestTarget& beyond = Stand({3, 0});
  EXPECT_EQ(Fired("{Type:SHOOT_CIRCLE_BULLET_CONDITIONAL_ATTACK_ENEMY}{PercentRate:100}{PercentDamage:50}"
                  "{PercentDamageRange:40}{MaxDistance:2}{BulletSpeed:5}{NumberBullet:4}",
                  {0.04f, 0.6f}),
            (Counts{4, 0}));
  EXPECT_EQ(Percent(beyond), 20);
}
TEST_F(ShotPassivesTest, BladesRestBetweenTheirSets) {
  Fired(
      "{Type:SHOOT_SAWBLADE_BULLET_CONDITIONAL_ATTACK_ENEMY}{PercentRate:100}{PercentDamage:50}{Radius:2}"
      "{NumberBlade:3}{TimeExits:3}",
      {1});
  Fired("None", {1});
  EXPECT_EQ(Active<IconSawBlade>().size(), 3u);
  Fired("None");
  EXPECT_EQ(Active<IconSawBlade>().size(), 6u);
  Pass(4);
  EXPECT_TRUE(Active<IconSawBlade>().empty() && Active<CapSkillDevour>().empty());
}

}  // namespace
}  // namespace ZD
