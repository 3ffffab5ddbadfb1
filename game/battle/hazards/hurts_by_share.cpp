/*
 * The wait runs down only while a living vehicle touches the trigger, so driving off halts it.
 */
#include "game/battle/hazards/hurts_by_share.h"

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<HurtsByShare> registered;

void HurtsByShare::Fields(engine::FieldList& f) { f("share", share)("interval", interval); }

void HurtsByShare::OnStay(engine::Collider& other) {
  auto* tank = other.Get<BaseTank>();
  if (!tank || !tank->IsAlive()) return;
  wait -= engine::DeltaTime();
  if (wait > 0) return;
  wait = interval;
  // A share of HP() and not of CurrentHp(): 0.05 of 2000 costs 100 at each hit.
  tank->TakeDamage(share * tank->HP(), true);
}

}  // namespace ZD
