// Directions and angles of the battle, in degrees. A mathematical angle is 0 along +x and grows counter-clockwise; a
// heading is 0 along +y and grows clockwise.
#pragma once

#include "engine/core/math.h"

namespace ZD::Utils {

inline float Sin(float angle) { return std::sin(engine::Radians(angle)); }
inline float Cos(float angle) { return std::cos(engine::Radians(angle)); }
inline float ToRadians(float angle) { return engine::Radians(angle); }

// Into [0, 360]; a whole turn stays one. An angle that is not finite gives 0, here and below.
float Get360Angle(float angle);
inline float NormalizeAngle(float angle) { return Get360Angle(angle); }
// Into [-180, 180].
float Get180Anlge(float angle);
// Cut to hundredths toward zero.
float GetFloat2(float number);

// The heading of a direction, in [0, 360), cut to hundredths.
float GetAngle(float x, float y);
inline float GetAngle(const engine::Vec3& direction) { return GetAngle(direction.x, direction.z); }  // of the joystick
// The mathematical angle of a direction, in [0, 360], with the heading's cut.
float Get2DAngle(const engine::Vec3& direction);
// The heading of the way from end to start, turned negative: in [-360, 0].
float GetAngleFromTwoPosition(engine::Vec2 start, engine::Vec2 end);

inline engine::Vec3 GetDirectionFromAngle(float angle) { return engine::Direction(angle); }
inline engine::Vec3 GetPositionFromAngle(const engine::Vec3& start, float angle, float distance) {
  return start + GetDirectionFromAngle(angle) * distance;
}
inline engine::Vec3 PositionInCircumference(const engine::Vec3& center, float radius, float degrees) {
  return GetPositionFromAngle(center, degrees, radius);
}
// The angle is a heading in radians.
inline engine::Vec3 GetPosInCircle(const engine::Vec3& center, float radius, float angle) {
  return center + engine::Vec3(std::sin(angle), std::cos(angle)) * radius;
}

}  // namespace ZD::Utils
