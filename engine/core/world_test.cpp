#include "engine/core/world.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"

namespace engine {
namespace {

std::string said;  // what the components below did, in order

struct Speaker : Component {
  void Say(const char* what) { said += object.Name() + " " + what + ", "; }
  void OnCreated() override { Say("created"); }
  void OnEnabled() override { Say("enabled"); }
  void OnStarted() override { Say("started"); }
  void OnStep() override { Say("step"); }
  void OnFrame() override { Say("frame"); }
  void OnLateFrame() override { Say("late"); }
  void OnDisabled() override { Say("disabled"); }
  void OnDestroyed() override { Say("destroyed"); }
};

class WorldTest : public testing::Test {
 protected:
  void SetUp() override { said.clear(); }
  std::string Said() { return std::exchange(said, {}); }
  World world;
};

TEST_F(WorldTest, CallbacksRunInTheirOrder) {
  Object& a = world.Create("a");
  a.Add<Speaker>();
  EXPECT_EQ(Said(), "a created, a enabled, ");
  world.Frame(0.02);
  EXPECT_EQ(Said(), "a started, a step, a frame, a late, ");
  a.SetActive(false);
  world.Frame(0.02);
  a.SetActive(true);
  EXPECT_EQ(Said(), "a disabled, a enabled, ");
  a.Destroy();
  EXPECT_EQ(Said(), "a disabled, a destroyed, ");
}

}  // namespace
}  // namespace engine
