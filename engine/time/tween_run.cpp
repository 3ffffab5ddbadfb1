#include "engine/time/tween_run.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {

namespace {
constexpr double ROUNDING = 1e-5;  // thirty frames of 1/60 s are half a second
}

void TweenRun::Start() {
  begun = true;
  const double length = Begin();
  duration = pace.isSpeed ? length / pace.amount : pace.amount;
  if (!(duration > 0) || !std::isfinite(duration)) duration = 0;
  onStart();
}

void TweenRun::Update(double seconds) {
  if (paused || seconds * rate <= 0) return;  // while time stands still, others may move the target
  elapsed += seconds * rate;
  if (!begun) {
    if (elapsed < delay - ROUNDING) return;
    elapsed = std::max(0.0, elapsed - delay);
    Start();
    if (IsOver() || paused) return;
  }
  if (duration == 0 || (loops >= 0 && elapsed >= duration * std::max(loops, 1) - ROUNDING)) return Finish();
  const double rounds = std::floor(elapsed / duration);
  Show(static_cast<int>(rounds), elapsed / duration - rounds);
}

void TweenRun::Show(int round, double share) {
  const bool swings = loop == ELoop::BackAndForth, isBack = swings && round % 2 == 1;
  const float shown = ease.At(static_cast<float>(isBack ? 1 - share : share));
  Write(shown, loop == ELoop::Continue ? round : 0);
  onStep();
  if (onWaypoint && !IsOver()) ReachWaypoints(swings ? round / 2 : round, WaypointAt(isBack ? 1 : shown));
}

// Each once and in their order, also those that one frame passes together.
void TweenRun::ReachWaypoints(int journey, int waypoint) {
  if (journey != lastJourney) {
    ReachWaypoints(lastJourney, WaypointAt(1));
    lastJourney = journey;
    lastWaypoint = -1;
  }
  while (lastWaypoint < waypoint && !IsOver()) onWaypoint(++lastWaypoint);
}

void TweenRun::Finish() {
  if (std::exchange(finishing, true)) return;  // its own callbacks may ask for the end as well
  const int rounds = std::max(loops, 1);
  Show(rounds - 1, 1);
  if (IsOver()) return;
  End();
  leftOver = std::max(0.0, elapsed - duration * rounds);
  onComplete();
  leftOver = 0;
}

void TweenRun::Complete() {
  if (!begun) Start();
  if (!IsOver()) Finish();
}

void TweenRun::End() {
  if (ended) return;
  ended = true;
  EndReferences();
}

}  // namespace engine
