// How a unit moves and whither it aims: what its legs, its gun and its wake go by.
#pragma once

#include <optional>

#include "engine/core/math.h"

namespace ZD {

class Motion {
 public:
  engine::Vec3 Position, PrePosition;  // in this frame and the one before
  float deltaX = 0, deltaY = 0;        // the way between them
  float speed2 = 0;                    // and its square
  engine::Vec3 AimDirection;           // to its target

  void StandAt(const engine::Vec3& position);
  void Track(const engine::Vec3& position);  // once a frame

  // Whither it looks: at its target while it is alert, else along its way. None while it only stands there.
  std::optional<engine::Vec2> Facing(bool alert) const;

 private:
  bool hasJustMoved = false;
};

}  // namespace ZD
