/*
 * Checks the arithmetic of units and of what hurts them: how a capped attribute adds up and takes
 * back, how hit points change and are reported, how a pause ends, how a gate counts, and what
 * bullet and tank stats do beyond plain damage. The first test needs no world; the others use a
 * fixture that makes a fresh one for each test, and those that depend on time drive the frames by
 * hand.
 */
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "game/units/game_unit.h"
#include "game/units/set_pieces/gate.h"
#include "game/units/test_hearer.h"
#include "game/vehicle/stats/bullet_stats.h"
#include "game/vehicle/stats/tank_stats.h"

namespace ZD {
namespace {

TEST(UnitAttribute, GivesBackWhatWentOverItsCap) {
  UnitAttribute number(100, 0.5f);
  // The percent applies to the base and the added 10 comes on top: 100 * 1.5 + 10 = 160, where
  // (100 + 10) * 1.5 would be 165.
  number.SetValueAdded(10);
  EXPECT_EQ(number.Value(), 160);
  number.AdditionalValue(10);
  EXPECT_FLOAT_EQ(number.Value(), 170);
  number.SetMaxValue(120);
  EXPECT_EQ(number.Value(), 120);

  // In the second case the raise goes over the cap by 20; the cut of 30 uses up those 20 first and
  // takes 10 from 100, leaving 90. In the fourth case nothing of that 20 is left when -30 comes,
  // so it takes the full 30 and leaves 70, not 90.
  struct {
    float count;
    std::vector<float> changes;
    float left;
  } const CASES[] = {
      {90, {30}, 100},           {90, {30, -30}, 90}, {90, {30, 5, -5}, 100}, {90, {30, 5, -5, -30}, 70},
      {100, {30, -50, -10}, 70},
  };
  for (const auto& c : CASES) {
    UnitAttribute capped(c.count, 0, 100);
    for (float change : c.changes) capped.UpdateValueCount(change);
    EXPECT_EQ(capped.ValueCount(), c.left) << c.changes.size();
  }
}

struct UnitsTest : testing::Test {
  engine::World world;
};

TEST_F(UnitsTest, HitsHurtKillAndAreTold) {
  GameUnit& unit = world.Create("Unit").Add<GameUnit>();
  EXPECT_TRUE(unit.IsAlive());
  TestHearer hearer(unit);
  unit.SetHP(100);
  unit.SetCurrentHp(150);
  EXPECT_EQ(unit.CurrentHp(), 100);
  // The hearer is told the value that was asked for, not the one cut to the full 100.
  EXPECT_EQ(hearer.hp, 150);
  unit.unitAttribute.DamgeMultiplier = 0.5f;
  unit.isReceiveCritDamage = true;
  unit.TakeDamage(40, nullptr);
  EXPECT_EQ(unit.CurrentHp(), 40);
  EXPECT_EQ(hearer.damage, 60);
  EXPECT_FALSE(unit.isReceiveCritDamage) << "it was said of that hit only";
  unit.AddCurrentHp(80);
  EXPECT_EQ(unit.CurrentHp(), 100);
  unit.SetCurrentHp(0.5f);
  EXPECT_FALSE(unit.IsAlive());
  unit.SetCurrentHp(10);
  // At 0.5 the unit already counted as dead. This hit gives 10 - 1000 * 1.5 = -1490, told uncut,
  // and falling again after the raise to 10 brings no second death.
  unit.TakeDamage(1000);
  EXPECT_EQ(hearer.hp, -1490);
  EXPECT_EQ(hearer.deaths, 1);
  EXPECT_EQ(hearer.news, 1);
}

TEST_F(UnitsTest, APauseEndsByItselfButNotForTheDead) {
  GameUnit& unit = world.Create("Unit").Add<GameUnit>();
  GameUnit& dying = world.Create("Dying").Add<GameUnit>();
  unit.Pause(1);
  dying.Pause(1);
  dying.SetCurrentHp(0);
  world.Frames(50);
  EXPECT_TRUE(unit.IsPausing);
  world.Frames(20);
  EXPECT_FALSE(unit.IsPausing);
  EXPECT_TRUE(dying.IsPausing);
}

TEST_F(UnitsTest, GatesCountTheirConditions) {
  Gate& gate = world.Create("Gate").Add<Gate>();
  gate.OpenConditions = 3;
  gate.Door = world.Create("Door");
  world.Frame(0.02);
  gate.OnConditionRaiseHandler();
  gate.OnConditionRaiseHandler();
  EXPECT_TRUE(gate.Door->IsActive());
  gate.OnConditionRaiseHandler();
  EXPECT_FALSE(gate.Door->IsActive());
}

TEST_F(UnitsTest, WhatBulletsDoBesides) {
  GameUnit& enemy = world.Create("Enemy").Add<GameUnit>();
  enemy.unitType = EEnemyType::Human;
  enemy.SetHP(100);
  enemy.SetCurrentHp(20);
  BulletStats bullet;
  EXPECT_FALSE(bullet.stats_poison_strike.CanExcute());
  bullet.increaseDamage_Enemy_ConditionHPEnemy = {0.2f, 1, 0.5f};
  // 20 of 100 is exactly the 0.2 limit, which still counts: 10 * 0.5 = 5. At 21 nothing is added.
  EXPECT_EQ(bullet.increaseDamage_Enemy_ConditionHPEnemy.GetValueIncrease(enemy, 10), 5);
  enemy.SetCurrentHp(21);
  EXPECT_EQ(bullet.increaseDamage_Enemy_ConditionHPEnemy.GetValueIncrease(enemy, 10), 0);
  bullet.damage_Shell = {1, 0.5f};
  bullet.damage_Shell.Excute(enemy, 10);
  EXPECT_EQ(enemy.CurrentHp(), 26);

  TankStats tank;
  tank.Evasion.UpdateValueCount(0.6f);
  tank.Evasion.UpdateValueCount(0.5f);
  EXPECT_EQ(tank.Evasion.Value(), 0.8f);
  // 0.6 + 0.5 was cut from 1.1 to 0.8, leaving 0.3 over; taking 0.5 uses up that 0.3 and lowers
  // the value by 0.2.
  tank.Evasion.UpdateValueCount(-0.5f);
  EXPECT_FLOAT_EQ(tank.Evasion.Value(), 0.6f);
  tank.Substats_revival.rate = 1;
  EXPECT_TRUE(tank.Substats_revival.CanRevival());
  tank.Substats_revival.ExcuteRevival();
  EXPECT_FALSE(tank.Substats_revival.CanRevival());
}

}  // namespace
}  // namespace ZD
