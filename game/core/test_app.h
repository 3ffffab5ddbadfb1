// The whole application as players start it, without a window, and a player's hand and eyes: for tests.
#pragma once

#include <gtest/gtest.h>

#include "engine/core/test_complaints.h"
#include "engine/core/world.h"
#include "engine/store/store.h"
#include "engine/ui/driver.h"
#include "game/core/start.h"

namespace ZD {

struct TestApp {
  engine::Complaints complaints;
  engine::World world;
  engine::Store& store = engine::Store::Current();
  engine::Driver player;

  TestApp() { store.Set("POLICY_SHOW_CHECK", true); }
  bool Reach(const std::string& scene, double seconds) {
    for (int i = 0; i < seconds * 60 && world.SceneName() != scene; ++i) world.Frame(1.0 / 60);
    return world.SceneName() == scene;
  }
  void GoHome() {
    StartGame();
    ASSERT_TRUE(Reach("MainUI", 4)) << complaints.text;
    world.Frames(2);
  }
};

}  // namespace ZD
