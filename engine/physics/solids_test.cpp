/*
 * Whole worlds with small scenes check how solid bodies move, stop, push and report hits. Each
 * test sets up walls and bodies, runs a number of fixed steps and compares places with values
 * worked out from speed and size. One step is 0.02 seconds, so 50 steps are one second, and a body
 * is a circle of radius 0.5 unless a test changes it.
 */
#include <gtest/gtest.h>

#include "engine/core/layers.h"
#include "engine/core/world.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"

namespace engine {
namespace {

// Keeps the normal of the latest hit only; the count tells how many there were.
struct HitCounter : Component {
  int hits = 0;
  Vec2 normal;
  void OnHit(const Contact& contact) override {
    ++hits;
    normal = contact.normal;
  }
};

class SolidsTest : public testing::Test {
 protected:
  // The collider comes before the Body, so adding the Body has to take over a collider that is
  // already there.
  Body& MakeBody(Vec2 place, Vec2 velocity = {}) {
    Object& object = world.Create("body", nullptr, place);
    object.SetLayer(LayerNumber("ENEMY"));  // they meet each other and walls
    object.Add<CircleCollider>();
    Body& body = object.Add<Body>();
    body.velocity = velocity;
    return body;
  }
  BoxCollider& MakeWall(Vec2 place, Vec2 size) {
    Object& object = world.Create("wall", nullptr, place);
    object.SetLayer(LayerNumber("OBSTACLE"));
    BoxCollider& wall = object.Add<BoxCollider>();
    wall.SetSize(size);
    return wall;
  }
  void Steps(int count) { world.Frames(count, Clock::STEP); }
  World world;
};

TEST_F(SolidsTest, ABodyKeepsItsVelocityUntilAWallStopsIt) {
  Body& body = MakeBody({0, 0}, {2, 0});
  Steps(50);
  EXPECT_NEAR(body.transform.Position().x, 2, 0.05f) << "no drag";
  EXPECT_EQ(body.transform.Position().y, 0) << "no gravity";
  // The counter sits on the wall, so the normal points from the body to the wall, along +x. The
  // wall begins at 4.5, which stops the body's center at 4.
  auto& counter = MakeWall({5, 0}, {1, 9}).object.Add<HitCounter>();
  Steps(200);
  EXPECT_NEAR(body.transform.Position().x, 4, 0.05f);
  EXPECT_NEAR(body.velocity.x, 0, 1e-3f);
  EXPECT_EQ(counter.hits, 1) << "the first touch only";
  EXPECT_NEAR(counter.normal.x, 1, 1e-3f) << "from the other to the own";
}

// The seams between tiles must not catch the body. It presses against the side at 0.5 and still
// makes 2 seconds at speed 2 upward. The velocity is set before every step, since each touch takes
// its x away.
TEST_F(SolidsTest, ABodySlidesAlongAWallOfTiles) {
  for (int i = 0; i < 8; ++i) MakeWall({1, static_cast<float>(i)}, {1, 1});
  Body& body = MakeBody({-0.1f, 0});
  for (int i = 0; i < 100; ++i) {
    body.velocity = {2, 2};
    Steps(1);
  }
  EXPECT_NEAR(body.transform.Position().y, 4, 0.1f);
}

// The door ends at 2 with its side at 2.5, so the tank's center is pushed to 3. The ram then goes
// from 6 to 2 and holds the tank one diameter ahead, at 1. The door is destroyed first, as it
// would stand in the tank's way.
TEST_F(SolidsTest, WhateverMovesPushes) {
  Body& tank = MakeBody({1.5f, 0});
  BoxCollider& door = MakeWall({0, 0}, {1, 1});
  for (int i = 1; i <= 50; ++i) {
    door.transform.SetPosition({static_cast<float>(i) * 0.04f, 0});  // as a tween does
    Steps(1);
  }
  EXPECT_NEAR(tank.transform.Position().x, 3, 0.1f) << "a collider moved by its position";
  door.object.Destroy();
  Body& ram = MakeBody({6, 0}, {-2, 0});
  ram.motion = EMotion::Moved;
  Steps(100);
  EXPECT_NEAR(ram.transform.Position().x, 2, 0.05f) << "nothing stops it";
  EXPECT_NEAR(tank.transform.Position().x, 1, 0.1f);
}

TEST_F(SolidsTest, FreeBodiesStopEachOther) {
  Body &a = MakeBody({0, 0}, {1, 0}), &b = MakeBody({3, 0}, {-1, 0});
  Steps(150);
  EXPECT_NEAR(b.transform.Position().x - a.transform.Position().x, 1, 0.05f);
}

// Two seconds of rest let both bodies fall asleep in Box2D, which finds no touch between sleepers.
// At 0.8 apart the circles overlap, so waking the moved one must bring exactly one hit.
TEST_F(SolidsTest, ABodyPutOntoAnotherTouchesItAfterALongRest) {
  Body &still = MakeBody({0, 0}), &put = MakeBody({3, 0});
  auto& counter = still.object.Add<HitCounter>();
  Steps(100);
  put.transform.SetPosition({0.8f, 0});
  Steps(2);
  EXPECT_EQ(counter.hits, 1);
}

// The walls reach to x = 2, so the body is out at 2.5. It goes on to 4, and on its way back the
// same walls stop it at 2.5.
TEST_F(SolidsTest, WhoComesOutOfAWallIsStoppedByItAfterwards) {
  for (float y : {-2.0f, 2.0f}) MakeWall({0, y}, {4, 4});  // at their seam each wall would push the body into the other
  Body& body = MakeBody({0, 0.1f}, {2, 0});
  body.comesOut = true;
  Steps(100);
  EXPECT_NEAR(body.transform.Position().x, 4, 0.05f);
  EXPECT_FALSE(body.comesOut);
  body.velocity = {-2, 0};
  Steps(100);
  EXPECT_NEAR(body.transform.Position().x, 2.5f, 0.05f);
}

// At speed 70 a step is 1.4 long: 0, 1.4, 2.8 would skip the wall without a touch. That is above
// SURE and below LEAP, so continuous physics stops it at 1.95 - 0.5.
TEST_F(SolidsTest, NothingIsTooFastForAWall) {
  MakeWall({2, 0}, {0.1f, 4});
  const Body& body = MakeBody({0, 0}, {70, 0});
  Steps(10);
  EXPECT_NEAR(body.transform.Position().x, 1.45f, 0.05f);
}

// Each change must count without a new object: solid stops the body at 1, a trigger lets it
// through, and so does a wall that is solid again but switched off.
TEST_F(SolidsTest, ShapesSwitchesAndKindsCountAtOnce) {
  BoxCollider& wall = MakeWall({2, 0}, {1, 1});
  Body& body = MakeBody({0, 0}, {2, 0});
  Steps(100);
  EXPECT_NEAR(body.transform.Position().x, 1, 0.05f);
  wall.SetTrigger(true);
  body.velocity = {2, 0};
  Steps(25);
  EXPECT_NEAR(body.transform.Position().x, 2, 0.05f);
  body.transform.SetPosition({0, 0});
  wall.SetTrigger(false);
  wall.SetEnabled(false);
  Steps(50);
  EXPECT_NEAR(body.transform.Position().x, 2, 0.05f);
}

// There is nothing to expect here, because a failure would abort the whole program. The square of
// 1e30 doesn't fit into a float, so areas and inertia overflow.
TEST_F(SolidsTest, StrangeShapesDoNoHarm) {
  for (Vec2 offset : {Vec2(0, 0), Vec2(300, 0), Vec2(1e30f, 0)})
    for (float size : {0.02f, 1e30f}) {
      Body& body = MakeBody({0, 0}, {1, 0});
      body.turnedByTouch = true;
      body.Get<CircleCollider>()->SetRadius(size);
      body.Get<CircleCollider>()->SetOffset(offset);
      Steps(2);
      body.object.Destroy();
    }
}

TEST_F(SolidsTest, TurnsAsTold) {
  Body& body = MakeBody({0, 0});
  body.turnSpeed = 90;
  Steps(50);
  // One step turns by 1.8 degrees, so the tolerance allows for one step more or less.
  EXPECT_NEAR(body.transform.Angle(), 90, 2.5f);
  EXPECT_EQ(body.transform.Position(), Vec3(0, 0, 0));
}

}  // namespace
}  // namespace engine
