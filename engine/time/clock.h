// Game and real time. Game time follows the time scale and is cut at 0.05 s a frame; real time never is, and goes
// on in the background: the first frame after it brings all of it at once.
#pragma once

#include "engine/core/event.h"

namespace engine {

// The world drives it:
//   clock.BeginFrame(realSeconds);
//   while (clock.NextStep()) { ... physics ... }
class Clock {
 public:
  static constexpr double STEP = 0.02;
  static constexpr double LONGEST_FRAME = 0.05;

  Clock();
  ~Clock();
  Clock(const Clock&) = delete;
  static Clock& Current();  // the newest one living

  void BeginFrame(double realSeconds);
  // Begins the frame's next physics step. When none is left, or the game has been paused, the frame's own times
  // are back.
  bool NextStep();

  // Inside a physics step the game's times are the step's.
  double GameDelta() const { return inStep ? STEP : gameDelta; }
  double GameTime() const { return inStep ? gameTime - untilFrame : gameTime; }
  double RealDelta() const { return realDelta; }
  double RealTime() const { return realTime; }
  int FrameCount() const { return frames; }
  int StepCount() const { return steps; }
  // How far the frame lies between the last two steps, 0 to 1: what moves in steps is drawn there.
  float StepShare() const;

  double Scale() const { return scale; }
  void SetScale(double newScale);  // below 0 or not finite counts as 0
  Event<> ScaleChanged;            // after each SetScale

 private:
  Clock* previous;
  double gameDelta = 0, gameTime = 0, realDelta = 0, realTime = 0, scale = 1;
  double untilFrame = 0;  // game time that no step has covered yet
  int frames = 0, steps = 0;
  bool inStep = false;
};

inline float DeltaTime() { return static_cast<float>(Clock::Current().GameDelta()); }
inline float RealDeltaTime() { return static_cast<float>(Clock::Current().RealDelta()); }
inline double GameTime() { return Clock::Current().GameTime(); }
inline double RealTime() { return Clock::Current().RealTime(); }
inline int FrameCount() { return Clock::Current().FrameCount(); }
inline float TimeScale() { return static_cast<float>(Clock::Current().Scale()); }
inline void SetTimeScale(float scale) { Clock::Current().SetScale(scale); }

}  // namespace engine
