// Everything over time may be stopped at any moment, by others and by itself. Each test run stops a busy object at
// another of its steps in another way; the sanitizers watch.
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/time/timer.h"
#include "engine/time/tween.h"

namespace engine {
namespace {

// The ways to stop. COUNT is no way itself but ends the test's loop over them.
enum class EStop { Deactivate, Destroy, DestroyComponent, StopRoutines, StopHandle, KillTweens, CompleteTween, COUNT };

// Keeps routines, tweens and a timer going at once and passes each of their stages through Step,
// which counts them. At the step numbered stopAt it stops things in the chosen way, from inside
// whichever routine or callback is running then.
class Busy : public Component {
 public:
  int steps = 0, stopAt = 0, stepsAfterStop = 0;
  EStop stop{};
  RoutineHandle attack;
  Tween move;
  TimerGroup timers;

  void Begin() {
    attack = Run(Attack());
    // A second attack runs beside the first, without a handle. It shares `move`, and StopHandle
    // doesn't reach it.
    Run(Attack());
    timers.Add(Every(0.03, {this, [this] { Step(); }}));
  }

 private:
  Routine Attack() {
    const std::vector<int> kept(100);  // lost memory would be noticed
    for (int i = 0; i < 2; ++i) {
      Step();
      co_await Aim();
      move = MoveTo(transform, {1, 1}, 0.05).Loop(2, ELoop::BackAndForth).OnStep([this] { Step(); });
      // The callback replaces `move` while the tween it held is just completing, so the handle
      // changes under its own caller.
      move.OnComplete([this] { Step(), move = TurnBy(transform, 90, 0.02).OnComplete([this] { Step(); }); });
      co_await move;
      Step();
      co_await EndOfFrame();
      Step();
    }
  }
  Routine Aim() {
    Step();
    co_await Seconds(0.03);
    Step();
    Run(Aim2());
    // The capture copies the count at this moment. The condition takes a step each time it is
    // asked, so the waiting can be stopped from within too.
    co_await Until([this, steps = steps] { return Step(), this->steps > steps + 2; });
  }
  Routine Aim2() {
    Step();
    co_await NextFrame();
    Step();
  }

  void Step() {
    if (steps > stopAt) ++stepsAfterStop;
    // The count passes stopAt only once, so the stop happens once even if steps go on afterwards.
    if (++steps != stopAt) return;
    switch (stop) {
      case EStop::Deactivate:
        return object.SetActive(false);
      case EStop::Destroy:
        return object.Destroy();
      case EStop::DestroyComponent:
        return Destroy();
      case EStop::StopRoutines:
        return engine::StopRoutines(object);
      case EStop::StopHandle:
        return attack.Stop();
      case EStop::KillTweens:
        return KillTweens(object);
      case EStop::CompleteTween:
        return move.Complete();
      case EStop::COUNT:
        return;
    }
  }
};

TEST(Interruption, HarmsNothingAtAnyStep) {
  for (int stop = 0; stop < static_cast<int>(EStop::COUNT); ++stop) {
    int stopAt = 0, steps = 0;
    // Each round builds a new world and stops one step later, until stopAt reaches the steps last
    // counted, or 60.
    do {
      World world;
      Busy& busy = world.Create("Busy").Add<Busy>();
      busy.stop = static_cast<EStop>(stop);
      busy.stopAt = ++stopAt;
      // Turns empty when the component is destroyed, which ends the frames below and guards the
      // reading of its steps.
      Ref<Busy> living = busy;
      busy.Begin();
      for (int frame = 0; frame < 40 && living; ++frame) {
        world.Frame(0.02);
        if (living) steps = living->steps;
      }
      if (busy.stop == EStop::Destroy && stopAt < 40) EXPECT_FALSE(living) << stopAt;
    } while (stopAt < std::min(steps, 60));
  }
}

TEST(Interruption, EndingWhileItEndsEndsOnce) {
  // Static because a local struct can't use the function's ordinary variables.
  static int ends, steps;
  struct Stubborn : Component {
    static Routine GoOn() { ++steps, co_await NextFrame(); }
    void OnDestroyed() override {
      // Destroying again from here must not call OnDestroyed a second time, and the routine
      // started next must not even reach its first line.
      ++ends;
      Destroy();
      Run(GoOn());
    }
  };
  World world;
  Object& object = world.Create("Stubborn");
  // First the component alone is destroyed, later one goes along with its object; each way must
  // add exactly one end.
  object.Add<Stubborn>().Destroy();
  EXPECT_EQ(ends, 1);
  object.Add<Stubborn>();
  object.Destroy();
  world.Frame(0.02);
  EXPECT_EQ(ends, 2);
  EXPECT_EQ(steps, 0);
}

TEST(Interruption, APoolTakesBackAllThatRuns) {
  struct Home : PoolHome {
    void GiveBack(Object& object) override { object.GiveToPool(); }
  } home;
  World world;
  world.DefineTemplate("Bomb", "{}");
  const Object& original = *world.Template("Bomb");
  Object& bomb = world.CopyAsleep(original);
  bomb.TakeFromPool(home, original, {});
  int ended = 0;
  auto end = [&] { ++ended; };
  // A timer, a tween and a routine are each due after 0.1 seconds, and giving the object back must
  // cancel them all.
  After(0.1, {&bomb, end});
  MoveTo(bomb.transform, {9, 9}, 0.1).OnComplete(end);
  // The count is a parameter and not a capture, because the lambda is gone after this statement
  // while its routine would still run.
  RunApart([](int& ended) -> Routine { co_await Seconds(0.1), ++ended; }(ended), ERoutinePhase::Frame, &bomb);
  bomb.GiveToPool();
  // The same object is in use again at once, so leftovers of its former life would find it alive.
  bomb.TakeFromPool(home, original, {1, 2});
  // These 0.2 seconds are twice what the stopped work needed. The position shows that the old move
  // to 9, 9 no longer pulls.
  world.Frames(10, 0.02);
  EXPECT_EQ(ended, 0);
  EXPECT_EQ(bomb.transform.Position(), Vec3(1, 2));
}

}  // namespace
}  // namespace engine
