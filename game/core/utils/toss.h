#pragma once

#include <algorithm>

#include "engine/core/math.h"

namespace ZD {

// A throw in an arc, as high and as long as its way, which counts as at least 1 and at most 4:
//   const Toss toss(hand, place, powerUnit, bulletSpeed);
//   engine::JumpTo(bomb.transform, place, toss.height, toss.seconds);
struct Toss {
  Toss(engine::Vec2 from, engine::Vec2 to, float heightPerUnit, float speed) {
    const float way = std::clamp((to - from).Length(), 1.0f, 4.0f);
    height = way * heightPerUnit;
    seconds = speed > 0 ? way / speed : 0;
  }
  float height, seconds;
};

}  // namespace ZD
