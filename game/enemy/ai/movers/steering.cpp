/*
 * Flies a missile frame by frame: both speeds grow first, then it turns by no more than the new
 * angular speed allows, and last it moves along the right axis it has just turned.
 */
#include "game/enemy/ai/movers/steering.h"

#include "engine/time/clock.h"

namespace ZD {

void GainingChase::Fields(engine::FieldList& f) {
  f("maxBulletSpeed", maxBulletSpeed)("speedAcceleration", speedAcceleration);
  f("maxAngularSpeed", maxAngularSpeed)("angularAcceleration", angularAcceleration);
}

void GainingChase::Fly(engine::Transform& flyer, const engine::Object* target) {
  const float seconds = engine::DeltaTime();
  // Tested before adding, so the last gain may pass the maximum by up to one frame's worth.
  if (currentBulletSpeed < maxBulletSpeed) currentBulletSpeed += speedAcceleration * seconds;
  if (currentAngularSpeed < maxAngularSpeed) currentAngularSpeed += angularAcceleration * seconds;
  flyer.Turn(CalculatorAngleToRotate(flyer, target));
  flyer.Move(flyer.Right() * (currentBulletSpeed * seconds));
}

float GainingChase::CalculatorAngleToRotate(const engine::Transform& flyer, const engine::Object* target) const {
  const engine::Vec2 way = target ? target->transform.Position() - flyer.Position() : engine::Vec3();
  // Without a target, or right on top of it, there is no direction to turn to, and it flies
  // straight on.
  if (way == engine::Vec2()) return 0;
  const float most = currentAngularSpeed * engine::DeltaTime();
  return std::clamp(engine::AngleBetween(flyer.Angle(), engine::AngleOf(way)), -most, most);
}

}  // namespace ZD
