/*
 * Keeps burning oil alive for timeAlive seconds and, through its contact clock, burns what stays
 * in its trigger.
 */
#include "game/battle/effects/fire_z22.h"

#include "game/data/tables/game_multiplier.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<FireZ22> registered;
static const engine::Registered<MiniFireZ22> registeredMini;

void OilFire::Fields(engine::FieldList& f) {
  AnimationEffect::Fields(f);
  f("timeAlive", timeAlive)("damage", damage)("fireHitInterval", fireHitInterval)("Owner", Owner);
}

void OilFire::PlayFx() {
  AnimationEffect::PlayFx();
  // Without this, a replay at 5 of 7 seconds would still end at 7 instead of 12.
  burning.Stop();
  burning = Run(BurnOut());
}

engine::Routine OilFire::BurnOut() {
  co_await engine::Seconds(timeAlive);
  Despawn();
}

void OilFire::OnStay(engine::Collider& other) {
  clock.Touch(other, fireHitInterval, damage * GameMultiplier::GetInstance().Damage, Owner.Get());
}

}  // namespace ZD
