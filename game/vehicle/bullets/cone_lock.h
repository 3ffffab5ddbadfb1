// What the rockets of vehicle and drones share: the unit that their gun's view cone showed them.
#pragma once

#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace ZD {

class FieldOfView2D;
class GameUnit;

struct ConeLock {
  engine::LifeRef<GameUnit> cachedUnit;  // none once the rocket has stopped homing
  float radiusCone = 0, maxAngleCone = 0;
  engine::Vec2 axis;  // where the cone looked

  // The nearest to the rocket of all that the cone sees.
  static ConeLock FindTargert(const FieldOfView2D& cone, engine::Vec2 rocket);
};

}  // namespace ZD
