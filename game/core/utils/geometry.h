// Lines, circles and polygons in the plane of the battle.
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "engine/core/math.h"

namespace engine {
class Camera;
class Transform;
}  // namespace engine

namespace ZD {

namespace Utils {

struct Tangents {
  engine::Vec2 a, b;  // where they touch
};
// Of the lines from a point to a circle; none from inside it.
std::optional<Tangents> CircleTangents(engine::Vec2 center, float radius, engine::Vec2 point);
// Of the lines from a point to the parabola y = k x² around its centre.
std::optional<Tangents> ParabolaTangents(engine::Vec2 center, float k, engine::Vec2 point);

// What lies under a point of the screen, at that depth.
engine::Vec3 GetWorldPositionOnPlane(const engine::Camera& camera, engine::Vec2 screenPosition, float z);

// At most `count` of the targets, the nearest first; depth doesn't count, and `current` is none of them.
std::vector<engine::Transform*> GetListTranformNearest(const engine::Transform& current,
                                                       std::span<engine::Transform* const> targets, int count);

// Anywhere in the box.
engine::Vec2 RandomPlace(const engine::Box& box);

}  // namespace Utils

namespace Poly {

// Lower and left edges belong to the polygon or the box, upper and right ones don't.
bool ContainsPoint(std::span<const engine::Vec2> polyPoints, engine::Vec2 p);
bool ContainsPoint(const engine::Box& box, engine::Vec2 p);

}  // namespace Poly

namespace Helper {

// At right angles to the line, of any length.
engine::Vec2 GetPerpendicular2D(engine::Vec2 line);

}  // namespace Helper

namespace GeometryUtils::Line {

// Where two endless lines cross, each given by two of its points; none when they are parallel.
std::optional<engine::Vec2> GetIntersectionPoint(engine::Vec2 a1, engine::Vec2 a2, engine::Vec2 b1, engine::Vec2 b2);

}  // namespace GeometryUtils::Line

}  // namespace ZD
