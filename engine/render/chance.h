// Chance for what is only looked at: it must not change how a battle runs.
#pragma once

#include <random>

#include "engine/core/math.h"

namespace engine {

inline float LookChance(float least, float most) {
  static std::minstd_rand generator;
  return Lerp(least, most, float(generator() - generator.min()) / float(generator.max() - generator.min()));
}

}  // namespace engine
