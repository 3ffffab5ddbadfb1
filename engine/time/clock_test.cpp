/*
 * Drives a clock by hand as the world would, one BeginFrame and then NextStep until it refuses,
 * and reads the times through the free functions, which ask the newest clock living.
 */
#include "engine/time/clock.h"

#include <gtest/gtest.h>

#include <cmath>

namespace engine {
namespace {

int Steps(Clock& clock) {
  int steps = 0;
  while (clock.NextStep()) ++steps;
  return steps;
}

TEST(Clock, CutsGameTimeOfALongFrameButNeverRealTime) {
  Clock clock;
  clock.BeginFrame(3600);
  EXPECT_DOUBLE_EQ(GameTime(), 0.05);
  EXPECT_DOUBLE_EQ(RealTime(), 3600);
  EXPECT_FLOAT_EQ(RealDeltaTime(), 3600);
}

TEST(Clock, StepsFollowGameTime) {
  Clock clock;
  int steps = 0;
  for (int i = 0; i < 60; ++i) {
    clock.BeginFrame(1.0 / 60);
    steps += Steps(clock);
  }
  // One second of game time in steps of 0.02 s.
  EXPECT_EQ(steps, 50);

  SetTimeScale(0);
  clock.BeginFrame(0.05);
  EXPECT_EQ(Steps(clock), 0);
  EXPECT_EQ(DeltaTime(), 0);
  EXPECT_FLOAT_EQ(RealDeltaTime(), 0.05f);

  SetTimeScale(2);
  clock.BeginFrame(0.05);
  // 0.05 s at double speed are 0.1 s, thus 5 steps.
  EXPECT_EQ(Steps(clock), 5);
}

TEST(Clock, TellsOfItsScale) {
  Clock clock;
  struct Listener {
    void Hear() { heard = TimeScale(); }
    float heard = 1;
  } listener;
  clock.ScaleChanged.Add(&listener, &Listener::Hear);
  for (double scale : {0.5, -1.0, double(NAN)}) {
    SetTimeScale(static_cast<float>(scale));
    // NaN compares as not above 0, so it is expected to be heard as 0, like -1.
    EXPECT_EQ(listener.heard, scale > 0 ? scale : 0);
  }
}

TEST(Clock, APauseInAStepHoldsBackTheNext) {
  Clock clock;
  clock.BeginFrame(0.05);
  ASSERT_TRUE(clock.NextStep());
  SetTimeScale(0);
  // 0.03 s are still uncovered, enough for a step, but the pause comes first.
  EXPECT_FALSE(clock.NextStep());
}

TEST(Clock, TimesReadInAStepAreTheSteps) {
  Clock clock;
  clock.BeginFrame(0.05);
  ASSERT_TRUE(clock.NextStep());
  EXPECT_FLOAT_EQ(DeltaTime(), 0.02f);
  EXPECT_NEAR(GameTime(), 0.02, 1e-9);
  ASSERT_TRUE(clock.NextStep());
  EXPECT_NEAR(GameTime(), 0.04, 1e-9);
  EXPECT_FALSE(clock.NextStep());
  EXPECT_FLOAT_EQ(DeltaTime(), 0.05f);
  // Two steps cover 0.04 of 0.05 s; the 0.01 s left are half a step.
  EXPECT_NEAR(clock.StepShare(), 0.5, 1e-6);
}

}  // namespace
}  // namespace engine
