/*
 * Checks the choice of targets in a small world with a gun at the origin and round units placed
 * about it. Stand adds a unit to the world and to the list of candidates, and Choose asks for the
 * best one.
 */
#include "game/units/target_choice.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "game/units/game_unit.h"

namespace ZD {
namespace {

class TargetChoiceTest : public testing::Test {
 protected:
  GameUnit& Stand(ETypePirotity type, engine::Vec2 place, int priority = 0) {
    bool isEnemy = type == ETypePirotity::Enemy;
    engine::Object& object = world.Create("Unit", nullptr, place);
    // Rays find units by layer, so each needs one that the player's shots meet.
    object.SetLayer(engine::LayerNumber(isEnemy ? "ENEMY" : "OBSTACLE"));
    object.Add<engine::CircleCollider>().SetRadius(0.3f);
    GameUnit& unit = object.Add<GameUnit>();
    unit.typePirotity = type;
    unit.pirority = priority;
    units.emplace_back(unit);
    return unit;
  }
  GameUnit* Choose(float range = 10) { return Helper::GetNearestUnitPirority(units, gun.transform, range); }

  // Declared first: gun is made from it, and the references in units are destroyed before it.
  engine::World world;
  engine::Object& gun = world.Create("Gun");
  std::vector<engine::LifeRef<GameUnit>> units;
};

TEST_F(TargetChoiceTest, EnemiesFirstThenTheirPriorityThenTheNearest) {
  // Its priority of 900 lifts it above an enemy's 1000 as a plain number, yet any enemy in reach
  // goes first.
  GameUnit& house = Stand(ETypePirotity::Buildings, {1, 0}, 900);
  EXPECT_EQ(Choose(), &house);
  GameUnit& far = Stand(ETypePirotity::Enemy, {0, 5});
  EXPECT_EQ(Choose(), &far);
  EXPECT_EQ(Choose(3), &house) << "the enemy is out of range";
  GameUnit& near = Stand(ETypePirotity::Enemy, {0, -4});
  EXPECT_EQ(Choose(), &near);
  // Stands at 6, farther than near at 4, and wins by its priority of 5 until it falls.
  GameUnit& leader = Stand(ETypePirotity::Enemy, {-6, 0}, 5);
  EXPECT_EQ(Choose(), &leader);
  leader.SetCurrentHp(0);
  EXPECT_EQ(Choose(), &near);
}

TEST_F(TargetChoiceTest, NoShotGoesThroughWhatStandsInFront) {
  // The ray at hidden, tried first for its priority of 7, stops at the shield, which is then the
  // find. The search ends before priority 0 gets its turn.
  GameUnit& hidden = Stand(ETypePirotity::Enemy, {0, 5}, 7);
  GameUnit& shield = Stand(ETypePirotity::Enemy, {0, 3});
  EXPECT_EQ(Choose(), &shield);
  shield.object.Destroy();
  // The shield was added last, so this drops its reference.
  units.pop_back();
  EXPECT_EQ(Choose(), &hidden);
  // Now the rays at the enemy end at something of another class. Enemies and buildings yield
  // nothing, and the obstacles' turn finds the wall.
  GameUnit& wall = Stand(ETypePirotity::Obstacle, {0, 2});
  EXPECT_EQ(Choose(), &wall);
}

TEST_F(TargetChoiceTest, WhatCanBeAttacked) {
  GameUnit& unit = Stand(ETypePirotity::Enemy, {});
  EXPECT_TRUE(Helper::CanAttackUnit(&unit));
  unit.CanBeAttacked = false;
  EXPECT_FALSE(Helper::CanAttackUnit(&unit));
  EXPECT_FALSE(Helper::CanAttackUnit(nullptr));
  EXPECT_EQ(Helper::GetPirority(ETypePirotity::Buildings, 5), 205);
}

}  // namespace
}  // namespace ZD
