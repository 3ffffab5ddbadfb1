/*
 * Checks that the grid follows a cart that moves or is switched, and that fallen buildings free
 * their ground. IsFree lets time pass before it asks, so that the obstacles have had their look.
 */
#include "game/battle/maps/grid_obstacles.h"

#include <gtest/gtest.h>

#include "game/units/test_field.h"

namespace ZD {
namespace {

class GridObstacles : public testing::Test {
 public:
  GridObstacles() { field.vehicle.transform.SetPosition({0, -30}); }
  bool IsFree(engine::Vec2 point) {
    // 20 frames of 0.02 make 0.4 seconds, longer than the 0.2 between two looks.
    field.world.Frames(20, 0.02);
    return field.world.Part<engine::PathGrid>().IsFree(point);
  }
  TestField field{100};
};

TEST_F(GridObstacles, WhatMovesFarEnoughOrIsSwitchedIsTold) {
  engine::Object& cart = field.world.Create("Cart");
  cart.SetLayer(engine::LayerNumber("OBSTACLE"));
  auto& collider = cart.Add<engine::BoxCollider>();
  cart.Add<DynamicGridObstacle2D>();
  EXPECT_FALSE(IsFree({0, 0}));
  // 0.9 is below the updateError of 1, so the grid isn't told and still calls 1.3 free. At 1.6 the
  // move is told, and the old place becomes free.
  cart.transform.SetPosition({0.9f, 0});
  EXPECT_TRUE(IsFree({1.3f, 0}));
  cart.transform.SetPosition({1.6f, 0});
  EXPECT_TRUE(IsFree({0, 0}));
  for (bool on : {true, false, true, false}) {
    collider.SetEnabled(on);
    EXPECT_EQ(IsFree({1.6f, 0}), !on);
  }
}

TEST_F(GridObstacles, FallenBuildingsAreWalkedOver) {
  field.world.Part<engine::PathGrid>().ScanAll(
      {.area = {{-4, -4}, {4, 8}}, .blocking = engine::LayerMask{"BLOCK_ENEMY"}});
  for (const char* path : {"Enemies/GunBunker", "Enemies/RocketStation", "Missions/FoodHouse", "Hazards/Barrel"}) {
    auto& unit = field.world.Copy(*field.world.Template(path)).Need<GameUnit>();
    EXPECT_FALSE(IsFree({0, 0})) << path;
    unit.TakeDamage(1e6f);
    // Two seconds for the unit to fall and its obstacle to leave the grid.
    field.world.Frames(100, 0.02);
    EXPECT_TRUE(IsFree({0, 0})) << path;
  }
}

}  // namespace
}  // namespace ZD
