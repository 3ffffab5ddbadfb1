// A solid body: walls and other bodies stop it, and it pushes them. There is no gravity and no drag: it keeps
// the velocity it was given until something is in its way. All its fields may be written at any time.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {

enum class EMotion {
  Free,   // moves by its velocity, is stopped and pushed
  Moved,  // moves by its velocity and by written positions, pushes others and is never pushed
};

class Body : public Component {
 public:
  EMotion motion = EMotion::Free;
  Vec2 velocity;        // units a second; what is in the way changes that of a free body
  float turnSpeed = 0;  // degrees a second
  float mass = 1;       // against other free bodies
  bool turnedByTouch = false;
  // What stands alone doesn't stop it until it is clear of that: for who appears inside a wall or a house.
  bool comesOut = false;

  void Fields(FieldList& f) override;
  void OnCreated() override { TellColliders(); }
  void OnDestroyed() override { TellColliders(); }
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  friend class Solids;
  void TellColliders();  // that their body may be another one

  int place = -1;  // among the moving bodies; -1 while switched off
};

// The first touch of two solid colliders, told to both sides.
struct Contact {
  Collider& own;
  Collider& other;
  Vec2 point;
  Vec2 normal;  // from the other to the own
};

}  // namespace engine
