/*
 * Applies substats written as text to a vehicle without a drone and checks the numbers that come
 * out. It also covers what must change nothing: a missing drone, a missing field, a type in the
 * wrong case and the type known to have no effect.
 */
#include <gtest/gtest.h>

#include "engine/core/test_complaints.h"
#include "engine/core/world.h"
#include "game/vehicle/substats/substats_helper.h"

namespace ZD {
namespace {

class SubstatsTest : public testing::Test {
 protected:
  void Apply(const char* text) { SubstatsHelper::AddSubstatsToCharacter(Helper::GetSubStats(text), target); }
  engine::World world;
  GameUnit& vehicle = world.Create("Vehicle").Add<GameUnit>();
  TankStats tank;
  BulletStats bullets;
  // Declared last, because members are initialised in order and this one binds to those above it.
  SubstatTarget target{vehicle, tank, bullets};
};

TEST_F(SubstatsTest, ChangeNumbers) {
  engine::ExpectComplaint("INCREASE_CRIT_RATE");
  vehicle.unitAttribute.Damage.SetValueCount(100);
  Apply("{Type:INCREASE_ATK}{Value:20}{Percent:50}");
  // (100 + 20) * 1.5: the percentage also raises the 20 that came with it.
  EXPECT_FLOAT_EQ(vehicle.unitAttribute.Damage.Value(), 180);
  EXPECT_FLOAT_EQ(bullets.stats_flame_strike.damageBonus, 0.5f);
  Apply("{Type:INCREASE_EVASION}{Value:10}");
  Apply("{Type:INCREASE_EVASION}{Value:10}");
  // Two of the same type add up: 0.1 + 0.1.
  EXPECT_FLOAT_EQ(tank.Evasion.Value(), 0.2f);
  Apply("{Type:REDUCE_DAMAGE_WITH_TWO_ENEMY_TYPE}{EnemyType_1:Air}{Percent_1:10}{EnemyType_2:boss}{Percent_2:20}");
  EXPECT_FLOAT_EQ(tank.ReduceDamageEnemyType.At(EEnemyType::Boss).ValuePercent(), 0.2f);
  Apply("{Type:INCREASE_DRONE_ATK}{Percent:10}");  // without a drone
  Apply("{Type:INCREASE_CRIT_RATE}");              // broken, and logged
  engine::ExpectComplaint("no substat of the type increase_crit_rate");
  // Types are compared letter by letter, so lower case is an unknown one.
  Apply("{Type:increase_crit_rate}{Value:10}");
  Apply("{Type:SHOOT_N_WAVE_BULLET_CONDITIONAL_ATTACK_ENEMY}");
  // Still the value that fresh stats start with, as neither faulty substat got as far as changing
  // it.
  EXPECT_FLOAT_EQ(bullets.CritDamageRate.Value(), 0.03f);
}

}  // namespace
}  // namespace ZD
