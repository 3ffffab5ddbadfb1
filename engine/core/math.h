// Vectors, colours and angles. Angles are degrees, counter-clockwise; heading 0 of a bullet is +y.
#pragma once

#include <cmath>
#include <cstdint>

namespace engine {

// Dividing by zero is not caught and gives infinities or NaN; IsFinite finds them afterwards.
struct Vec2 {
  float x = 0, y = 0;

  constexpr Vec2 operator+(Vec2 b) const { return {x + b.x, y + b.y}; }
  constexpr Vec2 operator-(Vec2 b) const { return {x - b.x, y - b.y}; }
  constexpr Vec2 operator-() const { return {-x, -y}; }
  constexpr Vec2 operator*(float k) const { return {x * k, y * k}; }
  constexpr Vec2 operator/(float k) const { return {x / k, y / k}; }
  constexpr Vec2& operator+=(Vec2 b) { return *this = *this + b; }
  constexpr Vec2& operator-=(Vec2 b) { return *this = *this - b; }
  constexpr Vec2& operator*=(float k) { return *this = *this * k; }
  // Exact, without tolerance, so results of different calculations may differ by rounding.
  constexpr bool operator==(const Vec2&) const = default;

  constexpr float Dot(Vec2 b) const { return x * b.x + y * b.y; }
  // Positive when b lies counter-clockwise of this one, zero when they are parallel: (1, 0) with
  // (0, 1) gives 1, the other way round -1.
  constexpr float Cross(Vec2 b) const { return x * b.y - y * b.x; }
  constexpr float SquaredLength() const { return Dot(*this); }
  float Length() const { return std::sqrt(SquaredLength()); }
  // A vector not longer than 0.00001 normalises to zero.
  Vec2 Normalized() const {
    // (3, 4) has length 5 and becomes (0.6, 0.8). The limit keeps a vector of no length from being
    // divided by zero.
    float length = Length();
    return length > 0.00001f ? *this / length : Vec2{};
  }
};

// A place in the world. Depth (z) counts in distances only.
struct Vec3 {
  float x = 0, y = 0, z = 0;

  constexpr Vec3() = default;
  constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  // Not explicit, like the conversion below: a Vec2 passes as a place at depth 0, and a Vec3
  // passed as a Vec2 loses its depth without a word.
  constexpr Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
  constexpr operator Vec2() const { return {x, y}; }

  constexpr Vec3 operator+(const Vec3& b) const { return {x + b.x, y + b.y, z + b.z}; }
  constexpr Vec3 operator-(const Vec3& b) const { return {x - b.x, y - b.y, z - b.z}; }
  constexpr Vec3 operator-() const { return {-x, -y, -z}; }
  constexpr Vec3 operator*(float k) const { return {x * k, y * k, z * k}; }
  constexpr Vec3 operator/(float k) const { return {x / k, y / k, z / k}; }
  constexpr Vec3& operator+=(const Vec3& b) { return *this = *this + b; }
  constexpr Vec3& operator-=(const Vec3& b) { return *this = *this - b; }
  constexpr bool operator==(const Vec3&) const = default;

  float Length() const { return std::sqrt(x * x + y * y + z * z); }
  Vec3 Normalized() const {
    float length = Length();
    return length > 0.00001f ? *this / length : Vec3{};
  }
};

struct Color {
  // Opaque white, which leaves another colour as it is when multiplied with it.
  float r = 1, g = 1, b = 1, a = 1;

  constexpr bool operator==(const Color&) const = default;
  // Alpha is multiplied too, and nothing is clamped to 1.
  constexpr Color operator*(const Color& c) const { return {r * c.r, g * c.g, b * c.b, a * c.a}; }
  constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
};

// An upright rectangle by its corners.
struct Box {
  // Min must not exceed max on either axis. Nothing here sorts them, and a box the wrong way round
  // contains no point.
  Vec2 min, max;

  constexpr Vec2 Center() const { return (min + max) / 2; }
  constexpr Vec2 Size() const { return max - min; }
  constexpr bool Contains(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
  constexpr bool Overlaps(const Box& b) const {
    // Edges count: boxes from 0 to 1 and from 1 to 2 overlap, in line with Contains.
    return min.x <= b.max.x && b.min.x <= max.x && min.y <= b.max.y && b.min.y <= max.y;
  }
};

// Widths along the four sides of a box.
struct Margins {
  float left = 0, bottom = 0, right = 0, top = 0;
  constexpr bool operator==(const Margins&) const = default;
};

inline constexpr float PI = 3.14159265358979f;

inline float Radians(float degrees) { return degrees * (PI / 180); }
inline float Degrees(float radians) { return radians * (180 / PI); }

// Into [0, 360).
inline float Angle360(float degrees) {
  // The remainder keeps the sign of the angle: -390 gives -30, which becomes 330.
  float angle = std::fmod(degrees, 360.0f);
  if (angle < 0) angle += 360;
  // A tiny negative angle such as -0.000001 plus 360 rounds to 360 itself, which is outside the
  // range.
  return angle >= 360 ? 0 : angle;
}
// The shortest turn from one angle to another, in [-180, 180].
inline float AngleBetween(float from, float to) { return std::remainder(to - from, 360.0f); }

// The direction of an angle measured from +x, and back.
inline Vec2 Direction(float degrees) { return {std::cos(Radians(degrees)), std::sin(Radians(degrees))}; }
// From -180 to 180, unlike Angle360: (0, -1) gives -90.
inline float AngleOf(Vec2 direction) { return Degrees(std::atan2(direction.y, direction.x)); }

inline Vec2 Rotated(Vec2 v, float degrees) {
  // The direction holds cosine and sine, so (1, 0) turned by 90 comes out as (0, 1), but for
  // rounding.
  Vec2 d = Direction(degrees);
  return {v.x * d.x - v.y * d.y, v.x * d.y + v.y * d.x};
}

// t is not clamped: from 10 to 20, 0.5 gives 15 and 1.5 gives 25.
template <class T>
constexpr T Lerp(const T& from, const T& to, float t) {
  return from + (to - from) * t;
}
// Colours have no sum or difference, so the general form cannot take them; each channel goes
// through it alone.
inline Color Lerp(const Color& from, const Color& to, float t) {
  return {Lerp(from.r, to.r, t), Lerp(from.g, to.g, t), Lerp(from.b, to.b, t), Lerp(from.a, to.a, t)};
}

inline bool IsFinite(Vec2 v) { return std::isfinite(v.x) && std::isfinite(v.y); }
inline bool IsFinite(const Vec3& v) { return std::isfinite(v.x) && std::isfinite(v.y) && std::isfinite(v.z); }

}  // namespace engine
