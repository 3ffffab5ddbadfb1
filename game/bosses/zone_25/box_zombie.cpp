/*
 * Shows one of a crate's two sets of riders, scattered around a point beside it, and spawns its
 * remains when it bursts.
 */
#include "game/bosses/zone_25/box_zombie.h"

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<BoxZombie> registered;

void BoxZombie::Fields(engine::FieldList& f) {
  f.Required("Xac", Xac).Required("Anim", Anim)("offset", offset)("ZomeBase", ZomeBase)("ZomeFatAxit", ZomeFatAxit);
  f("offsetRandom", offsetRandom)("radiusRandom", radiusRandom);
}

void BoxZombie::Seat(const Riders& shown, const Riders& hidden) {
  // Hiding comes first, so that a rider in both lists ends up shown.
  for (const auto& rider : hidden) rider->SetActive(false);
  for (const auto& rider : shown) {
    rider->transform.SetPosition(transform.Position() + offsetRandom + engine::RandomInCircle(radiusRandom));
    rider->SetActive(true);
  }
}

void BoxZombie::Explose() { Utils::Spawn(*Xac, transform.Position() + offset); }

}  // namespace ZD
