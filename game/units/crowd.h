// How full a fight is.
#pragma once

#include "engine/core/math.h"

namespace ZD {

// Enemies that drive, walk or fly there. What stands still for good doesn't count.
int FightersNear(engine::Vec2 place, float radius);

}  // namespace ZD
