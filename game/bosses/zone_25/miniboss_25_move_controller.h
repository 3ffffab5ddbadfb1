// Drives a body like a car: it pulls along its nose, and what it slides sideways wears off.
#pragma once

#include "engine/core/object.h"

namespace engine {
class Body;
}

namespace ZD {

class Miniboss25MoveController : public engine::Component {
 public:
  float accelerationFactor = 30;
  float turnFactor = 3.5f;                         // degrees a step
  float driftFactor = 0.95f;                       // of the sideways speed, what a step keeps
  float accelerationInput = 0, steeringInput = 0;  // steering is clockwise
  float rotationAngle = 0;

  void SetInputVector(engine::Vec2 input);  // steering, and throttle

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnStep() override;

 private:
  void ApplyEngineForce();
  void Kill();
  void ApplySteering();

  engine::Ref<engine::Body> carRigidbody2D;
};

}  // namespace ZD
