// Where something smaller stands in a rectangle.
#pragma once

#include "engine/core/math.h"

namespace engine {

enum class EAlign { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

// The part of the free room that stays to the left of it, and above it.
constexpr Vec2 RoomBefore(EAlign align) {
  int place = static_cast<int>(align);
  return {static_cast<float>(place % 3) / 2, static_cast<float>(place / 3) / 2};
}

}  // namespace engine
