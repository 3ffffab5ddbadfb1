/*
 * Hurts the player's vehicle while it stays on the nails.
 */
#include "game/battle/obstacles/iron_nails.h"

#include "engine/physics/collider.h"
#include "engine/physics/layers.h"

namespace ZD {

static const engine::Registered<IronNails> registered;

void IronNails::Fields(engine::FieldList& f) {
  Obstacle::Fields(f);
  f("damage", damage);
}

void IronNails::OnStay(engine::Collider& other) {
  // Tag and layer must both fit, so a collider tagged Player on another layer takes no damage.
  if (!other.object.HasTag("Player") || other.object.Layer() != engine::LayerNumber("PLAYER")) return;
  if (GameUnit* vehicle = GameUnit::Of(other)) vehicle->TakeDamage(damage, true);
}

}  // namespace ZD
