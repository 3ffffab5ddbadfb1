// Who hears of a collider's touches: the components of its object and of its body's, switched on or not.
#pragma once

#include "engine/core/object.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"

namespace engine {

template <class Tell>
void ForComponents(Object& object, Tell tell) {
  for (size_t i = 0; i < object.Components().size(); ++i) {
    Component* component = object.Components()[i].get();
    tell(*component);
    // It may have removed itself.
    if (i < object.Components().size() && object.Components()[i].get() != component) --i;
  }
}

template <class Tell>
void ForListeners(Collider& collider, Tell tell) {
  Object& object = collider.object;
  Body* body = collider.GetBody();
  ForComponents(object, tell);
  if (body && &body->object != &object) ForComponents(body->object, tell);
}

// Colliders of one object or one body don't touch each other.
inline bool AreOne(const Collider& a, const Collider& b) {
  if (&a.object == &b.object) return true;
  const Body* body = a.GetBody();
  return body && body == b.GetBody();
}

}  // namespace engine
