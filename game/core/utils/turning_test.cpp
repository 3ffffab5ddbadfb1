/*
 * Runs the turning routines in a small world, frame by frame, and checks where the gun ends up and
 * whether the routine has ended. Both tests reuse one gun, so the angle left by one step is the
 * start of the next.
 */
#include "game/core/utils/turning.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/time/clock.h"

namespace ZD {
namespace {

// The world is declared before the objects, which are references into it. Aim turns the result of
// an attempt into a count of successes or failures that a test can read later.
class TurningTest : public testing::Test {
 protected:
  TurningTest() { world.Frame(0.02); }  // turning takes time
  void Start(engine::Routine routine) { handle = engine::RunApart(std::move(routine)); }
  engine::Routine Aim(float speed, float followTime) {
    const bool pointsThere = co_await Helper::FollowPlayer(target, gun, speed, 0, followTime, 0.5f);
    ++(pointsThere ? done : broken);
  }
  engine::World world;
  engine::Object& gun = world.Create("Gun");
  engine::Object& target = world.Create("Target", nullptr, {3, 0});
  engine::RoutineHandle handle;
  int done = 0, broken = 0;
};

TEST_F(TurningTest, GunsTurnTheirMuzzleToThePlayer) {
  Start(Aim(400, 10));
  world.Frames(200);
  EXPECT_EQ(done, 1);
  EXPECT_EQ(broken, 0);
  EXPECT_NEAR(gun.transform.Angle(), 90, 1) << "the bottom points right";

  target.transform.SetPosition({-3, 0});
  // The goal is now half a turn away, far too much for this speed in 0.2 s.
  Start(Aim(10, 0.2f));
  world.Frames(20);
  EXPECT_EQ(broken, 1) << "its time was over";
  EXPECT_EQ(done, 1);

  Start(Helper::FollowPlayerTime(target, gun, 900, 0.5f, 0));
  // Twenty frames fall short of the half second, and twenty more pass it. This routine goes on
  // after the gun has arrived.
  world.Frames(20);
  EXPECT_FALSE(handle.IsDone());
  world.Frames(20);
  EXPECT_TRUE(handle.IsDone());
  EXPECT_NEAR(gun.transform.Angle(), 270, 1);
}

TEST_F(TurningTest, TheShortWayUntilTheyStandStill) {
  gun.transform.SetAngle(350);
  // The place lies 10 degrees to the left of straight up, so the way from 350 is 20 degrees
  // forward across 360, not 340 back.
  Start(Helper::RotateTo({std::sin(engine::Radians(-10)), std::cos(engine::Radians(-10))}, gun, 90));
  world.Frame(0.02);
  EXPECT_GT(gun.transform.Angle(), 350);
  // Without passing time the step is 0, which must not be taken for having arrived.
  engine::SetTimeScale(0);
  world.Frames(5);
  EXPECT_FALSE(handle.IsDone()) << "a pause only holds it";
  engine::SetTimeScale(1);
  world.Frames(1000);
  EXPECT_TRUE(handle.IsDone());
  EXPECT_NEAR(gun.transform.Angle(), 10, 1);

  target.transform.SetAngle(30);
  // The bottom would point along the parent's top; the offset of 180 makes both angles 30.
  Start(Helper::FollowParent(target, gun, 900, 180));
  world.Frames(200);
  EXPECT_TRUE(handle.IsDone());
  EXPECT_NEAR(gun.transform.Angle(), 30, 1);
}

}  // namespace
}  // namespace ZD
