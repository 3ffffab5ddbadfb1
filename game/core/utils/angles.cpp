/*
 * Brings angles into range and turns directions into angles.
 */
#include "game/core/utils/angles.h"

namespace ZD::Utils {

float Get360Angle(float angle) {
  if (!std::isfinite(angle)) return 0;
  float rest = std::fmod(angle, 360.0f);
  // 720 gives 360 and not 0, while 0 itself stays 0.
  if (rest == 0 && angle > 0) return 360;
  return rest < 0 ? rest + 360 : rest;
}

float Get180Anlge(float angle) {
  if (!std::isfinite(angle)) return 0;
  float rest = std::fmod(angle, 360.0f);
  return rest > 180 ? rest - 360 : rest < -180 ? rest + 360 : rest;
}

float GetFloat2(float number) { return std::trunc(number * 100) / 100; }

// Adding 360 keeps the sum positive before fmod: for (-1, 0), 90 - 180 alone would be -90 instead
// of 270.
float GetAngle(float x, float y) { return GetFloat2(std::fmod(90 + 360 - engine::Degrees(std::atan2(y, x)), 360.0f)); }

// A heading of 180 gives -90, which becomes 270.
float Get2DAngle(const engine::Vec3& direction) { return Get360Angle(90 - GetAngle(direction.x, direction.y)); }

float GetAngleFromTwoPosition(engine::Vec2 start, engine::Vec2 end) {
  engine::Vec2 way = start - end;
  return -Get360Angle(engine::Degrees(std::atan2(way.x, way.y)));
}

}  // namespace ZD::Utils
