/*
 * Does the exact geometry behind touches and queries. A piece is a core of counterclockwise
 * corners widened by a rim, so a circle is one corner with a rim and a box four corners without.
 * Nearly all tests come down to the closest place on a core, compared with the rims. Shapes are
 * lists of such pieces and combine their answers: any piece may touch, the nearest one wins a
 * cast. The second shape's place is given relative to the first, so positions don't enter the
 * shapes.
 */
#include "engine/physics/shape.h"

#include <algorithm>
#include <limits>

namespace engine {

namespace {

constexpr float TINY = 1e-6f;

struct Near {
  Vec2 point;
  float squared;
};

// The place on the core (without its rim) that is closest to a point.
Near OnCore(const Convex& shape, Vec2 point) {
  // Relies on the corner order of MakeBox: corner 0 is the lowest, corner 2 the highest. Placed
  // drops the mark when that no longer holds.
  if (shape.upright) {
    Vec2 min = shape.corners[0], max = shape.corners[2];
    Vec2 near{std::clamp(point.x, min.x, max.x), std::clamp(point.y, min.y, max.y)};
    return {near, (point - near).SquaredLength()};
  }
  // Starting from a corner covers the core of a circle, which has no sides to go through.
  Near best{shape.corners[0], (point - shape.corners[0]).SquaredLength()};
  bool inside = shape.count > 2;
  for (int i = 0, last = shape.count - 1; shape.count > 1 && i < shape.count; last = i++) {
    Vec2 side = shape.corners[i] - shape.corners[last], way = point - shape.corners[last];
    // Inside means left of each side, which holds only for counterclockwise corners.
    inside = inside && side.Cross(way) >= 0;
    // Cut to 0..1 to stay on the side. The lower bound of the divisor keeps a side without length
    // from dividing by 0.
    float share = std::clamp(way.Dot(side) / std::max(side.SquaredLength(), TINY * TINY), 0.0f, 1.0f);
    Vec2 near = shape.corners[last] + side * share;
    float squared = (point - near).SquaredLength();
    if (squared < best.squared) best = {near, squared};
  }
  return inside ? Near{point, 0} : best;
}

// How far two cores lie apart along an axis; below 0 when they overlap there.
float Gap(const Convex& a, const Convex& b, Vec2 bPlace, Vec2 axis) {
  constexpr float FAR = std::numeric_limits<float>::max();
  float minA = FAR, maxA = -FAR, minB = FAR, maxB = -FAR;
  for (Vec2 corner : a.Corners()) {
    float at = corner.Dot(axis);
    minA = std::min(minA, at), maxA = std::max(maxA, at);
  }
  for (Vec2 corner : b.Corners()) {
    float at = (corner + bPlace).Dot(axis);
    minB = std::min(minB, at), maxB = std::max(maxB, at);
  }
  // Spans 0..2 and 3..5 give max(1, -5) = 1; spans 0..2 and 1..4 give max(-1, -4) = -1.
  return std::max(minB - maxA, minA - maxB);
}

// Convex cores that lie apart have a gap along the normal of some side of one of them, so Touch
// asks for the sides of both.
float WidestGap(const Convex& a, const Convex& b, Vec2 bPlace, const Convex& sidesOf) {
  float widest = -std::numeric_limits<float>::max();
  for (int i = 0, last = sidesOf.count - 1; i < sidesOf.count; last = i++) {
    Vec2 side = (sidesOf.corners[i] - sidesOf.corners[last]).Normalized();
    widest = std::max(widest, Gap(a, b, bPlace, {side.y, -side.x}));
    // A capsule's core has ends too.
    if (sidesOf.count == 2) widest = std::max(widest, Gap(a, b, bPlace, side));
  }
  return widest;
}

bool Touch(const Convex& a, const Convex& b, Vec2 bPlace) {
  float reach = a.rim + b.rim;
  // A single corner needs no axes. Taking away bPlace brings it into the frame of `b`.
  if (a.count == 1) return OnCore(b, a.corners[0] - bPlace).squared <= reach * reach;
  if (b.count == 1) return OnCore(a, b.corners[0] + bPlace).squared <= reach * reach;
  float gap = std::max(WidestGap(a, b, bPlace, a), WidestGap(a, b, bPlace, b));
  // Up to 0 the cores overlap, beyond the reach not even the rims meet. In between it is open:
  // cores 0.8 apart on both axes show a gap of 0.8, yet their corners are 1.13 apart, too far for
  // a reach of 1.
  if (gap <= 0 || gap > reach) return gap <= 0;
  // Rims alone may meet: cores apart are closest at a corner of one of them.
  auto near = [&](const Convex& corners, const Convex& other, Vec2 place) {
    return std::ranges::any_of(corners.Corners(),
                               [&](Vec2 c) { return OnCore(other, c + place).squared <= reach * reach; });
  };
  return near(a, b, -bPlace) || near(b, a, bPlace);
}

// Where a ray from outside enters a circle.
bool RayToCircle(Vec2 way, float radius, Vec2 direction, float& distance) {
  float along = way.Dot(direction);
  // The squared radius less the squared distance of the centre from the ray's line; below 0 the
  // ray passes by. A centre 3 ahead with radius 1 gives 1, and so a distance of 3 - 1 = 2.
  float under = radius * radius - (way.SquaredLength() - along * along);
  if (along <= 0 || under < 0) return false;
  distance = along - std::sqrt(under);
  return true;
}

// A circle against a piece is a ray against that piece with a wider rim. The sides moved out by the rim and
// the circles around the corners make up its outline; what else they hold lies inside and is reached later.
bool CastTo(const Convex& shape, Vec2 origin, float radius, Vec2 direction, float length, Touched& touched) {
  float rim = shape.rim + radius;
  // Settles starts inside first, because RayToCircle below expects an origin outside. A cast
  // without direction can hit only here.
  if (OnCore(shape, origin).squared <= rim * rim) {
    touched = {0, origin, -direction};
    return true;
  }
  bool found = false;
  // Keeps the nearest candidate and refuses what lies behind the origin or beyond the length.
  auto take = [&](float distance, Vec2 normal) {
    if (distance < 0 || distance > length || (found && distance >= touched.distance)) return;
    touched = {distance, origin + direction * distance, normal};
    found = true;
  };
  for (int i = 0, last = shape.count - 1; i < shape.count; last = i++) {
    Vec2 corner = shape.corners[i];
    float distance;
    if (rim > 0 && RayToCircle(corner - origin, rim, direction, distance))
      take(distance, (origin + direction * distance - corner).Normalized());
    Vec2 side = corner - shape.corners[last];
    // Points outwards for counterclockwise corners. A core of two corners is passed in both
    // directions and so gets a normal on either side.
    Vec2 normal = Vec2{side.y, -side.x}.Normalized();
    float approach = -direction.Dot(normal);
    // Sides that face away or run along the ray can't be entered, and the division below would
    // blow up.
    if (approach <= TINY) continue;
    // For a side at x = 4.5 with normal (-1, 0), an origin at 0 and a rim of 0.5 this is (4.5 -
    // 0.5) / 1 = 4.
    distance = ((origin - shape.corners[last]).Dot(normal) - rim) / approach;
    // The hit must lie between the two ends of the side; past them the circles at the corners take
    // over.
    float share = (origin + direction * distance - shape.corners[last]).Dot(side);
    if (share >= 0 && share <= side.SquaredLength()) take(distance, normal);
  }
  return found;
}

float Area(std::span<const Vec2> corners) {
  float twice = 0;
  for (size_t i = 0, last = corners.size() - 1; i < corners.size(); last = i++)
    twice += corners[last].Cross(corners[i]);
  return twice / 2;
}

}  // namespace

Box Convex::Bounds() const {
  Box box{corners[0], corners[0]};
  for (Vec2 corner : Corners()) {
    box.min = {std::min(box.min.x, corner.x), std::min(box.min.y, corner.y)};
    box.max = {std::max(box.max.x, corner.x), std::max(box.max.y, corner.y)};
  }
  return {box.min - Vec2{rim, rim}, box.max + Vec2{rim, rim}};
}

Convex MakeCircle(Vec2 center, float radius) { return {.corners = {center}, .count = 1, .rim = radius}; }

Convex MakeBox(Vec2 center, Vec2 size) {
  Vec2 half{std::abs(size.x) / 2, std::abs(size.y) / 2}, other{half.x, -half.y};
  // Counterclockwise from the lower left, the order that OnCore needs for upright boxes.
  return {.corners = {center - half, center + other, center + half, center - other}, .count = 4, .upright = true};
}

Convex Placed(Convex shape, Vec2 scale, float angle) {
  Vec2 right = angle == 0 ? Vec2{1, 0} : Direction(angle);
  for (int i = 0; i < shape.count; ++i) {
    Vec2 c{shape.corners[i].x * scale.x, shape.corners[i].y * scale.y};
    shape.corners[i] = {c.x * right.x - c.y * right.y, c.x * right.y + c.y * right.x};
  }
  // One mirrored axis turns the corners clockwise, so their order is reversed. Two mirrored axes
  // amount to a half turn and keep it.
  if (scale.x * scale.y < 0) std::reverse(shape.corners.begin(), shape.corners.begin() + shape.count);
  // A rim stays round under uneven scale and takes the larger factor: 1 scaled by (-1.5, 1)
  // becomes 1.5.
  shape.rim *= std::max(std::abs(scale.x), std::abs(scale.y));
  shape.upright = shape.upright && angle == 0 && scale.x > 0 && scale.y > 0;
  return shape;
}

void Shape::Clear() {
  parts.clear();
  bounds = {};
}

void Shape::Add(const Convex& part) {
  // Drops what has no extent, such as a box of size (0, 1), so a shape may end up without parts.
  // Without a rim, clockwise corners fall out too, as their area is negative.
  if (part.count == 0 || (part.rim <= 0 && Area(part.Corners()) < TINY)) return;
  Box box = part.Bounds();
  // The first part sets the bounds alone; merging with the empty ones would stretch them to a
  // place that belongs to no part.
  if (!parts.empty()) {
    box.min = {std::min(box.min.x, bounds.min.x), std::min(box.min.y, bounds.min.y)};
    box.max = {std::max(box.max.x, bounds.max.x), std::max(box.max.y, bounds.max.y)};
  }
  bounds = box;
  parts.push_back(part);
}

// Starts from the original each time, so rounding doesn't add up over many turns. `original` must
// be another shape, since Clear would empty it.
void Shape::Place(const Shape& original, Vec2 scale, float angle) {
  Clear();
  for (const Convex& part : original.parts) Add(Placed(part, scale, angle));
}

bool Shape::Touches(const Convex& other, Vec2 otherPlace) const {
  return std::ranges::any_of(parts, [&](const Convex& part) { return Touch(part, other, otherPlace); });
}

bool Shape::Touches(const Shape& other, Vec2 otherPlace) const {
  return std::ranges::any_of(other.parts, [&](const Convex& part) { return Touches(part, otherPlace); });
}

Vec2 Shape::ClosestPoint(Vec2 point) const {
  // Stays the answer when there are no parts.
  Vec2 best = point;
  float shortest = std::numeric_limits<float>::max();
  for (const Convex& part : parts) {
    Near core = OnCore(part, point);
    float away = std::sqrt(core.squared) - part.rim;
    if (away <= 0) return point;
    if (away >= shortest) continue;
    shortest = away;
    // From the core's closest place one rim towards the point: a circle of radius 1 at zero, asked
    // about (3, 0), gives (1, 0).
    best = core.point + (point - core.point).Normalized() * part.rim;
  }
  return best;
}

bool Shape::Cast(Vec2 origin, float radius, Vec2 direction, float length, Touched& touched) const {
  bool found = false;
  for (const Convex& part : parts) {
    Touched now;
    if (!CastTo(part, origin, radius, direction, length, now)) continue;
    // `touched` is written on a hit only, and of equal distances the earlier part wins.
    if (!found || now.distance < touched.distance) touched = now;
    found = true;
  }
  return found;
}

}  // namespace engine
