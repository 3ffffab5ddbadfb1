// A solid body: walls and other bodies stop it, and it pushes them. There is no gravity and no drag: it keeps
// the velocity it was given until something is in its way.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {

class Collider;
class Physics;

enum class EMotion {
  Free,   // moves by its velocity, is stopped and pushed
  Moved,  // moves by its velocity or by written positions, pushes others and is never pushed
};

class Body : public Component {
 public:
  EMotion Motion() const { return motion; }
  void SetMotion(EMotion kind);

  Vec2 Velocity() const { return velocity; }  // units a second
  void SetVelocity(Vec2 speed);
  float TurnSpeed() const { return turnSpeed; }  // degrees a second
  void SetTurnSpeed(float speed);
  // Whether touches may turn it. Written angles and turn speeds always do.
  bool turnedByTouch = false;
  float mass = 1;  // against other free bodies

  void Fields(FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  friend class Physics;
  EMotion motion = EMotion::Free;
  Vec2 velocity;
  float turnSpeed = 0;
  int place = -1;
};

// The first touch of two solid colliders, told to both sides.
struct Contact {
  Collider& own;
  Collider& other;
  Vec2 point;
  Vec2 normal;  // from the other to the own
};

}  // namespace engine
