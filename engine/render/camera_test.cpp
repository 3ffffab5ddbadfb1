/*
 * Runs a camera and its follower in a small world, in frames of 0.02 seconds, and checks where the
 * camera stands and how much it sees. Each test gets a new world from the fixture, moves the car
 * or changes the follower's settings, steps, and reads the camera's position. The expected numbers
 * come from a view of 7.2 by 12.8 units, so half of it is 3.6 by 6.4.
 */
#include "engine/render/camera.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/render/camera_follow.h"
#include "engine/render/screen.h"

namespace engine {
namespace {

class CameraTest : public testing::Test {
 protected:
  // The screen outlives the test, so a size set here would otherwise reach the next one.
  ~CameraTest() override { Screen::Current().SetSize(DESIGN_SIZE); }
  void Step(int frames = 1) { world.Frames(frames, 0.02); }
  Vec2 Place() const { return camera.transform.Position(); }

  World world;
  Camera& camera = world.Create("Camera").Add<Camera>();
  CameraFollow& follow = camera.object.Add<CameraFollow>();
  Object& car = world.Create("Car");
};

TEST_F(CameraTest, TheDesignAreaAlwaysFits) {
  struct Case {
    Vec2 screen, seen;  // pixels, world units
  };
  // A taller screen shows more height: 7.2 * 2340 / 1080 = 15.6. The wide one still reports 7.2 by
  // 12.8.
  for (auto [screen, seen] :
       {Case{{720, 1280}, {7.2f, 12.8f}}, Case{{1080, 2340}, {7.2f, 15.6f}}, Case{{1920, 1080}, {7.2f, 12.8f}}}) {
    Screen::Current().SetSize(screen);
    EXPECT_NEAR(camera.View().Size().x, seen.x, 0.001f);
    EXPECT_NEAR(camera.View().Size().y, seen.y, 0.001f);
    EXPECT_NEAR(camera.ScreenToWorld(camera.WorldToScreen({1, 2})).y, 2, 0.001f);
    EXPECT_NEAR(camera.WorldToScreen({0, 0}).x, screen.x / 2, 0.01f);
  }
}

TEST_F(CameraTest, FollowsInsideItsPolygon) {
  follow.target = &car;
  car.transform.SetPosition({3, 20});
  Step();
  EXPECT_EQ(Place(), Vec2(3, 20));
  follow.offset = {0, 2};
  Step();
  EXPECT_EQ(Place(), Vec2(3, 22));
  follow.offset = {};
  follow.confiner = {{-5, 0}, {5, 0}, {5, 100}, {-5, 100}};
  car.transform.SetPosition({4, 1});
  Step();
  // The right edge at 5 less 3.6 gives 1.4; the lower edge at 0 plus 6.4 gives 6.4.
  EXPECT_NEAR(Place().x, 1.4f, 0.001f);
  EXPECT_NEAR(Place().y, 6.4f, 0.001f);
  follow.confinesEdges = false;
  Step();
  EXPECT_EQ(Place(), Vec2(4, 1));
  follow.confiner = {{-5, 0}, {20, 0}, {20, 10}, {5, 10}, {5, 100}, {-5, 100}};  // an L
  car.transform.SetPosition({8, 12});
  Step();
  // The car is in the notch of the L, 2 from the edge below it and 3 from the one beside it; the
  // nearer wins.
  EXPECT_EQ(Place(), Vec2(8, 10));
}

TEST_F(CameraTest, KeepsAPlaceInViewForAWhileThoughItsTargetDrivesOff) {
  follow.target = &car;
  follow.delay = 0.1f;
  follow.confiner = {{-5, 0}, {5, 0}, {5, 100}, {-5, 100}};
  car.transform.SetPosition({0, 20});
  Step(50);
  EXPECT_EQ(follow.KeepInView({-4, 20}, 2, 1), Vec2(-3, 20)) << "the polygon ends there";
  follow.confiner = {{-9, 0}, {5, 0}, {5, 100}, {-9, 100}};
  car.transform.SetPosition({0, 50});
  Step(45);
  // After 0.9 of the 1 second the old polygon still holds: -5 + 3.6 = -1.4. Upward, the place at
  // 20 less its margin of 2 is the view's lower edge, so the middle stops at 18 + 6.4 = 24.4.
  EXPECT_NEAR(Place().x, -1.4f, 0.01f);
  EXPECT_NEAR(Place().y, 24.4f, 0.01f);
  Step(10);
  EXPECT_LT(Place().y, 26) << "it catches up softly";
  Step(100);
  EXPECT_NEAR(Place().y, 50, 0.01f);
}

TEST_F(CameraTest, ShakesThePictureOnlyAndForAWhile) {
  follow.Shake(0.5f, 0.2f);
  float most = 0;
  for (int i = 0; i < 20; ++i) {
    Step();
    most = std::max(most, camera.shake.Length());
    EXPECT_EQ(Place(), Vec2());
  }
  EXPECT_GT(most, 0.05f);
  EXPECT_LT(most, 0.3f);
  Step(20);
  EXPECT_EQ(camera.shake, Vec2());
}

TEST_F(CameraTest, ZoomsInTime) {
  follow.Zoom(10, 1);
  Step(25);
  // Halfway in time is halfway in size, from 6.4 to 10.
  EXPECT_NEAR(camera.Size(), 8.2f, 0.01f);
  Step(30);
  EXPECT_NEAR(camera.Size(), 10, 0.001f);
}

}  // namespace
}  // namespace engine
