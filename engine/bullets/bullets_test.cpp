/*
 * Launches bullets in a small world, steps it by frames of fixed length and compares where they
 * end up with values worked out by hand. The limit is tested through bullets that destroy
 * themselves when they are too far. The angles of fans need no world.
 */
#include <gtest/gtest.h>

#include "engine/bullets/shot.h"
#include "engine/core/world.h"

namespace engine {
namespace {

// Destroys its own object from inside OnFar, so an empty Ref shows that the limit was reached.
struct TestBullet : BulletBase {
  int far = 0;
  void OnFar() override {
    ++far;
    object.Destroy();
  }
};

struct BulletTest : testing::Test {
  static constexpr double FRAME = 0.05;
  TestBullet& Make(Vec2 place = {}) { return world.Create("Bullet", nullptr, place).Add<TestBullet>(); }
  World world;
};

TEST_F(BulletTest, FliesAsTold) {
  // The launch's own step lasts DeltaTime(), so one frame has to pass before the first launch.
  world.Frame(FRAME);
  Object& target = world.Create("Target", nullptr, {10, 0});
  struct Case {
    const char* name;
    Flight flight;
    int frames;  // with the launch's own step
    Vec2 place;
    float angle;
  };
  // Each step is 0.05 seconds. "faster" reaches speeds 0.1 and 0.2, which gives 0.005 + 0.01 =
  // 0.015. "pausing" stands still in 4 of its 10 steps, and the other 6 make 0.1 each. "homing"
  // turns 4.5 degrees a step, so 45 in all, from 360 down to 315. "waving" swings by half its
  // range in the second step: 30 + 20 = 50.
  const Case cases[] = {
      {"up", {.speed = 2}, 10, {0, 1}, 0},
      {"left", {.speed = 2, .angle = 90}, 10, {-1, 0}, 90},
      {"faster", {.speed = 0, .acceleration = 2}, 2, {0, 0.015f}, 0},
      {"turning", {.speed = 0, .turn = 20}, 10, {0, 0}, 10},
      {"pausing", {.speed = 2, .pauseTime = 0.08f, .resumeTime = 0.28f}, 10, {0, 0.6f}, 0},
      {"homing", {.speed = 0, .course = ECourse::Homing, .target = target, .homingSpeed = 90}, 10, {0, 0}, 315},
      {"homed", {.speed = 0, .course = ECourse::Homing, .target = target, .homingSpeed = 900}, 10, {0, 0}, 270},
      {"waving",
       {.speed = 0, .angle = 30, .course = ECourse::Waving, .waveSpeed = 50 * PI, .waveRange = 40},
       2,
       {0, 0},
       50},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    TestBullet& bullet = Make();
    bullet.Launch(c.flight);
    // One frame less, because Launch has already made the first step.
    world.Frames(c.frames - 1, FRAME);
    EXPECT_NEAR(bullet.transform.Position().x, c.place.x, 1e-3f);
    EXPECT_NEAR(bullet.transform.Position().y, c.place.y, 1e-3f);
    EXPECT_NEAR(AngleBetween(bullet.transform.Angle(), c.angle), 0, 1e-2f);
  }
}

TEST_F(BulletTest, OneThatWasLaunchedMovesOnceInThatFrame) {
  TestBullet& bullet = Make();
  world.Frame(FRAME);
  bullet.Launch({.speed = 2});
  EXPECT_NEAR(bullet.transform.Position().y, 0.1f, 1e-4f) << "at once";
  bullet.bulletSpeed = 4;
  bullet.transform.SetAngle(90);  // whoever turns it makes it fly there
  world.Frame(FRAME);
  // The new speed and angle both count: 4 * 0.05 is 0.2, and 90 degrees points to -x. The height
  // of 0.1 is kept.
  EXPECT_NEAR(bullet.transform.Position().x, -0.2f, 1e-4f);
  bullet.object.SetActive(false);
  EXPECT_FALSE(bullet.IsShooting());
  EXPECT_EQ(bullet.bulletSpeed, 0);
  // Being active again doesn't resume the flight: the entry went when the object was deactivated.
  bullet.object.SetActive(true);
  world.Frame(FRAME);
  EXPECT_NEAR(bullet.transform.Position().x, -0.2f, 1e-4f);
}

TEST_F(BulletTest, TheDistanceLimitHoldsHoweverItMoves) {
  world.Frame(FRAME);
  Ref<TestBullet> bullets[] = {Make(), Make(), Make()};
  for (auto& bullet : bullets) bullet->Launch({.speed = 2});
  bullets[0]->LimitDistance({}, 0.35f);
  bullets[1]->LimitDistance({}, 0);  // none
  bullets[2]->LimitDistance({}, 5);
  // The launch and two frames make 0.3, still within 0.35. The third frame reaches 0.4.
  world.Frames(2, FRAME);
  EXPECT_TRUE(bullets[0]);
  // Moved by hand rather than by its flight, this one must be noticed too.
  bullets[2]->transform.Move({6, 0});
  world.Frame(FRAME);
  EXPECT_FALSE(bullets[0]);
  EXPECT_TRUE(bullets[1]);
  EXPECT_FALSE(bullets[2]);
}

TEST(Fans, SpreadOverTheirAngles) {
  const float alternating[] = {10, 15, 5, 20, 0}, sorted[] = {20, 15, 10, 5, 0};
  for (int i = 0; i < 5; ++i) {
    EXPECT_EQ(FanAngle(i, 10, 5), alternating[i]);
    EXPECT_EQ(SortedFanAngle(i, 5, 10, 5), sorted[i]);
  }
  EXPECT_NEAR(AngleTo({0, 0}, {-1, 0}), 90, 1e-4f);
  EXPECT_NEAR(AngleTo({0, 0}, {1, 0}), 270, 1e-4f);
}

}  // namespace
}  // namespace engine
