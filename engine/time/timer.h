// Timers, in game or real time. One that is set with the owner of its callback ends with that:
//   After(0.5f, {this, [this] { Explode(); }});
//   Every(RealSeconds(1), {this, [this] { ShowCountdown(); }});
//   EachFrame({this, [this] { FollowTarget(); }});
// A time of 0 or less fires in the next frame, a repeating timer at most once a frame.
#pragma once

#include <vector>

#include "engine/time/callback.h"
#include "engine/time/routine.h"

namespace engine {

using Timer = RoutineHandle;

Timer After(Seconds seconds, Callback<> run);
Timer After(RealSeconds seconds, Callback<> run);
Timer Every(Seconds seconds, Callback<> run);  // the first time after one whole period
Timer Every(RealSeconds seconds, Callback<> run);
// After the frame callbacks, after the late ones, or with each physics step.
Timer EachFrame(Callback<> run, ERoutinePhase phase = ERoutinePhase::Frame);
inline Timer After(double seconds, Callback<> run) { return After(Seconds(seconds), std::move(run)); }
inline Timer Every(double seconds, Callback<> run) { return Every(Seconds(seconds), std::move(run)); }

// Timers that are stopped together. It can be filled again.
class TimerGroup {
 public:
  TimerGroup() = default;
  ~TimerGroup() { Clear(); }
  TimerGroup(const TimerGroup&) = delete;

  void Add(const Timer& timer);
  void Clear();

 private:
  std::vector<Timer> timers;
};

}  // namespace engine
