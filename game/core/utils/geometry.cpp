/*
 * Solves small problems of plane geometry in closed form, mostly on Vec2, so depth plays no part
 * in them. Where no answer exists, tangents and intersections come back as an empty optional.
 * Containment tests use half-open bounds, so a point on the border between two adjoining shapes
 * belongs to one of them.
 */
#include "game/core/utils/geometry.h"

#include <algorithm>

#include "engine/core/transform.h"
#include "engine/render/camera.h"
#include "engine/time/random.h"

namespace ZD {

using engine::Vec2;

std::optional<Utils::Tangents> Utils::CircleTangents(Vec2 center, float radius, Vec2 point) {
  Vec2 way = point - center;
  float distance = way.Length();
  if (radius >= distance) return {};
  Vec2 along = way / distance, across{-along.y, along.x};
  // The chord between both touching points crosses the line to the centre at r²/d. With r = 3 and
  // d = 5 that is 1.8 from the centre, and half the chord is 4 * 3 / 5 = 2.4.
  Vec2 middle = center + along * (radius * radius / distance);
  Vec2 half = across * (std::sqrt(distance * distance - radius * radius) * radius / distance);
  return Tangents{middle + half, middle - half};
}

std::optional<Utils::Tangents> Utils::ParabolaTangents(Vec2 center, float k, Vec2 point) {
  Vec2 way = point - center;
  // A tangent touching at x passes through the point when x² - 2 * way.x * x + way.y / k = 0; this
  // is the discriminant. The negated test below also rejects NaN.
  float square = way.x * way.x - way.y / k;
  if (!(square >= 0)) return {};
  auto at = [&](float x) { return center + Vec2{x, k * x * x}; };
  return Tangents{at(way.x + std::sqrt(square)), at(way.x - std::sqrt(square))};
}

engine::Vec3 Utils::GetWorldPositionOnPlane(const engine::Camera& camera, Vec2 screenPosition, float z) {
  return {camera.ScreenToWorld(screenPosition), z};
}

std::vector<engine::Transform*> Utils::GetListTranformNearest(const engine::Transform& current,
                                                              std::span<engine::Transform* const> targets, int count) {
  std::vector<std::pair<float, engine::Transform*>> byDistance;
  for (engine::Transform* target : targets)
    if (target != &current)
      byDistance.emplace_back(Vec2(target->Position() - current.Position()).SquaredLength(), target);
  // Stable, so targets at equal distance keep their order in the input.
  std::ranges::stable_sort(byDistance, {}, [](const auto& entry) { return entry.first; });
  std::vector<engine::Transform*> nearest;
  for (auto& [distance, target] : byDistance)
    if (static_cast<int>(nearest.size()) < count) nearest.push_back(target);
  return nearest;
}

Vec2 Utils::RandomPlace(const engine::Box& box) {
  return {engine::RandomFloat(box.min.x, box.max.x), engine::RandomFloat(box.min.y, box.max.y)};
}

bool Poly::ContainsPoint(std::span<const Vec2> polyPoints, Vec2 p) {
  bool inside = false;
  for (size_t i = 0; i < polyPoints.size(); ++i) {
    Vec2 a = polyPoints[i], b = polyPoints[i ? i - 1 : polyPoints.size() - 1];
    // Counts the edges crossed by a ray to the right; an odd number means inside. The first
    // condition skips level edges, so b.y - a.y is never 0 in the division.
    if ((p.y >= a.y) != (p.y >= b.y) && p.x < a.x + (p.y - a.y) * (b.x - a.x) / (b.y - a.y)) inside = !inside;
  }
  return inside;
}

bool Poly::ContainsPoint(const engine::Box& box, Vec2 p) {
  return p.x >= box.min.x && p.x < box.max.x && p.y >= box.min.y && p.y < box.max.y;
}

Vec2 Helper::GetPerpendicular2D(Vec2 line) {
  if (line == Vec2{}) return {};
  // (1, 1) gives (-1, 1), whose dot product with it is 0; an upright line would divide by zero and
  // gets (1, 0).
  return line.x != 0 ? Vec2{-line.y / line.x, 1} : Vec2{1, 0};
}

std::optional<Vec2> GeometryUtils::Line::GetIntersectionPoint(Vec2 a1, Vec2 a2, Vec2 b1, Vec2 b2) {
  Vec2 a = a2 - a1, b = b2 - b1;
  float cross = b.Cross(a);
  // Also 0 when the two points of one line coincide.
  if (cross == 0) return {};
  return b1 + b * ((a1 - b1).Cross(a) / cross);
}

}  // namespace ZD
