/*
 * Keeps a flag up while something on the player's layer is inside the zone.
 */
#include "game/bosses/zone_15/boss_15_detect_zone.h"

#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "game/core/utils/constant.h"

namespace ZD {

static const engine::Registered<Boss15DetectZone> registered;

static bool IsPlayer(const engine::Collider& other) {
  static const engine::LayerMask PLAYER{Constant::LAYER_PLAYER};
  return PLAYER.Has(other.object.Layer());
}

// Set on each stay, not once on entry, so when one of two player colliders leaves, the other
// raises it again.
void Boss15DetectZone::OnStay(engine::Collider& other) {
  if (IsPlayer(other)) active = true;
}

void Boss15DetectZone::OnExit(engine::Collider& other) {
  if (IsPlayer(other)) active = false;
}

}  // namespace ZD
