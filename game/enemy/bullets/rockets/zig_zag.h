// How a rocket swerves from side to side, ever faster and ever harder.
#pragma once

#include "engine/core/object.h"

namespace ZD {

class ZigZag {
 public:
  float rocketTimeAlive = 6;

  void Begin();                             // of a flight: draws the side
  void Advance(engine::Transform& rocket);  // by this frame
  void Fields(engine::FieldList& f);

 private:
  // A speed whose acceleration grows, until it is above its most.
  struct Gathering {
    float speed, most, acceleration, growth;
    float Advance(float seconds);  // the way of that time
  };
  void ChangeSide();

  Gathering move{1, 8, 0.5f, 0.2f}, turn{0, 360, 5, 3};
  float rotateStepTime = 2;  // it changes sides after half to twice this time
  float side = 1, untilChange = 0;
};

}  // namespace ZD
