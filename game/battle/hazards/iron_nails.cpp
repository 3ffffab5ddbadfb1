/*
 * Each OnStay of the vehicle is a hit with no timer between, so the total grows with the steps
 * spent here.
 */
#include "game/battle/hazards/iron_nails.h"

#include "engine/physics/collider.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<IronNails> registered;

void IronNails::Fields(engine::FieldList& f) {
  Obstacle::Fields(f);
  f("damage", damage);
}

void IronNails::OnStay(engine::Collider& other) {
  if (auto* vehicle = other.Get<BaseTank>()) vehicle->TakeDamage(damage, true);
}

}  // namespace ZD
