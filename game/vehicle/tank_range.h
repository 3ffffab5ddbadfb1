// The circle in which the vehicle's gun finds targets. What comes in and goes out of it is told to the battle's
// registry.
#pragma once

#include "game/vehicle/range_circle.h"

namespace engine {
class CircleCollider;
}  // namespace engine

namespace ZD {

class BaseTank;

class TankRange : public RangeCircle {
 public:
  engine::Ref<BaseTank> baseTank;

  void Init();
  void UpdateRange();  // after the vehicle's range has changed

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;

 private:
  engine::Ref<engine::CircleCollider> circleCollider;
};

}  // namespace ZD
