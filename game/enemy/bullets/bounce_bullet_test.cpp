/*
 * Fires boulders at a vehicle that moves aside early or late, and at a row of walls, then checks
 * the damage and that nothing flies on.
 */
#include <gtest/gtest.h>

#include "game/enemy/test_armoury.h"

namespace ZD {

namespace {

struct Boulders : testing::Test, TestArmoury {};

TEST_F(Boulders, FollowWhoRunsEarlyAndMissWhoRunsLate) {
  for (const auto& [seconds, hits] : {std::pair{0.5f, 1}, {1.4f, 0}}) {
    vehicle.transform.SetPosition({0, 9});
    const float before = Lost();
    Use<Weapon>("BoulderChute").Shot();
    Wait(seconds);
    vehicle.transform.SetPosition({3, 9});
    Wait(3);
    EXPECT_EQ(Lost() - before, 10 * hits) << seconds;
    EXPECT_EQ(Flying(), 0u);
  }
}

TEST_F(Boulders, GlanceOffWalls) {
  for (const float x : {-0.4f, -0.2f, 0.0f, 0.2f, 0.4f}) Wall({x, 3});
  Use<Weapon>("BoulderChute").Shot();
  Wait(1.6f);
  // The boulder is still flying after 1.6 seconds, and must be below the row at y = 3.
  EXPECT_LT(world.FindAll<Bullet>().at(0)->transform.Position().y, 2);
  Wait(2);
  EXPECT_EQ(Flying(), 0u);
}

}  // namespace

}  // namespace ZD
