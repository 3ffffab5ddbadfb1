// How far the vehicle has come since the last physics step: what wind and slopes work against.
#pragma once

#include <optional>

#include "engine/core/math.h"

namespace engine {
class Object;
}

namespace ZD {

class Stride {
 public:
  // None while the thumb is up, and in the first step after that.
  std::optional<engine::Vec2> Measure(const engine::Object& vehicle);
  static bool IsMove(engine::Vec2 way) { return way.SquaredLength() > 0.001f; }

 private:
  std::optional<engine::Vec2> lastPos;
};

}  // namespace ZD
