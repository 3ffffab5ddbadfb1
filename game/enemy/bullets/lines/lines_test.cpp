/*
 * Plays the line bullets in a small test world, and checks what they cost the vehicle and what
 * stays behind. Ropes are thrown by real rope skills, while the matrix and the lightning arm are
 * put into the world directly. Waiting moves the time on, so the expected losses depend on the
 * delays and beats of the bullets.
 */
#include <gtest/gtest.h>

#include "game/effects/lightning_fx_raylight.h"
#include "game/enemy/bullets/lines/lightning_strike_bullet.h"
#include "game/enemy/bullets/lines/rope_bullet.h"
#include "game/enemy/bullets/lines/shock_matrix_bullet.h"
#include "game/enemy/test_armoury.h"
#include "game/enemy/weapons/throws/rope_skills.h"
#include "game/units/set_pieces/obstacle.h"

namespace ZD {

namespace {

struct Lines : testing::Test, TestArmoury {
  template <class T>
  T& Thrower(const char* rope) {
    T& weapon = Fresh<T>();
    weapon.RopeBulletPrefab = world.Template(rope)->Get<RopeBullet>();
    weapon.bulletSpeed = 10;
    return weapon;
  }
  size_t Bolts() const { return world.FindAll<LightningFXRaylight>().size(); }
};

TEST_F(Lines, ARopeSticksAtItsReachOrInWhomItHitsAndGoesWithItsWeapon) {
  auto& hook = Thrower<RopeGoreSkill>("Bullets/Enemy/Grapnel");
  hook.MaxDistance = 3;
  hook.Shot();
  Wait(2);
  // At speed 10 the hook could be 20 away after two seconds, so a y near 3 shows that the limit
  // held. The margin allows for a head that moves in whole frames.
  EXPECT_NEAR(world.FindAll<RopeBullet>().at(0)->transform.Position().y, 3, 0.4f);
  EXPECT_EQ(hook.lastTarget.y, 10);

  // A limit of 0 means none, so this second rope flies on until it hits. The first is still stuck,
  // which makes two flying.
  hook.MaxDistance = 0;
  hook.Shot();
  Wait(3);
  EXPECT_EQ(Lost(), 10);
  EXPECT_EQ(Flying(), 2u);
  hook.object.Destroy();
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(Lines, LiveRopesShockOnTheBeatUntilTheyAreCleared) {
  auto& ring = Thrower<RopeShockSkill>("Bullets/Enemy/LiveGrapnel");
  ring.numRope = 4;
  ring.Shot();
  Wait(0.5f);
  vehicle.transform.SetPosition({2, 0});
  Wait(0.5f);
  EXPECT_EQ(Lost(), 0) << "they warn first";
  Wait(1);
  EXPECT_EQ(Lost(), 20);
  ring.ClearRopes();
  EXPECT_EQ(LeftBehind(world), "");

  ring.numRope = 0;
  ring.Shot();
  EXPECT_EQ(Flying(), 0u);
}

TEST_F(Lines, TheMatrixBreaksDownWithItsPylons) {
  auto& matrix = Put<ShockMatrixBullet>("ShockMatrix", {0, 9});
  matrix.totalLight = 5;
  matrix.listStarPos.assign(5, owner.object);
  matrix.BulletSpeed = 8;
  matrix.layerDealDamage = {"PLAYER"};
  matrix.Shot();
  // The star appears after 1 second and first strikes 0.5 later, so by 1.7 each of the five lines
  // has struck once for 10, which makes 50.
  Wait(1.7f);
  EXPECT_EQ(Bolts(), 5u);
  EXPECT_EQ(Lost(), 50);
  // Five pylons lose one at a time: four left show no lightning, three a star of three, two a
  // single line, and the last one brings the matrix down.
  for (const size_t left : {0, 3, 1, 0}) {
    world.FindAll<Obstacle>().at(0)->Die();
    EXPECT_EQ(Bolts(), left);
  }
  Wait(3);
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(Lines, AnArmOfLightningHurtsAtEachTouchAndTakesItsBoltsAlong) {
  auto& arm = Put<LightningStrikeBullet>("LightningArm");
  arm.DrawLine({{0, 0}, {1, 1}, {2, 0}});
  arm.UpdateLinePos({{0, 0}, {1, 2}});
  EXPECT_EQ(Bolts(), 2u);
  // The vehicle touches, leaves and touches again, so it is hurt twice and not for each frame of
  // contact.
  for (const float y : {0, 9, 0}) {
    vehicle.transform.SetPosition({0, y});
    Wait(0.1f);
  }
  EXPECT_EQ(Lost(), 2 * arm.damage);
  arm.Despawn();
  Wait(2);
  EXPECT_EQ(LeftBehind(world), "");
}

}  // namespace

}  // namespace ZD
