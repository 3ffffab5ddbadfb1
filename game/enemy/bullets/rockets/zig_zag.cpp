/*
 * Moves a rocket forward along its own up axis while turning it to one side, then the other. Begin
 * has to precede Advance, as it draws the side and the first interval. Speed and turn rate each
 * grow in a Gathering of their own.
 */
#include "game/enemy/bullets/rockets/zig_zag.h"

#include "engine/time/clock.h"
#include "engine/time/random.h"

namespace ZD {

void ZigZag::Fields(engine::FieldList& f) {
  f("rocketTimeAlive", rocketTimeAlive)("rotateStepTime", rotateStepTime);
  f("startSpeed", move.speed)("maxMoveSpeed", move.most);
  f("startSpeedAcceleration", move.acceleration)("deltaSpeedAcceleration", move.growth);
  f("startAngularSpeed", turn.speed)("maxAngularSpeed", turn.most);
  f("startAngularAcceleration", turn.acceleration)("deltaAngularAcceleration", turn.growth);
}

// Acceleration grows before speed does: one second takes the default move from 0.5 to 0.7, and so
// its speed from 1 to 1.7.
float ZigZag::Gathering::Advance(float seconds) {
  if (speed < most) {
    acceleration += seconds * growth;
    speed += seconds * acceleration;
  }
  return seconds * speed;
}

void ZigZag::Begin() {
  side = engine::RandomInt(0, 2) ? 1 : -1;
  ChangeSide();
}

void ZigZag::ChangeSide() {
  // With the default of 2 a side lasts between 1 and 4 seconds.
  untilChange = rotateStepTime * engine::RandomFloat(0.5f, 2);
  side = -side;
}

void ZigZag::Advance(engine::Transform& rocket) {
  const float seconds = engine::DeltaTime();
  untilChange -= seconds;
  if (untilChange < 0) ChangeSide();
  rocket.Turn(turn.Advance(seconds) * side);
  rocket.Move(rocket.Up() * move.Advance(seconds));
}

}  // namespace ZD
