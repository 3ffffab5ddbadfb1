// What keeps started routines and lets them go on when their wait is over.
#pragma once

#include <array>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "engine/time/routine.h"

namespace engine {

class World;

// A started routine with those it has called. Only the innermost of them waits.
class RoutineRun : public Referable, public Pooled {
 public:
  // `chain` begins the list of those that can be stopped together: a component's, or all that run apart.
  RoutineRun(Routine routine, ERoutinePhase phase, RoutineRun*& chain);
  ~RoutineRun();

  // Frees the routine's own values at once, or after the step that runs right now.
  void End();
  bool IsOver() const { return ended || (isTied && !tiedTo); }
  std::string Name(const char* function) const;  // for the log

 private:
  friend class RoutineScheduler;
  friend class detail::Wait;
  void GoOn();  // to the next wait or the end
  bool IsDue(const Clock& clock);
  bool IsMet();

  Routine routine;
  std::coroutine_handle<> waiting;
  ERoutinePhase phase;
  detail::EWait kind = detail::EWait::GameSeconds;
  double until = 0;
  bool (*test)(void*) = nullptr;
  void* condition = nullptr;
  int turn = 0;  // the frame or step in which the wait began
  bool running = false, ended = false, isTied = false;
  LifeRef<const Referable> tiedTo;
  const Component* owner = nullptr;
  RoutineRun*& chain;
  RoutineRun *next, *previous = nullptr;
};

class RoutineScheduler {
 public:
  RoutineScheduler() = default;
  explicit RoutineScheduler(World& world);
  ~RoutineScheduler();
  RoutineScheduler(const RoutineScheduler&) = delete;

  RoutineHandle Start(Routine routine, Component& owner, RoutineRun*& chain);
  RoutineHandle StartApart(Routine routine, ERoutinePhase phase, const Referable* tiedTo = nullptr);
  void StopTiedTo(const Referable& object);

  enum EMoment { Steps, Frames, LateFrames, EndsOfFrame, COUNT };
  void GoOn(EMoment moment);

 private:
  RoutineHandle Begin(RoutineRun* run);
  void GoOn(RoutineRun* run);
  std::array<std::vector<RoutineRun*>, COUNT> waiting;
  RoutineRun* apart = nullptr;
};

}  // namespace engine
