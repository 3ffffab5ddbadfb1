#include "game/battle/hazards/animal.h"

#include "engine/core/object.h"
#include "engine/physics/body.h"

namespace ZD {

static const engine::Registered<Animal> registered;

void Animal::OnCreated() { body = object.Need<engine::Body>(); }

void Animal::OnStep() {
  constexpr float KEPT = 0.85f;  // of the push, after each step
  body->velocity = body->velocity * KEPT;
}

}  // namespace ZD
