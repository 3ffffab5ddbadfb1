/*
 * Holds what game code does to a tween and the list that keeps all of them running. A Tween is
 * only a handle: its methods set fields of the TweenRun or pass the order on, and do nothing when
 * there is none. Tweens owns the runs from StartTween on, updates them in the order of their start
 * and deletes those that are over.
 */
#include "engine/time/tween.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "engine/time/tweens.h"

namespace engine {

// --- A running one

namespace {
// NaN fails the comparison, so it becomes 0 like infinity and negative numbers. A rate of 0 stands
// still.
double Positive(double number) { return number > 0 && std::isfinite(number) ? number : 0; }
}  // namespace

Tween& Tween::Ease(const Curve& curve) {
  if (run) run->ease = curve;
  return *this;
}
Tween& Tween::Delay(double seconds) {
  if (run) run->delay = Positive(seconds);
  return *this;
}
Tween& Tween::Loop(int times, ELoop kind) {
  if (run) run->loops = times, run->loop = kind;
  return *this;
}
Tween& Tween::InRealTime() {
  if (run) run->inRealTime = true;
  return *this;
}
Tween& Tween::Facing(float lookAhead) {
  if (run) run->Face(lookAhead);
  return *this;
}
Tween& Tween::OnStart(Callback<> callback) {
  if (run) run->onStart = std::move(callback);
  return *this;
}
Tween& Tween::OnStep(Callback<> callback) {
  if (run) run->onStep = std::move(callback);
  return *this;
}
Tween& Tween::OnWaypoint(Callback<int> callback) {
  if (run) run->onWaypoint = std::move(callback);
  return *this;
}
Tween& Tween::OnComplete(Callback<> callback) {
  if (run) run->onComplete = std::move(callback);
  return *this;
}

bool Tween::IsDone() const { return !run || run->IsOver(); }
void Tween::Kill() {
  if (run) run->End();
}
void Tween::Complete() {
  // A run that has not begun would read its start in Complete, so one whose target is gone must be
  // kept out.
  if (!IsDone()) run->Complete();
}
void Tween::Pause() {
  if (run) run->paused = true;
}
void Tween::Resume() {
  if (run) run->paused = false;
}
bool Tween::IsPaused() const { return run && run->paused; }
void Tween::SetRate(double rate) {
  if (run) run->rate = Positive(rate);
}

// --- All

Tweens::Tweens(World& world) {
  world.At(EPhase::Tweens, [this] { Update(); });
}

Tweens::~Tweens() {
  for (TweenRun* run : runs) delete run;
}

void Tweens::Add(TweenRun* run) {
  runs.push_back(run);
  targets.push_back(run->Target());
}

// Callbacks start and end others: new ones wait for the next frame, ended ones leave when all have been visited.
void Tweens::Update() {
  const Clock& clock = Clock::Current();
  bool haveEnded = false;
  // Add may reallocate runs during the loop, so it goes by index and not by iterator.
  for (size_t i = 0, count = runs.size(); i < count; ++i) {
    TweenRun& run = *runs[i];
    // A run that ends in its own update is found here in the next frame.
    if (run.IsOver()) {
      haveEnded = true;
      continue;
    }
    try {
      run.Update(run.inRealTime ? clock.RealDelta() : clock.GameDelta());
    } catch (...) {
      LogException("a tween's setter");
      // Only the failed one ends, without its onComplete; the others go on.
      run.End();
    }
  }
  if (haveEnded) RemoveEnded();
}

// Closes the gaps in one pass and keeps the order, on which it depends who writes last. targets
// must stay in step with runs, index by index.
void Tweens::RemoveEnded() {
  size_t kept = 0;
  for (size_t i = 0; i < runs.size(); ++i) {
    if (runs[i]->IsOver()) {
      delete runs[i];
    } else {
      runs[kept] = runs[i];
      targets[kept++] = targets[i];
    }
  }
  runs.resize(kept);
  targets.resize(kept);
}

Tween detail::StartTween(TweenRun* run) {
  World::Current().Part<Tweens>().Add(run);
  return Tween(*run);
}

void KillTweens(const Referable& target) {
  World::Current().Part<Tweens>().ForEachOf(target, [](TweenRun& run) { run.End(); });
}
void PauseTweens(const Referable& target) {
  World::Current().Part<Tweens>().ForEachOf(target, [](TweenRun& run) { run.paused = true; });
}
void ResumeTweens(const Referable& target) {
  World::Current().Part<Tweens>().ForEachOf(target, [](TweenRun& run) { run.paused = false; });
}
bool HasTweens(const Referable& target) {
  bool found = false;
  // Ended runs stay in the list until the next clearing, so they must not count.
  World::Current().Part<Tweens>().ForEachOf(target, [&](TweenRun& run) { found |= !run.IsOver(); });
  return found;
}

}  // namespace engine
