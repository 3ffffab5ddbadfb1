/*
 * Installs substats on a vehicle in a small world, raises its events by hand and reads the
 * resulting attributes. Time moves only through Pass(), so durations can be tested to a fraction
 * of a second. The cases cover timed bonuses, standing and driving, low hit points, and repeated
 * shots at one target.
 */
#include <gtest/gtest.h>

#include "engine/time/clock.h"
#include "game/battle/test_drive.h"
#include "game/profile/test_player.h"
#include "game/vehicle/move_control.h"
#include "game/vehicle/substats/substats_helper.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {
namespace {

class PassivesTest : public testing::Test {
 protected:
  // Fifty frames to the second; the half rounds to the nearest frame, since a product such as 4.8
  // * 50 may fall just short of 240.
  void Pass(float seconds) { world.Frames(static_cast<int>(seconds * 50 + 0.5f), engine::Clock::STEP); }
  void Install(const char* text) {
    SubstatsHelper::AddSubstatsToCharacter(Helper::GetSubStats(text), {tank, tank.tankStats, tank.bulletStats});
  }
  float AttackPercent() const { return tank.unitAttribute.Damage.ValuePercent(); }

  TestPlayer profile;
  // Must stay below profile, which owns the world and has to be built before it; the vehicle and
  // the enemy follow for the same reason.
  engine::World& world = profile.world;
  BaseTank& tank = world.Create("Drive").Add<TestDrive>().Tank();
  GameUnit& enemy = world.Create("Enemy", nullptr, {50, 0}).Add<GameUnit>();
};

TEST_F(PassivesTest, AKillGivesStrengthForATime) {
  Install("{Type:INCREASE_ATK_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY}{Percent:20}{PercentRate:100}{Time:5}");
  tank.EventKillUnit.Raise(enemy);
  EXPECT_FLOAT_EQ(AttackPercent(), 0.2f);
  Pass(3);
  tank.EventKillUnit.Raise(enemy);
  EXPECT_FLOAT_EQ(AttackPercent(), 0.2f) << "one substat never counts twice";
  // Now 7.8 seconds after the first kill but only 4.8 after the second, so the bonus lasts only if
  // the second began the 5 seconds anew. The next 0.4 pass that end.
  Pass(4.8f);
  EXPECT_FLOAT_EQ(AttackPercent(), 0.2f) << "its time has begun anew";
  Pass(0.4f);
  EXPECT_NEAR(AttackPercent(), 0, 1e-5f);
}

TEST_F(PassivesTest, StandingAndDrivingEachHaveTheirBonus) {
  Install("{Type:INCREASE_ATK_CONDITIONAL_ANIMATION_MOVE}{Percent:10}{Time:1}");
  Install(
      "{Type:STACK_ATTACKSPEED_PERSECOND_ANIMATION_MOVE}{TimeCondition:0}{PercentInterval:5}{TimeInterval:1}{"
      "MaxPercent:10}");
  Messages::On_JoyTouchStart.Send({});
  Messages::On_JoyTouching.Send(JoyData::Towards(0, 100));
  Pass(0.5f);
  EXPECT_FLOAT_EQ(AttackPercent(), 0) << "too short";
  // By now 3.5 seconds of driving: past the 1 second of the first substat, and long enough for two
  // steps of 5 percent, where the second reaches its limit of 10.
  Pass(3);
  EXPECT_FLOAT_EQ(AttackPercent(), 0.1f);
  EXPECT_FLOAT_EQ(tank.tankStats.AttackSpeed.ValuePercent(), 0.1f);
  Messages::On_JoyTouchEnd.Send({});
  EXPECT_NEAR(AttackPercent(), 0, 1e-5f);
  EXPECT_NEAR(tank.tankStats.AttackSpeed.ValuePercent(), 0, 1e-5f);
}

TEST_F(PassivesTest, WoundsMakeItFightHarderUntilTheyHeal) {
  Install("{Type:INCREASE_ATK_CONDITIONAL_HP_LESSER_PERCENT}{Percent:30}{PercentConditional:40}");
  Install("{Type:ADD_HP_CONDITIONAL_KILL_ENEMY}{Percent:50}{PercentRate:100}");
  Pass(0.1f);
  EXPECT_FLOAT_EQ(AttackPercent(), 0);
  // Exactly on the border of 40 percent, which counts as low. The kill then mends 50 percent, and
  // at 90 the bonus has to go.
  tank.SetCurrentHp(tank.HP() * 0.4f);
  Pass(0.1f);
  EXPECT_FLOAT_EQ(AttackPercent(), 0.3f);
  tank.EventKillUnit.Raise(enemy);
  EXPECT_FLOAT_EQ(tank.CurrentHp(), tank.HP() * 0.9f);
  Pass(0.1f);
  EXPECT_NEAR(AttackPercent(), 0, 1e-5f);
}

TEST_F(PassivesTest, ShotsAtTheSameTargetGrowStronger) {
  Install("{Type:DAMAGE_OVERRIDE_SAME_TARGET_PERSHOT}{PerDamageIncrease:10}{MaxPercentDamage:25}");
  const float plain = tank.mainWeapon->Damage();
  std::vector<float> shots;
  for (int i = 0; i < 4; ++i) {
    tank.StartShootUnitSameTarget.Raise(&enemy);
    shots.push_back(std::round(tank.mainWeapon->Damage() / plain * 100));
  }
  // Two full steps of 10, then only the 5 that are left up to 25, then nothing more.
  EXPECT_EQ(shots, (std::vector<float>{110, 120, 125, 125}));
  tank.ResetEventShootUnitSameTarget.Raise(nullptr);
  EXPECT_FLOAT_EQ(tank.mainWeapon->Damage(), plain);
}

}  // namespace
}  // namespace ZD
