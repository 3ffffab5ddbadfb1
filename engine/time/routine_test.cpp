/*
 * Drives routines through a world, frame by frame, and reads what they did from a string. Teller
 * offers small routines that add to its text at each step, so the text shows both the order and
 * the frame in which they went on. Later tests cover stopping, exceptions, routines apart from
 * components, and a longer sequence mixed with tweens.
 */
#include "engine/time/routine.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"

namespace engine {
namespace {

// Writes down what its routines do.
class Teller : public Component {
 public:
  std::string told;

  // Waits after the last letter too, so the routine ends one pause later than its text.
  Routine Tell(std::string words, double pause) {
    for (char word : words) {
      told += word;
      co_await Seconds(pause);
    }
  }
  Routine Call() {
    told += '(';
    co_await Tell("ab", 0);
    told += ')';
  }
  Routine Fail() {
    co_await NextFrame();
    throw std::runtime_error("on purpose");
  }
  Routine CallFailing() {
    co_await Fail();
    told += "went on";
  }
  Routine SwitchOff() {
    object.SetActive(false);
    told += "the step finishes";
    co_await NextFrame();
    told += ", the next never comes";
  }
  Routine BeginAnew() {
    StopRoutines();
    Run(Tell("new", 0));
    told += '+';
    co_await NextFrame();
    told += "never";
  }
  template <class Wait>
  Routine TellAfter(Wait wait) {
    co_await wait;
    told += '!';
  }
};

class RoutineTest : public testing::Test {
 protected:
  template <class Wait>
  int FramesUntilTold(Wait wait) {
    // A result of 0 means that the wait was over within Run itself, and 100 that it did not end
    // before the loop gave up.
    teller.told.clear();
    teller.Run(teller.TellAfter(wait));
    int frames = 0;
    while (teller.told.empty() && frames < 100) world.Frame(0.02), ++frames;
    return frames;
  }
  World world;
  Object& object = world.Create("Teller");
  Teller& teller = object.Add<Teller>();
};

TEST_F(RoutineTest, RunsToItsFirstWaitInTheStartingCall) {
  teller.Run(teller.Tell("abc", 0.1));
  EXPECT_EQ(teller.told, "a");
  // Six frames are 0.12 s: past the first pause of 0.1 s, but short of the second at about 0.2 s.
  world.Frames(6, 0.02);
  EXPECT_EQ(teller.told, "ab");
}

TEST_F(RoutineTest, WaitsAsLongAsItSays) {
  EXPECT_EQ(FramesUntilTold(Seconds(0.1)), 5);
  EXPECT_EQ(FramesUntilTold(RealSeconds(0.1)), 5);
  EXPECT_EQ(FramesUntilTold(NextFrame()), 1);
  for (double none : {0.0, -1.0, double(NAN)}) EXPECT_EQ(FramesUntilTold(Seconds(none)), 1);
  EXPECT_EQ(FramesUntilTold(Until([] { return true; })), 0);
  EXPECT_EQ(FramesUntilTold(Until([frame = FrameCount() + 3] { return FrameCount() >= frame; })), 3);
  EXPECT_EQ(FramesUntilTold(MoveTo(object.transform, {1, 1}, 0.1)), 5);
  // Without letters the inner routine never waits, so its handle is done before it is awaited.
  EXPECT_EQ(FramesUntilTold(teller.Run(teller.Tell("", 0))), 0);
  world.DefineTemplate("Buggy", "{}");
  EXPECT_EQ(FramesUntilTold(world.LoadTemplate("Buggy")), 1);

  // Game time stands still from here on. Waiting for the next frame still works, because it
  // depends on the frame count and not on time passing.
  SetTimeScale(0);
  EXPECT_EQ(FramesUntilTold(Seconds(0.1)), 100);
  EXPECT_EQ(FramesUntilTold(RealSeconds(0.1)), 5);
  EXPECT_EQ(FramesUntilTold(NextFrame()), 1);
}

TEST_F(RoutineTest, AWaitNeverEndsInTheFrameItBeganIn) {
  struct Starter : Teller {
    void OnFrame() override {
      if (told.empty()) Run(Tell("ab", 0));
    }
  };
  Starter& starter = object.Add<Starter>();
  // The wait begins inside this frame, so the b must not follow before the next one.
  world.Frame(0.02);
  EXPECT_EQ(starter.told, "a");
}

TEST_F(RoutineTest, GoesOnWhenTheCalledOneHasEnded) {
  teller.Run(teller.Call());
  EXPECT_EQ(teller.told, "(a");
  // The first frame adds the b. The second ends the inner routine, and its caller closes the
  // bracket in the same moment.
  world.Frames(2);
  EXPECT_EQ(teller.told, "(ab)");
}

TEST_F(RoutineTest, EndsWithItsObjectButNotWithTheSwitchOfItsComponent) {
  RoutineHandle told = teller.Run(teller.Tell("abcd", 0));
  // Switching off the component leaves its routines going; only the inactive object below ends
  // them.
  teller.SetEnabled(false);
  world.Frame(0.02);
  EXPECT_EQ(teller.told, "ab");
  object.SetActive(false);
  EXPECT_TRUE(told.IsDone());
  EXPECT_TRUE(teller.Run(teller.Tell("never", 0)).IsDone());
  object.SetActive(true);
  world.Frames(3);
  EXPECT_EQ(teller.told, "ab");
}

TEST_F(RoutineTest, MayStopItself) {
  // The routine is stopped by its own call to SetActive, yet runs on to its next wait before it is
  // freed.
  teller.Run(teller.SwitchOff());
  world.Frames(2);
  EXPECT_EQ(teller.told, "the step finishes");
  object.SetActive(true);
  teller.told.clear();
  // StopRoutines ends the calling routine too, but its step goes on: the new one writes n at once,
  // then comes the plus. The next two frames add e and w, and "never" is not reached.
  teller.Run(teller.BeginAnew());
  world.Frames(3);
  EXPECT_EQ(teller.told, "n+ew") << "what it starts after stopping all goes on";
}

TEST_F(RoutineTest, AnExceptionEndsOnlyTheOneThatRaisedIt) {
  std::string log;
  LogListener listener([&](ELog, std::string_view line) { log += line; });
  teller.Run(teller.CallFailing());
  // The first frame raises the exception. Once it is logged, the failed routine ends like any
  // other and hands back to its caller.
  world.Frames(2);
  EXPECT_EQ(log, "Teller:Teller.Fail: on purpose");
  EXPECT_EQ(teller.told, "went on");
}

TEST_F(RoutineTest, ApartFromObjectsItHasAPhaseAndMayBeTied) {
  Object& other = world.Create("Other");
  std::string order;
  // Takes the string as a parameter instead of capturing it, since the coroutine would reach
  // captures through the lambda object. The reference is fine because the string outlives the
  // routines.
  auto tell = [](std::string& order, std::string word) -> Routine {
    for (;;) {
      co_await NextFrame();
      order += word;
    }
  };
  RoutineHandle late = RunApart(tell(order, "late "), ERoutinePhase::Late);
  RunApart(tell(order, "frame "), ERoutinePhase::Frame, &other);
  RunApart(tell(order, "step "), ERoutinePhase::Step, &other);
  // Two steps are expected in 0.04 s but only one routine turn per frame, and one step in 0.02 s.
  world.Frame(0.04);
  EXPECT_EQ(order, "step step frame late ");
  // Being inactive does not end what is tied to an object; destroying it does.
  other.SetActive(false);
  world.Frame(0.02);
  EXPECT_EQ(order, "step step frame late step frame late ");
  other.Destroy();
  late.Stop();
  world.Frame(0.02);
  EXPECT_EQ(order, "step step frame late step frame late ");

  teller.Run(teller.Tell("ab", 0));
  RunApart(tell(order, "never"), ERoutinePhase::Frame, &object);
  StopRoutines(object);
  world.Frame(0.02);
  EXPECT_EQ(teller.told, "a");
  EXPECT_FALSE(order.ends_with("never"));
}

TEST_F(RoutineTest, RealTimePhaseCountsRealSeconds) {
  SetTimeScale(0);
  // The lambda object is gone after this statement, which does no harm as it captures nothing.
  RoutineHandle waiting = RunApart([]() -> Routine { co_await Seconds(0.1); }(), ERoutinePhase::RealTime);
  world.Frames(4, 0.02);
  EXPECT_FALSE(waiting.IsDone());
  world.Frame(0.02);
  EXPECT_TRUE(waiting.IsDone());
}

// A reward flies in, is counted and shown, and leaves.
class Reward : public Component {
 public:
  int shown = 0, coins = 120;
  bool tapped = false;

  Routine Show() {
    transform.SetLocalScale({0, 0, 1});
    co_await ScaleTo(transform, 1, 0.3).Ease(EEase::OutBack);
    co_await Seconds(0.2);
    co_await JumpTo(transform, {0, 3}, 1, 0.4);
    // Not awaited, so the counting below begins while the scale still moves.
    PunchScale(transform, 0.2f, 0.3);
    co_await Vary(this, 0, coins, 0.5, [this](int count) { shown = count; });
    co_await Until([this] { return tapped; });
    co_await TurnBy(transform, 360, 0.3);
    co_await MoveTo(transform, {5, 3}, AtSpeed(10));
    object.Destroy();
  }
};

TEST_F(RoutineTest, ASequenceReadsAsItsSteps) {
  Ref<Reward> reward = object.Add<Reward>();
  reward->Run(reward->Show());
  // The awaited parts take 0.3 + 0.2 + 0.4 + 0.5 = 1.4 s, and 75 frames are 1.5 s, so the routine
  // now waits for the tap.
  world.Frames(75, 0.02);
  EXPECT_EQ(reward->shown, 120);
  EXPECT_EQ(reward->transform.Position(), Vec3(0, 3));
  reward->tapped = true;
  // The turn takes 0.3 s and the 5 units at speed 10 another 0.5 s; 45 frames are 0.9 s.
  world.Frames(45, 0.02);
  EXPECT_FALSE(reward);
}

TEST_F(RoutineTest, EndOfFrameComesAfterEverythingElse) {
  RunApart(teller.TellAfter(EndOfFrame()));
  // Added after the routine has begun to wait, yet it must write first, as its phase comes before
  // the end of the frame.
  world.At(EPhase::LateRoutines, [&] { teller.told += "late"; });
  world.Frame(0.02);
  EXPECT_EQ(teller.told, "late!");
}

}  // namespace
}  // namespace engine
