/*
 * Runs the ways of aiming in a small world and checks angles, mirroring and sorting order after
 * some frames. The fixture hangs the gun below an enemy that has a target; each test adds one
 * component to the gun, moves the target or the bodies and lets the frames do the turning.
 */
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/render/sprite.h"
#include "game/units/aiming/aiming_controller.h"
#include "game/units/aiming/gun_aiming.h"
#include "game/units/aiming/tower_aiming.h"

namespace ZD {
namespace {

struct Aiming : testing::Test {
  engine::World world;
  engine::Object& target = world.Create("Target", nullptr, {0, 5});
  GroundEnemy& enemy = world.Create("Enemy").Add<GroundEnemy>();
  engine::Object& gun = world.Create("Gun", &enemy.object);
  engine::SpriteRenderer& picture = gun.Add<engine::SpriteRenderer>();

  Aiming() { enemy.Target = target; }
  // The target goes 5 units from the origin; guns with a turning speed need many frames to follow,
  // the direct ones few.
  void PutTarget(float direction, int frames = 2) {
    target.transform.SetPosition(engine::Direction(direction) * 5);
    world.Frames(frames);
  }
};

TEST_F(Aiming, ATurretStaysInItsWindow) {
  AimingController& aim = gun.Add<AimingController>();
  aim.Agent = enemy;
  aim.LimitRotation = true;
  PutTarget(80, 50);
  EXPECT_EQ(gun.transform.Angle(), 180) << "it looks down until its delay is over";
  // At 180 the up axis points to 270, so direction 80 is 170 degrees counter-clockwise; MaxAngle
  // ends the turn at 270, where the gun points to 0.
  world.Frames(200);
  EXPECT_EQ(gun.transform.Angle(), 270);
}

TEST_F(Aiming, AWindowMayLieAcrossZero) {
  VerticalAiming& aim = gun.Add<VerticalAiming>();
  aim.Agent = enemy;
  aim.LimitRotation = aim.useNegativeAngle = true;
  aim.MinAngle = -60;
  aim.MaxAngle = 60;
  // Direction 170 needs an angle of 80 and stops at 60; direction 10 needs -80 and stops at -60,
  // which reads as 300.
  PutTarget(170, 200);
  EXPECT_EQ(gun.transform.Angle(), 60);
  PutTarget(10, 200);
  EXPECT_EQ(gun.transform.Angle(), 300);
  EXPECT_NEAR(aim.Direction(), 10, 0.01f);
}

TEST_F(Aiming, ThePlayersTowerWaitsForItsDetector) {
  TowerPlayerAimingController& aim = gun.Add<TowerPlayerAimingController>();
  aim.Agent = enemy;
  PutTarget(0, 200);
  EXPECT_EQ(gun.transform.Angle(), 180);
  aim.Target = target;
  world.Frames(200);
  // Direction 0 is angle 270; the gun rests within a step of it, hence the tolerance.
  EXPECT_NEAR(gun.transform.Angle(), 270, 1);
}

TEST_F(Aiming, AGunOnBonesLooksAheadWhenNobodyAimsIt) {
  auto& aim = gun.Add<SpineSkelectonAimingController>();
  aim.Agent = enemy;
  aim.aimingOnStart = false;
  aim.bulletBaseTransform = world.Create("Bone");
  aim.bulletBase = world.Create("Base");
  enemy.transform.SetAngle(90);
  world.Frames(300);
  EXPECT_NEAR(engine::AngleBetween(gun.transform.Angle(), 90), 0, 1);
  aim.bulletBaseTransform->transform.SetPosition({2, 1});
  world.Frames(1);
  EXPECT_EQ(aim.bulletBase->transform.Position(), engine::Vec3(2, 1));
}

TEST_F(Aiming, ASoldiersGunIsMirroredToTheLeftAndHiddenAtRest) {
  gun.Add<NewSoldierGunAimingController>();
  PutTarget(0);
  EXPECT_FALSE(picture.IsEnabled());
  enemy.IsAlert = true;
  // 89 and 91 lie on either side of the mirror's limit, and the order changes with the sign of the
  // direction.
  for (auto [direction, mirror, order] : {std::tuple(89.f, 1, -1), {91.f, -1, -1}, {-91.f, -1, 1}, {-10.f, 1, 1}}) {
    PutTarget(direction);
    EXPECT_NEAR(engine::AngleBetween(engine::AngleOf(gun.transform.Up()), direction), 0, 0.01f);
    EXPECT_EQ(gun.transform.LocalScale().x, mirror) << direction;
    EXPECT_EQ(picture.sorting.order, order) << direction;
  }
  EXPECT_TRUE(picture.IsEnabled());
}

TEST_F(Aiming, ASoldierWhomHisWalkTurnsStillFiresAtHisTarget) {
  gun.Add<SoldierGunAimingController>();
  enemy.IsAlert = true;
  PutTarget(90);
  float fired = 0;
  // Looks at the gun in the phase of the routines: if it were not aimed anew by then, it would
  // point to 130, its 90 plus the body's 40.
  world.At(engine::EPhase::Routines, [&] { fired = engine::AngleOf(gun.transform.Up()); });
  enemy.transform.SetAngle(40);
  world.Frames(1);
  EXPECT_NEAR(fired, 90, 0.01f);
}

TEST_F(Aiming, ALevelTargetIsBeforeABunker) {
  gun.Add<BunkerGunAimingController>().GunRenderer = gun;
  PutTarget(45);
  EXPECT_EQ(picture.sorting.order, 0);
  PutTarget(0);
  EXPECT_EQ(picture.sorting.order, 1);

  PutTarget(45);
  enemy.object.SetActive(false);
  enemy.object.SetActive(true);
  // Front is already the state after OnEnabled, so Aim writes no order here and the 1 has to come
  // from OnEnabled.
  PutTarget(-45);
  EXPECT_EQ(picture.sorting.order, 1) << "also when its last life ended with the gun behind";
}

}  // namespace
}  // namespace ZD
