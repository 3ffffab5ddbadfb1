// The geometry under colliders: convex pieces with a round rim. A circle is one corner with a rim, a capsule
// two. All functions take places relative to the shape's own origin.
#pragma once

#include <array>
#include <span>
#include <string>
#include <vector>

#include "engine/core/math.h"

namespace engine {

struct Convex {
  static constexpr int MOST_CORNERS = 8;

  std::array<Vec2, MOST_CORNERS> corners;  // counter-clockwise
  int count = 0;
  float rim = 0;
  bool upright = false;  // a box along the axes, which is its own bounds

  std::span<const Vec2> Corners() const { return {corners.data(), static_cast<size_t>(count)}; }
  Box Bounds() const;
};

Convex MakeCircle(Vec2 center, float radius);
Convex MakeBox(Vec2 center, Vec2 size);
// Scaled, then turned around the origin. Scales of 0 and mirrors are fine.
Convex Placed(Convex shape, Vec2 scale, float angle);

struct Touched {
  float distance = 0;
  Vec2 center;  // of the cast circle
  Vec2 normal;  // away from the shape
};

class Shape {
 public:
  Shape() = default;
  explicit Shape(const Convex& part) { Add(part); }

  void Clear();
  // Pieces without an area and a rim are left out: they can't be touched.
  void Add(const Convex& part);
  // Another shape, scaled and turned.
  void Place(const Shape& original, Vec2 scale, float angle);

  bool IsEmpty() const { return parts.empty(); }
  std::span<const Convex> Parts() const { return parts; }
  const Box& Bounds() const { return bounds; }

  bool Touches(const Convex& other, Vec2 otherPlace) const;
  bool Touches(const Shape& other, Vec2 otherPlace) const;
  Vec2 ClosestPoint(Vec2 point) const;  // the point itself when it is inside
  // The first touch of a circle on its way; at distance 0 when it begins inside.
  bool Cast(Vec2 origin, float radius, Vec2 direction, float length, Touched& touched) const;

 private:
  std::vector<Convex> parts;
  Box bounds;
};

// Cuts an outline into convex pieces. On a mistake (corners without an area, sides that cross) answers false
// and says which.
bool AddPolygon(std::span<const Vec2> outline, Shape& into, std::string* mistake = nullptr);

}  // namespace engine
