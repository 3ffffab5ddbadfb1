// The circle in which the vehicle's gun finds targets. What comes in and goes out of it is told to the battle's
// registry.
#pragma once

#include "engine/core/component.h"

namespace engine {
class CircleCollider;
class LineRenderer;
}  // namespace engine

namespace ZD {

class BaseTank;

class TankRange : public engine::Component {
 public:
  engine::Ref<BaseTank> baseTank;
  int segments = 50;

  void Init();
  void UpdateRange();  // after the vehicle's range has changed

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;

 private:
  void CreatePoints(float radius);
  engine::Ref<engine::LineRenderer> line;
  engine::Ref<engine::CircleCollider> circleCollider;
};

}  // namespace ZD
