// A map of the plane that keeps lines straight: where the units of one thing lie in those of another.
#pragma once

#include "engine/core/math.h"
#include "engine/core/transform.h"

namespace engine {

struct Affine {
  Vec2 right{1, 0}, up{0, 1}, origin;

  constexpr Vec2 operator()(Vec2 p) const { return origin + right * p.x + up * p.y; }
  // First `inner`, then this.
  constexpr Affine operator*(const Affine& inner) const {
    return {right * inner.right.x + up * inner.right.y, right * inner.up.x + up * inner.up.y, (*this)(inner.origin)};
  }
  constexpr float Determinant() const { return right.Cross(up); }
  // Of a map that flattens nothing.
  constexpr Affine Inverse() const {
    float k = 1 / Determinant();
    Affine back{{up.y * k, -right.y * k}, {-up.x * k, right.x * k}, {}};
    back.origin = -back(origin);
    return back;
  }

  static Affine Of(Vec2 position, float degrees, Vec2 scale = {1, 1}) {
    Vec2 d = Direction(degrees);
    return {d * scale.x, Vec2{-d.y, d.x} * scale.y, position};
  }
  static Affine Of(const Transform& t) { return Of(t.Position(), t.Angle(), {t.Scale().x, t.Scale().y}); }
};

}  // namespace engine
