// How far a part stands from its rest at one moment of its clips.
#pragma once

#include <cstdint>

#include "engine/core/math.h"

namespace engine {

enum class EChannel : uint8_t { X, Y, Turn, ScaleX, ScaleY, Red, Green, Blue, Alpha, Picture, On };

struct PartPose {
  Vec2 place;          // added, in the parent's units
  float turn = 0;      // added, in degrees
  Vec2 scale{1, 1};    // times the rest's
  Color color;         // times the rest's
  float picture = -1;  // number in the clip set; below 0 the rest's own
  float on = 1;        // from 0.5 the part is switched on
};

PartPose Mix(const PartPose& from, const PartPose& to, float share);

}  // namespace engine
