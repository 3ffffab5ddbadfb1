/*
 * Keeps started routines in one list per moment of the frame and resumes those whose wait is over.
 * A run goes on until its next co_await, where Wait::Begin notes in it what it waits for. The
 * scheduler then files it in the matching list, or deletes it if it has ended. Ending only marks
 * and unlinks a run; the list that holds it deletes it later, so a run may be stopped from
 * anywhere, even by itself.
 */
#include "engine/time/routine_scheduler.h"

#include <cmath>

#include "engine/core/by_enum.h"
#include "engine/core/world.h"

namespace engine {

using detail::EWait;

namespace {
// Sixty frames of 1/60 s are a second, whatever the rounding.
constexpr double ROUNDING = 1e-5;

int Turn(ERoutinePhase phase) {
  const Clock& clock = Clock::Current();
  return phase == ERoutinePhase::Step ? clock.StepCount() : clock.FrameCount();
}
}  // namespace

RoutineRun::RoutineRun(Routine started, ERoutinePhase phase, RoutineRun*& chain)
    : routine(std::move(started)), waiting(routine.frame), phase(phase), chain(chain), next(chain) {
  routine.frame.promise().run = this;
  if (next) next->previous = this;
  chain = this;
}

RoutineRun::~RoutineRun() { End(); }

// May be called repeatedly: the first call unlinks the run, and a later one can still free the
// routine. A coroutine must not be destroyed while it executes, so during a step the freeing is
// left to the End that GoOn calls afterwards.
void RoutineRun::End() {
  if (!ended) {
    ended = true;
    EndReferences();
    if (next) next->previous = previous;
    (previous ? previous->next : chain) = next;
  }
  if (!running) const Routine freed(std::move(routine));
}

std::string RoutineRun::Name(const char* function) const {
  if (!owner) return function;
  return owner->object.Path() + ":" + std::string(owner->Type().name) + "." + function;
}

void RoutineRun::GoOn() {
  running = true;
  waiting.resume();
  running = false;
  if (ended || routine.frame.done()) End();
}

bool RoutineRun::IsDue(const Clock& clock) {
  // No turn check is needed here: a wait begun while this list is worked through lies behind the
  // counted entries and stays for the next frame.
  if (kind == EWait::EndOfFrame) return true;
  if (turn == Turn(phase)) return false;
  if (kind == EWait::Condition) return IsMet();
  return until <= (kind == EWait::RealSeconds ? clock.RealTime() : clock.GameTime()) + ROUNDING;
}

// The condition belongs to the routine, and may stop it.
bool RoutineRun::IsMet() {
  // Marked as running so that a condition which stops its own routine does not free the frame it
  // lives in.
  running = true;
  bool met = false;
  try {
    met = test(condition);
  } catch (...) {
    LogException("the condition of a routine");
    End();
  }
  running = false;
  return met && !ended;
}

RoutineScheduler::RoutineScheduler(World& world) {
  world.At(EPhase::Step, [this] { GoOn(Steps); });
  world.At(EPhase::Routines, [this] { GoOn(Frames); });
  world.At(EPhase::LateRoutines, [this] { GoOn(LateFrames); });
  world.At(EPhase::EndOfFrame, [this] { GoOn(EndsOfFrame); });
}

RoutineScheduler::~RoutineScheduler() {
  // Indexing with a fresh size stays valid even if destroying a routine's values adds to the list.
  for (auto& list : waiting)
    for (size_t i = 0; i < list.size(); ++i) delete std::exchange(list[i], nullptr);
}

RoutineHandle RoutineScheduler::Start(Routine routine, Component& owner, RoutineRun*& chain) {
  auto* run = new RoutineRun(std::move(routine), ERoutinePhase::Frame, chain);
  run->owner = &owner;
  return Begin(run);
}

RoutineHandle RoutineScheduler::StartApart(Routine routine, ERoutinePhase phase, const Referable* tiedTo) {
  auto* run = new RoutineRun(std::move(routine), phase, apart);
  run->isTied = tiedTo != nullptr;
  run->tiedTo = tiedTo;
  return Begin(run);
}

void RoutineScheduler::StopTiedTo(const Referable& object) {
  for (RoutineRun* run = apart; run;) {
    const bool found = run->isTied && run->tiedTo == &object;
    if (found) run->End();
    // The stored next may be gone by then, so the search begins again at the head.
    run = found ? apart : run->next;  // what ends may have ended others
  }
}

RoutineHandle RoutineScheduler::Begin(RoutineRun* run) {
  // Taken before the first step, because a routine that ends in it is deleted there.
  RoutineHandle handle(*run);
  GoOn(run);
  return handle;
}

void RoutineScheduler::GoOn(RoutineRun* run) {
  run->GoOn();
  if (run->ended) {
    delete run;
    return;
  }
  run->turn = Turn(run->phase);
  static constexpr ByEnum<ERoutinePhase, EMoment> MOMENTS({Frames, Steps, LateFrames, Frames});
  waiting[run->kind == EWait::EndOfFrame ? EndsOfFrame : MOMENTS[run->phase]].push_back(run);
}

// Those that go on join the end of the list again, in their order.
void RoutineScheduler::GoOn(EMoment moment) {
  std::vector<RoutineRun*>& list = waiting[moment];
  const Clock& clock = Clock::Current();
  // Runs that go on are pushed behind this count, so none is visited twice, and indices survive
  // the vector growing.
  const size_t count = list.size();
  size_t kept = 0;
  for (size_t i = 0; i < count; ++i) {
    // The ended flag is looked at again after IsDue, since testing a condition may have stopped
    // the run.
    RoutineRun* run = list[i];
    if (run->IsOver())
      delete run;
    else if (run->IsDue(clock))
      GoOn(run);
    else if (run->ended)
      delete run;
    else
      list[kept++] = run;
  }
  // With 5 counted, 2 kept and 1 added, entries 2 to 4 go and the added one moves up to index 2.
  list.erase(list.begin() + kept, list.begin() + count);
}

void detail::Wait::Begin(std::coroutine_handle<> frame, bool (*test)(void*), void* condition) {
  const Clock& clock = Clock::Current();
  if (run.phase == ERoutinePhase::RealTime && kind == EWait::GameSeconds) kind = EWait::RealSeconds;
  const double now = kind == EWait::RealSeconds ? clock.RealTime() : clock.GameTime();
  run.waiting = frame;
  run.kind = kind;
  // Zero, negative, NaN and infinite times become 0, which is already past; only the turn check
  // then holds the routine until the next frame.
  run.until = std::isfinite(seconds) && seconds > 0 ? now + seconds : 0;
  run.test = test;
  run.condition = condition;
}

}  // namespace engine
