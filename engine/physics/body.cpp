#include "engine/physics/body.h"

#include "engine/physics/collider.h"
#include "engine/physics/physics.h"

namespace engine {

static const Registered<Body> registered;

void Body::Fields(FieldList& f) {
  f("motion", motion)("velocity", velocity)("turnSpeed", turnSpeed)("mass", mass)("turnedByTouch", turnedByTouch);
}

void Body::TellColliders() {
  std::vector<Collider*> below;
  object.Collect(below, true);
  for (Collider* collider : below) collider->knowsBody = false;
}

void Body::OnEnabled() { Physics::Of(*this).GetSolids().Add(*this); }
void Body::OnDisabled() {
  comesOut = false;
  Physics::Of(*this).GetSolids().Remove(*this);
}

}  // namespace engine
