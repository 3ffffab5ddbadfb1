#include "engine/time/timer.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "engine/time/routine_scheduler.h"

namespace engine {

namespace {

double Now(Seconds) { return GameTime(); }
double Now(RealSeconds) { return RealTime(); }

template <class Time>
Routine Once(Time time, Callback<> run) {
  co_await time;
  run();
}

// What a late frame has missed is made up for by one call, not by all.
template <class Time>
Routine Repeated(Time period, Callback<> run) {
  for (double due = Now(period);;) {
    due = std::max(due + period.seconds, Now(period));
    co_await Time(due - Now(period));
    run();
  }
}

Routine Steadily(Callback<> run) {
  for (;;) {
    co_await NextFrame();
    run();
  }
}

Timer Start(Routine routine, const Referable* owner, ERoutinePhase phase = ERoutinePhase::Frame) {
  return World::Current().Part<RoutineScheduler>().StartApart(std::move(routine), phase, owner);
}

}  // namespace

Timer After(Seconds seconds, Callback<> run) {
  const Referable* owner = run.Owner();
  return Start(Once(seconds, std::move(run)), owner);
}
Timer After(RealSeconds seconds, Callback<> run) {
  const Referable* owner = run.Owner();
  return Start(Once(seconds, std::move(run)), owner);
}
Timer Every(Seconds seconds, Callback<> run) {
  const Referable* owner = run.Owner();
  return Start(Repeated(seconds, std::move(run)), owner);
}
Timer Every(RealSeconds seconds, Callback<> run) {
  const Referable* owner = run.Owner();
  return Start(Repeated(seconds, std::move(run)), owner);
}

Timer EachFrame(Callback<> run, ERoutinePhase phase) {
  const Referable* owner = run.Owner();
  return Start(Steadily(std::move(run)), owner, phase);
}

void TimerGroup::Add(const Timer& timer) {
  std::erase_if(timers, [](const Timer& old) { return old.IsDone(); });
  timers.push_back(timer);
}

void TimerGroup::Clear() {
  for (Timer& timer : std::exchange(timers, {})) timer.Stop();
}

}  // namespace engine
