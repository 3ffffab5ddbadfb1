#pragma once

#include "engine/time/random.h"

namespace ZD {

// How far a shot strays: whole steps of the spread's width, from its right edge to one step short of its left.
inline float DrawStepSpread(float width, int steps) {
  if (steps <= 0) return 0;
  return width / static_cast<float>(steps) * static_cast<float>(engine::RandomInt(-steps / 2, steps / 2));
}

}  // namespace ZD
