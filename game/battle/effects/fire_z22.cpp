#include "game/battle/effects/fire_z22.h"

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<FireZ22> registered;
static const engine::Registered<MiniFireZ22> registeredMini;

void OilFire::Fields(engine::FieldList& f) {
  AnimationEffect::Fields(f);
  f("timeAlive", timeAlive)("damage", damage)("fireHitInterval", fireHitInterval)("Owner", Owner);
}

void OilFire::PlayFx() {
  AnimationEffect::PlayFx();
  burning.Stop();
  burning = Run(BurnOut());
}

engine::Routine OilFire::BurnOut() {
  co_await engine::Seconds(timeAlive);
  Despawn();
}

void OilFire::OnStay(engine::Collider& other) {
  BaseTank* vehicle = BossKillZone::IsPlayer(other) ? other.Get<BaseTank>() : nullptr;
  if (!vehicle || !vehicle->IsAlive()) return;
  deltaTime += engine::DeltaTime();
  if (deltaTime < fireHitInterval) return;
  deltaTime = 0;
  vehicle->TakeDamage(damage * GameMultiplier::GetInstance().Damage, Owner.Get());
}

}  // namespace ZD
