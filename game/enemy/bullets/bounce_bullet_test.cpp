#include <gtest/gtest.h>

#include "game/enemy/test_armoury.h"

namespace ZD {

namespace {

struct Boulders : testing::Test, TestArmoury {};

TEST_F(Boulders, BurstBesideWhoHasNotGoneFarEnough) {
  Use<Weapon>("BoulderSling").Shot();
  Wait(0.5f);
  vehicle.transform.SetPosition({1.1f, 9.2f});
  Wait(1.5f);
  EXPECT_EQ(Lost(), 0);
  Wait(2);
  EXPECT_EQ(Lost(), 10);
  EXPECT_EQ(Flying(), 0u);
}

TEST_F(Boulders, GlanceOffWalls) {
  for (const float x : {-0.4f, -0.2f, 0.0f, 0.2f, 0.4f}) Wall({x, 3});
  Use<Weapon>("BoulderChute").Shot();
  Wait(1.6f);
  EXPECT_LT(world.FindAll<Bullet>().at(0)->transform.Position().y, 2);
  Wait(2);
  EXPECT_EQ(Flying(), 0u);
}

}  // namespace

}  // namespace ZD
