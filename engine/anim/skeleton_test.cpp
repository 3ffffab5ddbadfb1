/*
 * Tests Skeleton on a small figure written out below, in a world that is stepped by hand in frames
 * of 0.05 seconds. The fixture gives each test a fresh object with the skeleton and a listener,
 * which writes all events into one string, so that their order is tested too.
 */
#include "engine/anim/skeleton.h"

#include <gtest/gtest.h>

#include "engine/anim/bone_follower.h"
#include "engine/core/log.h"
#include "engine/core/world.h"

namespace engine {
namespace {

// The object stands at (10, 0), so hip is at (10, 1), arm at (11, 1) and gun, two units along the
// upright arm, at (11, 3).
constexpr const char* CAPTAIN = R"(
bones
  hip 0 1
    arm 1 0 90
      gun 2 0
slots
  sleeve arm none
skin Winter
  sleeve none
clips
  Idle loop 1
    hip y Linear 0 1 0
  Wave 0.5
    arm turn Linear 0 90
    @0.2 Hello
  Rest 1
    arm turn 0
)";

struct Listener : Component {
  std::string said;
  Ref<Skeleton> skeleton;
  std::string next;  // played inside the event
  void Complete(int track, const std::string& clip) {
    said += std::to_string(track) + clip + " ";
    // The name is taken out before playing, or each later completion would play it again.
    if (!next.empty()) skeleton->Play(std::exchange(next, ""));
  }
  void Call(int, const std::string& name) { said += name + " "; }
};

struct SkeletonTest : testing::Test {
  SkeletonTest() {
    skeleton.Completed.Add(&listener, &Listener::Complete);
    skeleton.Called.Add(&listener, &Listener::Call);
    listener.skeleton = skeleton;
    skeleton.Use(Asset<SkeletonData>(std::make_shared<SkeletonData>(CAPTAIN, "test")));
  }
  // Half a frame is added so that a quotient just below a whole number doesn't lose a frame.
  void Pass(float seconds) { world.Frames(static_cast<int>(seconds / 0.05f + 0.5f), 0.05); }
  void ExpectGunAt(float x, float y) {
    EXPECT_NEAR(skeleton.PlaceOf("gun").position.x, x, 1e-4f);
    EXPECT_NEAR(skeleton.PlaceOf("gun").position.y, y, 1e-4f);
  }

  // Members are made in this order, and each needs those above it.
  World world;
  Object& object = world.Create("Captain", nullptr, {10, 0});
  Listener& listener = object.Add<Listener>();
  Skeleton& skeleton = object.Add<Skeleton>();
};

TEST_F(SkeletonTest, BonesCarryWhatHangsOnThem) {
  ExpectGunAt(11, 3);
  auto& flash = world.Create("Flash", &object).Add<BoneFollower>();
  flash.bone = "gun";
  EXPECT_TRUE(skeleton.Play("Idle", true));
  EXPECT_TRUE(skeleton.Play("Wave", false, 1));
  Pass(0.5f);
  // Halfway through Idle the hip is 1 higher, so arm is at (11, 2). Wave, at its end, adds 90
  // degrees to the arm's own 90, and gun points left to (9, 2).
  ExpectGunAt(9, 2);
  EXPECT_NEAR(flash.transform.Position().x, 9, 1e-4f);
  EXPECT_NEAR(flash.transform.Angle(), 180, 1e-3f);
  skeleton.Stop(1);
  ExpectGunAt(11, 4);
  // The angle replaces the arm's 90 instead of adding to it.
  skeleton.TurnBone("arm", 0);
  ExpectGunAt(13, 2);
}

TEST_F(SkeletonTest, ClipsQueueAndComplete) {
  skeleton.Play("Idle", true);
  Pass(0.2f);
  skeleton.Queue("Wave");  // at the end of the loop's round
  skeleton.Queue("Idle", true);
  EXPECT_EQ(skeleton.Playing(), "Idle");
  // Idle's round ends after 0.8 of this second, which leaves Wave 0.2.
  Pass(1);
  EXPECT_EQ(skeleton.Playing(), "Wave");
  Pass(0.4f);
  EXPECT_EQ(skeleton.Playing(), "Idle");
  EXPECT_EQ(listener.said, "0Idle Hello 0Wave ");
  skeleton.Play("Wave");
  skeleton.Play("Rest");  // the replaced one says nothing
  listener.next = "Wave";
  // Rest ends after 1 second. Wave then has about 0.1, too little to reach its call at 0.2, so no
  // second Hello is expected.
  Pass(1.1f);
  EXPECT_EQ(skeleton.Playing(), "Wave");
  EXPECT_EQ(listener.said, "0Idle Hello 0Wave 0Rest ");
}

TEST_F(SkeletonTest, ActivationsBeginAnewUnlessToldBefore) {
  skeleton.plays = "Idle";
  skeleton.Play("Wave");
  object.SetActive(false);
  EXPECT_EQ(skeleton.Playing(), "");
  object.SetActive(true);
  EXPECT_EQ(skeleton.Playing(), "Idle");
  object.SetActive(false);
  // Asked for while inactive, this wins over the clip in plays.
  skeleton.Play("Rest");
  object.SetActive(true);
  EXPECT_EQ(skeleton.Playing(), "Rest");
}

TEST_F(SkeletonTest, SkinsAndOtherData) {
  skeleton.SetSkin("Winter");
  EXPECT_EQ(skeleton.Skin(), "Winter");
  int complaints = 0;
  LogListener log([&](ELog, std::string_view) { ++complaints; });
  skeleton.SetSkin("Summer");
  EXPECT_EQ(skeleton.Skin(), "default");
  EXPECT_FALSE(skeleton.Play("Fly"));
  EXPECT_FALSE(skeleton.Play("Wave", false, 5));
  EXPECT_EQ(skeleton.PlaceOf("tail").position, Vec2(object.transform.Position()));
  // One each for the skin, the clip, track 5, as tracks end at 4, and the bone.
  EXPECT_EQ(complaints, 4);
  skeleton.Use({});
  skeleton.Play("Wave");
  Pass(0.1f);
  EXPECT_EQ(skeleton.Playing(), "");
  EXPECT_EQ(skeleton.LengthOf("Wave"), 0);
}

}  // namespace
}  // namespace engine
