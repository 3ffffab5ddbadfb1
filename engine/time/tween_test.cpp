/*
 * Starts tweens on one object and checks its place, angle or size after a number of frames. Most
 * frames last 0.02 s and most tweens 0.1 s, so one takes five frames and each is a fifth of the
 * way. Linear easing is used where a value half-way is to be worked out by hand. Callbacks are
 * counted to show that each end is told once, or not at all after a kill.
 */
#include "engine/time/tween.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/time/clock.h"

namespace engine {
namespace {

class TweenTest : public testing::Test {
 protected:
  void ExpectAt(Vec2 place) {
    EXPECT_NEAR(transform.Position().x, place.x, 1e-3);
    EXPECT_NEAR(transform.Position().y, place.y, 1e-3);
  }
  // Gives up after 100 frames, so that a tween without an end can't hang the test.
  int FramesUntilDone(const Tween& tween) {
    int frames = 0;
    while (!tween.IsDone() && frames < 100) world.Frame(0.02), ++frames;
    return frames;
  }
  std::function<void()> Count() {
    return [this] { ++completed; };
  }

  // Must stay the first member: object is created in it, and transform belongs to object.
  World world;
  Object& object = world.Create("Box");
  Transform& transform = object.transform;
  int completed = 0;
};

TEST_F(TweenTest, TakesItsTimeAndEndsExactly) {
  MoveTo(transform, {10, 0}, 0.1).OnComplete(Count());
  ExpectAt({0, 0});
  world.Frames(4, 0.02);
  // Four of five frames are a share of 0.8, and 1 - 0.2 * 0.2 = 0.96 of the way.
  ExpectAt({9.6f, 0});  // out-quad
  EXPECT_EQ(completed, 0);
  world.Frame(0.02);
  // Equal, not just near, because the last step writes the target value itself.
  EXPECT_EQ(transform.Position(), Vec3(10, 0));
  EXPECT_EQ(completed, 1);

  // 10 units at 50 a second take 0.2 s.
  EXPECT_EQ(FramesUntilDone(MoveTo(transform, {0, 0}, AtSpeed(50))), 10);
  int startedAt = 0;
  // There is no way to go, but a pace in seconds keeps its time all the same: five frames of delay
  // and five of running.
  EXPECT_EQ(FramesUntilDone(MoveTo(transform, {0, 0}, 0.1).Delay(0.1).OnStart([&] { startedAt = FrameCount(); })), 10);
  EXPECT_EQ(FrameCount() - startedAt, 5);
}

TEST_F(TweenTest, WithoutWayOrTimeEndsAtItsFirstUpdate) {
  for (Pace pace : {Pace(0), Pace(-1), Pace(NAN), AtSpeed(0), AtSpeed(5)}) {
    // Each of these comes to a duration of 0, the speed of 0 by way of 0 / 0. That ends even a
    // loop without end, which could not count its rounds.
    Tween tween = MoveTo(transform, {0, 0}, pace).Loop(FOREVER).OnComplete(Count());
    EXPECT_FALSE(tween.IsDone());
    world.Frame(0.02);
    EXPECT_TRUE(tween.IsDone());
  }
  EXPECT_EQ(completed, 5);
}

TEST_F(TweenTest, RunsInGameOrRealTimeWhileItsTargetIsOff) {
  SetTimeScale(0);
  object.SetActive(false);
  MoveTo(transform, {10, 0}, 0.1);
  world.Frames(10);
  ExpectAt({0, 0});
  // The first tween is still there but gets no game time, so only this one moves the box.
  MoveTo(transform, {10, 0}, 0.1).InRealTime();
  world.Frames(10);
  ExpectAt({10, 0});
}

TEST_F(TweenTest, Loops) {
  Tween tween = MoveTo(transform, {10, 0}, 0.1).Ease(EEase::Linear).Loop(2, ELoop::BackAndForth);
  world.Frames(7, 0.02);
  // 0.14 s are 1.4 rounds; the second runs back, so it stands at 1 - 0.4 = 0.6 of the way.
  ExpectAt({6, 0});
  EXPECT_EQ(FramesUntilDone(tween), 3);
  ExpectAt({0, 0});
  MoveTo(transform, {10, 0}, 0.1).Ease(EEase::Linear).Loop(3, ELoop::Continue);
  world.Frames(7, 0.02);
  // The second round goes on from 10 and has done 0.4 of another 10.
  ExpectAt({14, 0});
  world.Frames(8, 0.02);
  ExpectAt({30, 0});
  MoveTo(transform, {40, 0}, 0.1).Ease(EEase::Linear).Loop(FOREVER);
  world.Frames(507, 0.02);
  // From 30 to 40 in 101.4 rounds: each restarts at 30, and 0.4 of the last is done.
  ExpectAt({34, 0});
}

TEST_F(TweenTest, KilledNeverCompletesButCompletedDoes) {
  Tween killed = MoveTo(transform, {10, 0}, 1).OnComplete(Count());
  world.Frame(0.02);
  killed.Kill();
  const Vec3 there = transform.Position();
  world.Frames(2);
  EXPECT_EQ(transform.Position(), there);
  EXPECT_EQ(completed, 0);

  Tween tween = MoveTo(transform, {10, 0}, 1).OnComplete(Count());
  // Completing makes a last step, which calls this again from within. The run ignores the second
  // request, so it completes once.
  tween.OnStep([&] { tween.Complete(); });
  world.Frame(0.02);
  ExpectAt({10, 0});
  EXPECT_EQ(completed, 1);
}

TEST_F(TweenTest, ItsEndMayKillAllOfItsTargetAndStartTheNext) {
  MoveXTo(transform, 9, 1).OnComplete(Count());
  MoveYTo(transform, 1, 0.02).OnComplete([&] {
    // This tween has already ended when its onComplete runs. The kill takes the move along x,
    // whose count never comes, and spares the new one, which starts after it.
    KillTweens(object);
    MoveTo(transform, {5, 0}, 0.02).OnComplete(Count());
  });
  world.Frames(60, 0.02);
  ExpectAt({5, 0});
  EXPECT_EQ(completed, 1);
}

TEST_F(TweenTest, IsHeldByItsTarget) {
  struct Lamp : Component {
    Color color;
  };
  Lamp& lamp = object.Add<Lamp>();
  FadeTo(lamp, 0, 0.1).OnComplete(Count());
  MoveTo(transform, {10, 0}, 0.1).OnComplete(Count());
  PauseTweens(object);
  world.Frames(5, 0.02);
  EXPECT_EQ(lamp.color.a, 0) << "a component is a target of its own";
  ExpectAt({0, 0});
  ResumeTweens(object);
  world.Frames(5, 0.02);
  ExpectAt({10, 0});
  // One from the lamp, one from the move that was resumed.
  EXPECT_EQ(completed, 2);

  MoveTo(transform, {0, 0}, 0.1).OnComplete(Count());
  KillTweens(object);
  EXPECT_FALSE(HasTweens(object));
  Tween last = MoveTo(transform, {0, 0}, 0.1).OnComplete(Count());
  object.Destroy();
  // Done at once, without waiting for an update.
  EXPECT_TRUE(last.IsDone());
  world.Frames(5, 0.02);
  EXPECT_EQ(completed, 2);
}

TEST_F(TweenTest, TheNewestWritesLast) {
  MoveTo(transform, {10, 0}, 1);
  MoveTo(transform, {0, 10}, 0.1);
  world.Frames(5, 0.02);
  ExpectAt({0, 10});
  // The first move still runs and writes the whole place in each frame. The two after it each put
  // their own axis right and leave the other's alone.
  MoveXTo(transform, 5, 0.1);
  MoveYTo(transform, 5, 0.1);
  world.Frames(5, 0.02);
  ExpectAt({5, 5});
}

TEST_F(TweenTest, ChainsDontLag) {
  int links = 0;
  std::function<void()> next = [&] {
    // Alone each move would need three frames, 60 in all. The 0.01 s left over goes to the next
    // one, so 20 moves fit into 50 frames.
    if (++links <= 20) MoveTo(transform, {static_cast<float>(links), 0}, 0.05).OnComplete(next);
  };
  next();
  world.Frames(52, 0.02);
  EXPECT_GT(links, 20) << "20 moves of 0.05 s take a second";
}

TEST_F(TweenTest, TurnsAsSaidOrTheShortestWay) {
  transform.SetAngle(350);
  TurnTo(transform, 10, 0.1).Ease(EEase::Linear);
  world.Frame(0.02);
  // The way is 10 - 350 = -340, and a fifth of it is -68.
  EXPECT_NEAR(transform.Angle(), 282, 0.01);
  world.Frames(4, 0.02);
  TurnTo(transform, 350, 0.1, ETurn::Shortest).Ease(EEase::Linear);
  world.Frame(0.02);
  // The shortest way is -20, and a fifth of it is -4.
  EXPECT_NEAR(transform.Angle(), 6, 0.01);
  world.Frames(4, 0.02);
  EXPECT_EQ(FramesUntilDone(TurnBy(transform, -720, AtSpeed(7200))), 5);
  EXPECT_NEAR(transform.Angle(), 350, 0.01);
  ShakeTurn(transform, 20, 0.2);
  world.Frame(0.02);
  // Two swings in ten frames: the first frame gives 20 * 0.9 * sin(72 degrees), about 17.
  EXPECT_GT(std::abs(AngleBetween(350, transform.Angle())), 1);
  world.Frames(9, 0.02);
  EXPECT_NEAR(transform.Angle(), 350, 0.01);
}

TEST_F(TweenTest, PunchesAddUpAndLeaveTheSizeAsItWas) {
  transform.SetLocalScale({2, -2, 1});
  PunchScale(transform, 0.5f, 0.4);
  world.Frames(4, 0.02);
  // A fifth of the time is close to the peak, at 1.5 times the size of 2.
  EXPECT_NEAR(transform.LocalScale().x, 3, 0.05f);
  PunchScale(transform, 0.5f, 0.4);
  world.Frames(4, 0.02);
  // The second punch alone would reach 3; the first still adds about 17 percent.
  EXPECT_GT(transform.LocalScale().x, 3.2f);
  world.Frames(20, 0.02);
  EXPECT_NEAR(transform.LocalScale().x, 2, 1e-4);
  EXPECT_NEAR(transform.LocalScale().y, -2, 1e-4);
}

TEST_F(TweenTest, JumpsOverAParabola) {
  JumpTo(transform, {10, 0}, 2, 0.2).Ease(EEase::Linear);
  world.Frames(5, 0.02);
  // Half of the way is the top of the only hop.
  ExpectAt({5, 2});
  world.Frames(5, 0.02);
  ExpectAt({10, 0});
}

TEST_F(TweenTest, WalksAPathFromWhereItStands) {
  // From the origin the path is 3 + 4 = 7 long, so at 50 a second a round takes seven frames and
  // both take fourteen.
  const std::vector<Vec2> corners{{3, 0}, {3, 4}};
  std::string passed;
  MoveAlong(transform, corners, EPath::Straight, AtSpeed(50))
      .Ease(EEase::Linear)
      .Facing()
      .Loop(2)
      .OnWaypoint([&](int waypoint) { passed += std::to_string(waypoint); });
  world.Frames(2, 0.02);
  ExpectAt({2, 0});
  EXPECT_NEAR(transform.Angle(), 0, 0.01);
  world.Frames(2, 0.02);
  // After 4 units it is 1 past the corner and faces up.
  ExpectAt({3, 1});
  EXPECT_NEAR(transform.Angle(), 90, 0.01);
  EXPECT_EQ(passed, "01");
  world.Frames(10, 0.02);
  EXPECT_EQ(passed, "012012");
  ExpectAt({3, 4});
}

TEST_F(TweenTest, GivesASetterItsOwnKindOfNumber) {
  std::vector<int> shown;
  // The setter's parameter makes this a tween of int, so it gets rounded whole numbers.
  Vary(&object, 0, 10, 0.1, [&](int coins) { shown.push_back(coins); }).Ease(EEase::Linear);
  float volume = 0;
  Vary(
      &object, [&] { return volume; }, 1, 0.1, [&](float v) { volume = v; })
      .Ease(EEase::Linear);
  world.Frames(2, 0.02);
  EXPECT_NEAR(volume, 0.4f, 1e-5);
  world.Frames(5, 0.02);
  EXPECT_EQ(shown, (std::vector{2, 4, 6, 8, 10}));
}

TEST_F(TweenTest, DropsCallbacksWhoseOwnerIsGone) {
  Object& owner = world.Create("Starter");
  MoveTo(transform, {1, 0}, 0.1).OnComplete({&owner, Count()});
  owner.Destroy();
  world.Frames(6, 0.02);
  // The tween belongs to object and goes on; only the callback was the owner's.
  ExpectAt({1, 0});
  EXPECT_EQ(completed, 0);
}

}  // namespace
}  // namespace engine
