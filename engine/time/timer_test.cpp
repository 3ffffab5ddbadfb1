/*
 * Drives timers through a World in frames of a chosen length and counts the calls. With frames of
 * 0.02 s the expected numbers are plain division.
 */
#include "engine/time/timer.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/time/clock.h"

namespace engine {
namespace {

class TimerTest : public testing::Test {
 protected:
  // Gives up after 100 frames, so a result of 100 means that it never fired.
  int FramesUntilFired(auto time) {
    int fired = 0, frames = 0;
    Timer timer = After(time, [&] { ++fired; });
    while (!fired && frames < 100) world.Frame(0.02), ++frames;
    timer.Stop();
    return frames;
  }
  World world;
};

TEST_F(TimerTest, FiresOnceInItsOwnTime) {
  EXPECT_EQ(FramesUntilFired(0.1), 5);
  EXPECT_EQ(FramesUntilFired(0), 1);
  SetTimeScale(0);
  EXPECT_EQ(FramesUntilFired(Seconds(0.1)), 100);
  EXPECT_EQ(FramesUntilFired(RealSeconds(0.1)), 5);
}

TEST_F(TimerTest, RepeatsWithoutLagAndOnceAFrameAtMost) {
  int fired = 0;
  Timer timer = Every(RealSeconds(0.05), [&] { ++fired; });
  world.Frames(100, 0.02);
  // 100 frames are 2 s, or 40 periods of 0.05 s.
  EXPECT_EQ(fired, 40);
  world.Frame(3600);
  EXPECT_EQ(fired, 41);
  world.Frames(10, 0.02);
  // 0.2 s hold four more periods; one to spare is let pass.
  EXPECT_LE(fired, 46);
  fired = 0;
  timer.Stop();
  world.Frames(10, 0.02);
  EXPECT_EQ(fired, 0);
}

TEST_F(TimerTest, RunsInEachFrameOrStep) {
  Object& object = world.Create("Compass");
  std::string order;
  EachFrame({&object, [&] { order += 'f'; }});
  EachFrame([&] { order += 'l'; }, ERoutinePhase::Late);
  EachFrame([&] { order += 's'; }, ERoutinePhase::Step);
  world.Frame(0.04);
  object.Destroy();
  world.Frame(0.02);
  // The frame of 0.04 s holds two steps, which come before f and l. The next holds one, and f has
  // ended with its owner.
  EXPECT_EQ(order, "ssflsl");
}

TEST_F(TimerTest, EndsWithItsOwnerOrItsGroup) {
  Object& object = world.Create("Bomb");
  int fired = 0;
  auto fire = [&] { ++fired; };
  After(0.1, {&object, fire});
  object.SetActive(false);
  world.Frames(5, 0.02);
  EXPECT_EQ(fired, 1) << "switching off ends no timer";
  After(0.1, {&object, fire});
  object.Destroy();

  TimerGroup group;
  group.Add(After(0.1, fire));
  group.Clear();
  world.Frames(5, 0.02);
  EXPECT_EQ(fired, 1);
  group.Add(After(0.1, fire));
  world.Frames(5, 0.02);
  EXPECT_EQ(fired, 2) << "a cleared group can be filled again";
}

}  // namespace
}  // namespace engine
