// A change over time while it runs. Game code starts one with the functions of tween.h and holds a Tween.
#pragma once

#include "engine/time/callback.h"
#include "engine/time/curve.h"

namespace engine {

enum class ELoop {
  Restart,
  BackAndForth,
  Continue  // each round begins where the last one ended
};

// How long a change takes: seconds, or as long as its way needs at a speed.
struct Pace {
  Pace(double seconds) : amount(seconds) {}
  double amount;
  bool isSpeed = false;
};
inline Pace AtSpeed(double unitsPerSecond) {
  Pace pace(unitsPerSecond);
  pace.isSpeed = true;
  return pace;
}

class TweenRun : public Referable, public Pooled {
 public:
  TweenRun(const Referable* target, Pace pace) : target(target), isTied(target), pace(pace) {}
  virtual ~TweenRun() = default;

  // The change itself. Begin reads where it starts and answers how long the way is; Write sets what lies at a share
  // of it, after a number of whole rounds that continue each other.
  virtual double Begin() = 0;
  virtual void Write(float share, int rounds) = 0;
  virtual void Face(float /*lookAhead*/) {}
  virtual int WaypointAt(float /*share*/) const { return 0; }

  void Update(double seconds);
  void Complete();  // jumps to the end and runs what waits for it
  void End();
  bool IsOver() const { return ended || (isTied && !target); }
  const Referable* Target() const { return target.Get(); }
  bool IsOf(const Referable* wanted) const { return isTied && target == wanted; }

  Curve ease = EEase::OutQuad;
  double delay = 0, rate = 1;
  int loops = 1;  // below 0: for ever
  ELoop loop = ELoop::Restart;
  bool inRealTime = false, paused = false;
  Callback<> onStart, onStep, onComplete;
  Callback<int> onWaypoint;

 private:
  void Start();
  void Show(int round, double share);
  void ReachWaypoints(int journey, int waypoint);
  void Finish();

  LifeRef<const Referable> target;
  bool isTied, begun = false, finishing = false, ended = false;
  Pace pace;
  double duration = 0, elapsed = leftOver;
  int lastJourney = 0, lastWaypoint = -1;

  // What a completed one did not need: the next in a chain starts with it, so that chains don't lag.
  static inline double leftOver = 0;
};

}  // namespace engine
