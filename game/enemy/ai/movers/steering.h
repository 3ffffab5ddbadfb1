// How missiles turn after their target.
#pragma once

#include <algorithm>
#include <cmath>

#include "engine/core/object.h"

namespace ZD {

// The nearer it is and the further they have flown, the harder.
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

// Along the right axis, ever faster and more nimbly.
struct GainingChase {
  float maxBulletSpeed = 5, speedAcceleration = 0.5f;
  float maxAngularSpeed = 1080, angularAcceleration = 10;
  float currentBulletSpeed = 0, currentAngularSpeed = 0;

  void Fields(engine::FieldList& f);
  void Fly(engine::Transform& flyer, const engine::Object* target);  // for a frame

 private:
  float CalculatorAngleToRotate(const engine::Transform& flyer, const engine::Object* target) const;
};

}  // namespace ZD
