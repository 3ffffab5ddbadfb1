/*
 * Puts both watchdogs through silences of several lengths while game time stands still.
 */
#include "game/online/ping_pong.h"

#include <gtest/gtest.h>

#include "engine/device/test_device.h"
#include "engine/time/clock.h"

namespace ZD {
namespace {

TEST(PingPong, ARoomIsGivenUpAfterItsSilenceEvenInAPause) {
  engine::World world;
  engine::TestDevice& device = engine::TestDevice::Install();
  engine::SetTimeScale(0);
  int left = 0, timeOuts = 0;
  bool isOpen = true;
  PingPongHandle match(1, 5);
  PingPongWB boss(1, 5);
  match.SetUp([&] { ++left; });
  boss.SetUp([&] { return isOpen; });
  boss.OnTimeOut = [&] { ++timeOuts; };
  auto afterSilence = [&](int seconds) {
    // Each case starts with a pong, so its seconds count from zero whatever ran before.
    match.OnPong();
    boss.OnPong();
    left = timeOuts = 0;
    // Frames are a little longer than the one-second interval, so that each brings a tick.
    world.Frames(seconds, 1.001);
    return std::pair(left, timeOuts);
  };

  EXPECT_EQ(afterSilence(4), std::pair(0, 0));
  EXPECT_EQ(afterSilence(5), std::pair(1, 1));
  EXPECT_EQ(afterSilence(20), std::pair(1, 1));
  isOpen = false;
  EXPECT_EQ(afterSilence(20), std::pair(1, 0));
  device.online = false;
  // Without a network the third tick is enough for the match; the boss room is still closed.
  EXPECT_EQ(afterSilence(3), std::pair(1, 0));
  match.Dispose();
  EXPECT_EQ(afterSilence(20), std::pair(0, 0));
}

}  // namespace
}  // namespace ZD
