// How sharply missiles turn after their target: the nearer it is and the further they have flown, the more.
#pragma once

#include <algorithm>
#include <cmath>

namespace ZD {

struct Steering {
  static constexpr float RATE = 90;  // degrees a second at a sharpness of 1
  float sharpness = 0, sinceGrowth = 0;

  void Grow(float by, float speed, float seconds) {  // with each unit flown
    const bool isDue = sinceGrowth * speed >= 1;
    sinceGrowth = isDue ? 0 : sinceGrowth + seconds;
    if (isDue) sharpness += by;
  }
  float Most(float speed, float distance, float seconds) const {  // degrees
    return std::abs(sharpness * RATE * seconds * speed / std::max(distance, 1e-3f));
  }
};

}  // namespace ZD
