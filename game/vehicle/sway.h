// Gives what is seen of a vehicle its weight: it turns a moment after its parent, leans outward in curves, dips when it
// brakes, and is thrown back by shots. What collides and aims is not touched by it.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Body;
}

namespace ZD {

class Sway : public engine::Component {
 public:
  float lean = 0.016f;                  // how far a change of speed by one unit a second throws it, in units
  float stiffness = 260, damping = 17;  // on the way back to its place, and to its parent's angle
  float turnStiffness = 420, turnDamping = 30;
  bool staysAside = false;  // it stands beside its parent, however that turns: a shadow

  void Push(engine::Vec2 speed);  // units a second

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  engine::Ref<engine::Body> body;  // whose speed throws it about
  engine::Vec3 rest;
  struct Life {
    engine::Vec2 offset, speed;  // in the world
    engine::Vec2 bodySpeed;
    float angle = 0, turnSpeed = 0;
  } life;
};

}  // namespace ZD
