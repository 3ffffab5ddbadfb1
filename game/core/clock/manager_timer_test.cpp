#include "game/core/clock/manager_timer.h"

#include <gtest/gtest.h>

#include <vector>

namespace ZD {
namespace {

TEST(ManagerTimer, StaysAtZeroForAStepAndTellsOfItsIntervals) {
  ManagerTimer timers;
  int done = 0;
  std::vector<float> told;
  std::vector<double> remains{timers.Get("fuse").Remain()};
  timers.Set(
      "fuse", 3, [&] { ++done; }, [&](float remaining, float) { told.push_back(remaining); }, 1.5f);
  for (int step = 1; step <= 5; ++step) {
    timers.Update(1);
    remains.push_back(timers.Get("fuse").Remain());
    EXPECT_EQ(done, step >= 4);
  }
  EXPECT_EQ(remains, (std::vector<double>{-1, 2, 1, 0, -1, -1}));
  EXPECT_EQ(told, (std::vector<float>{2, 0}));
}

TEST(ManagerTimer, ACallbackMayStopAllAndBeginOthers) {
  ManagerTimer timers;
  timers.Set("older", 0, [] { ADD_FAILURE() << "it was stopped"; });
  timers.Set("newer", 0, [&] {
    timers.Stop();
    timers.Set("newer", 5);
    timers.Set("third", 2);
  });
  timers.Update(1);
  EXPECT_FALSE(timers.Get("older").IsRunning());
  EXPECT_EQ(timers.Get("newer").Remain(), 5);
  EXPECT_EQ(timers.Get("third").Remain(), 2);
}

}  // namespace
}  // namespace ZD
