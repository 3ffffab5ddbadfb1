/*
 * Turns a waiting time and a callback into a coroutine that the world's RoutineScheduler runs.
 * After, Every and EachFrame differ in the coroutine they hand to Start, which also passes on the
 * owner of the callback. TimerGroup keeps the handles it is given and stops them together.
 */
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
    // Counts from the last due time, so that lateness does not add up: at 0.05 in frames of 0.02
    // it fires at 0.06, then at 0.10.
    due = std::max(due + period.seconds, Now(period));
    co_await Time(due - Now(period));
    run();
  }
}

Routine Steadily(NextFrame next, Callback<> run) {
  for (;;) {
    co_await next;
    run();
  }
}

template <class Time>
Timer Start(Routine (*make)(Time, Callback<>), Time time, Callback<> run, ERoutinePhase phase = ERoutinePhase::Frame) {
  // Read first, since run is moved away in the next statement.
  const Referable* owner = run.Owner();
  return World::Current().Part<RoutineScheduler>().StartApart(make(time, std::move(run)), phase, owner);
}

}  // namespace

Timer After(Seconds seconds, Callback<> run) { return Start(Once<Seconds>, seconds, std::move(run)); }
Timer After(RealSeconds seconds, Callback<> run) { return Start(Once<RealSeconds>, seconds, std::move(run)); }
Timer Every(Seconds seconds, Callback<> run) { return Start(Repeated<Seconds>, seconds, std::move(run)); }
Timer Every(RealSeconds seconds, Callback<> run) { return Start(Repeated<RealSeconds>, seconds, std::move(run)); }
Timer EachFrame(Callback<> run, ERoutinePhase phase) { return Start(Steadily, NextFrame(), std::move(run), phase); }

void TimerGroup::Add(const Timer& timer) {
  std::erase_if(timers, [](const Timer& old) { return old.IsDone(); });
  timers.push_back(timer);
}

void TimerGroup::Clear() {
  // The list is empty before the first Stop, so an Add made meanwhile goes into a fresh one.
  for (Timer& timer : std::exchange(timers, {})) timer.Stop();
}

}  // namespace engine
