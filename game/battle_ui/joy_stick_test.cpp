#include "game/battle_ui/joy_stick.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/input/pointer.h"
#include "engine/render/camera.h"
#include "engine/render/screen.h"
#include "engine/ui/driver.h"
#include "game/profile/user_info.h"

namespace ZD {
namespace {

struct JoyStickTest : testing::Test, engine::Referable {
  engine::World world;
  engine::Camera& camera = world.Create("Camera").Add<engine::Camera>();
  JoyStick& stick =
      world.Copy(*world.Template("Battle/Joystick"), &world.Copy(*world.Template("Kit/Canvas"))).Need<JoyStick>();
  std::string heard;
  engine::Vec2 place;  // of the stick, when the thumb came down

  JoyStickTest() {
    Messages::On_JoyTouchStart.Listen(this, &JoyStickTest::OnStart);
    Messages::On_JoyTouching.Listen(this, &JoyStickTest::OnPush);
    Messages::On_JoyTouchEnd.Listen(this, &JoyStickTest::OnEnd);
    world.Frame(0.02);
  }
  ~JoyStickTest() override { EndReferences(); }

  void OnStart() {
    heard += "start ";
    place = stick.object.Child("Stick/Base")->transform.Position();
  }
  void OnPush() { heard += "push "; }
  void OnEnd() { heard += "end "; }

  static engine::Touch At(engine::Vec2 position, int finger = 0) { return {finger, position}; }
  const JoyData& Push(engine::Vec2 by) {
    stick.OnPointerDown(At({1, 1}));
    stick.OnDrag(At(engine::Vec2{1, 1} + by));
    stick.OnPointerUp(At({1, 1}));
    return stick.Data();
  }
};

TEST_F(JoyStickTest, SaysWhereTheThumbPushes) {
  struct {
    engine::Vec2 push, direction;
    float angle, length;
  } cases[] = {
      {{0, 0.5f}, {0, 1.23f}, 0, 50},   {{0.5f, 0}, {1, 0}, 90, 50},
      {{0, -9}, {0, -1.23f}, 180, 110},  // no further than its ring
      {{-9, 0}, {-1, 0}, 270, 110},     {{0, 0}, {0, 0}, 90, 0},
  };
  for (const auto& [push, direction, angle, length] : cases) {
    const JoyData& data = Push(push);
    EXPECT_NEAR(data.direction.x, direction.x, 0.001f);
    EXPECT_NEAR(data.direction.y, direction.y, 0.001f);
    EXPECT_NEAR(data.angle, angle, 0.01f);
    EXPECT_NEAR(data.length, length, 0.1f);
  }
}

TEST_F(JoyStickTest, AppearsUnderTheThumb) {
  camera.transform.SetPosition({3, 40});
  world.Frame(0.02);
  engine::Driver().Hold("Joystick", 0.1f);
  EXPECT_EQ(heard.substr(0, 6), "start ");
  EXPECT_NEAR(place.x, 3, 0.01f);
  EXPECT_NEAR(place.y, 40, 0.01f);
}

TEST_F(JoyStickTest, SteersFromBesideThePictureToo) {
  engine::Screen::Current().SetSize({1920, 1080});
  world.Frame(0.02);
  engine::Pointers::Current().Press(0, {100, 800});
  world.Frame(0.02);
  EXPECT_EQ(heard, "start ");
  engine::Screen::Current().SetSize(engine::DESIGN_SIZE);
}

TEST_F(JoyStickTest, HearsOneFinger) {
  stick.OnPointerDown(At({0, 0}, 1));
  stick.OnPointerDown(At({2, 0}, 2));
  stick.OnDrag(At({2, 1}, 2));
  stick.OnPointerUp(At({2, 1}, 2));
  EXPECT_EQ(heard, "start ");
  stick.SetEnabled(false);
  EXPECT_EQ(heard, "start end ") << "a held thumb lets go when the joystick is switched off";
}

TEST_F(JoyStickTest, IsAsLargeAsThePlayerWants) {
  engine::Object& base = *stick.object.Child("Stick/Base");
  const float before = base.transform.LocalScale().x;
  UserInfo::SaveScaleJoystick(UserInfo::GetScaleJoystick() * 2);
  Messages::EVENT_SETUP_JOYSTICK.Send();
  EXPECT_FLOAT_EQ(base.transform.LocalScale().x, before * 2);
}

}  // namespace
}  // namespace ZD
