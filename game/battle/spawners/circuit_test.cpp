/*
 * Runs a ring of six soldiers round the vehicle and checks its lines, its shocks and its end.
 */
#include <gtest/gtest.h>

#include "game/effects/lightning_fx_raylight.h"
#include "game/units/enemy.h"
#include "game/units/static_mover.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

TEST(Circuit, ShocksWhoTouchesTheRingUntilOnlyTwoAreLeft) {
  TestField field{1e6f};
  engine::World& world = field.world;
  world.DefineTemplate("Ring", R"({ "components": {
    "CampaingLineUpSpawner": { "Loop": false, "enemyToSpawn": "Enemies/SoldierShock", "totalEnemy": 6,
                               "lineUpType": "circle", "distanceFromLeader": 2 },
    "Circuit": { "lightning": "Effects/Lines/Fence", "radius": 2 } } })");
  world.Copy(*world.Template("Ring"));
  world.Frames(200, 0.02);
  const auto lines = [&] { return world.FindAll<LightningFXRaylight>().size(); };
  // Six soldiers on seven posts leave two stretches without a line, those next to the free post.
  EXPECT_EQ(lines(), 5u) << "one place is free";
  EXPECT_EQ(field.vehicle.CurrentHp(), 1e6f) << "in the middle";
  field.vehicle.transform.SetPosition({2, 0});
  world.Frames(200, 0.02);
  EXPECT_LT(field.vehicle.CurrentHp(), 1e6f);

  auto soldiers = world.FindAll<Enemy>();
  ASSERT_EQ(soldiers.size(), 6u);
  // Two left are fewer than the three a ring needs, and 20 frames of 0.02 seconds cover the next
  // step, which comes every 0.25.
  for (int i = 0; i < 4; ++i) soldiers[i]->Die();
  world.Frames(20, 0.02);
  EXPECT_EQ(lines(), 0u);
  EXPECT_FALSE(dynamic_cast<StaticMover*>(soldiers[5]->Mover.Get())) << "free";
}

}  // namespace
}  // namespace ZD
