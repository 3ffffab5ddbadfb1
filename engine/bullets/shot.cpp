/*
 * Turns a weapon's settings into a Flight and works out the angles of bullet patterns.
 */
#include "engine/bullets/shot.h"

namespace engine {

Flight ShotBase::MakeFlight(float speed, float angle) const {
  Flight flight{.speed = speed, .angle = angle, .acceleration = accelerationSpeed, .turn = accelerationTurn};
  // Otherwise both times stay 0, which means no pause.
  if (pausesAndResumes) {
    flight.pauseTime = pauseTime;
    flight.resumeTime = resumeTime;
  }
  return flight;
}

void ShotBase::Fields(FieldList& f) {
  f("bulletTemplate", bulletTemplate)("bulletCount", bulletCount)("bulletSpeed", bulletSpeed);
  f("accelerationSpeed", accelerationSpeed)("accelerationTurn", accelerationTurn);
  f("pausesAndResumes", pausesAndResumes)("pauseTime", pauseTime)("resumeTime", resumeTime);
}

void ShotBase::OnDisabled() { isShooting = false; }

float FanAngle(int index, float base, float step) {
  // Indices 1 and 2 are one step out, 3 and 4 two steps; odd ones add, even ones subtract.
  int outwards = (index + 1) / 2;
  return base + static_cast<float>(index % 2 ? outwards : -outwards) * step;
}

float SortedFanAngle(int index, int count, float base, float step) {
  // With a count of 5 the offsets run 2, 1, 0, -1, -2 steps.
  return base + static_cast<float>(count / 2 - index) * step;
}

// Taking off 90 moves the zero from +x to +y: towards +x, 0 becomes -90, which wraps to 270.
float AngleTo(Vec2 from, Vec2 to) { return Angle360(AngleOf(to - from) - 90); }

}  // namespace engine
