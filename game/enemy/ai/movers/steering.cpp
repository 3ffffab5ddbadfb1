#include "game/enemy/ai/movers/steering.h"

#include "engine/time/clock.h"

namespace ZD {

void GainingChase::Fields(engine::FieldList& f) {
  f("maxBulletSpeed", maxBulletSpeed)("speedAcceleration", speedAcceleration);
  f("maxAngularSpeed", maxAngularSpeed)("angularAcceleration", angularAcceleration);
}

void GainingChase::Fly(engine::Transform& flyer, const engine::Object* target) {
  const float seconds = engine::DeltaTime();
  if (speed < maxBulletSpeed) speed += speedAcceleration * seconds;
  if (turnSpeed < maxAngularSpeed) turnSpeed += angularAcceleration * seconds;
  const engine::Vec2 way = target ? target->transform.Position() - flyer.Position() : engine::Vec3();
  const float off = way == engine::Vec2() ? 0 : engine::AngleBetween(flyer.Angle(), engine::AngleOf(way));
  flyer.Turn(std::clamp(off, -turnSpeed * seconds, turnSpeed * seconds));
  flyer.Move(flyer.Right() * (speed * seconds));
}

}  // namespace ZD
