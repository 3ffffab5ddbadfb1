/*
 * Turns the real length of each frame into game time and steps of 0.02 s: BeginFrame adds to
 * untilFrame, and NextStep takes one step off it per call.
 */
#include "engine/time/clock.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace engine {

namespace {
Clock* current = nullptr;
constexpr double ROUNDING = 1e-9;  // 60 frames of 1/60 s are 50 steps, not 49
}  // namespace

// Clocks nest, so the newest must be destroyed first.
Clock::Clock() : previous(current) { current = this; }
Clock::~Clock() { current = previous; }

Clock& Clock::Current() {
  if (!current) throw std::logic_error("no clock is running");
  return *current;
}

void Clock::BeginFrame(double realSeconds) {
  realDelta = std::max(0.0, realSeconds);
  realTime += realDelta;
  gameDelta = std::min(realDelta, LONGEST_FRAME) * scale;
  gameTime += gameDelta;
  untilFrame += gameDelta;
  ++frames;
}

bool Clock::NextStep() {
  inStep = scale > 0 && untilFrame >= STEP - ROUNDING;
  if (!inStep) return false;
  // ROUNDING lets a step begin a hair early, which would leave less than zero.
  untilFrame = std::max(0.0, untilFrame - STEP);
  ++steps;
  return true;
}

float Clock::StepShare() const { return static_cast<float>(std::min(untilFrame / STEP, 1.0)); }

void Clock::SetScale(double newScale) {
  // Written as a negation so that NaN fails it too.
  if (!(newScale > 0) || !std::isfinite(newScale)) newScale = 0;
  scale = newScale;
  ScaleChanged.Raise();
}

}  // namespace engine
