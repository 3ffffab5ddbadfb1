#include "game/bosses/bolts.h"

#include "game/core/pool/spawn.h"
#include "game/effects/lightning_fx_raylight.h"
#include "game/enemy/zones/hurt_vehicle.h"

namespace ZD {

void Bolts::Fields(engine::FieldList& f) {
  f.Required("lightningFx", lightningFx)("lightningAliveTime", lightningAliveTime);
  f("hitRadius", hitRadius)("hitFx", hitFx)("scaleFx", scaleFx);
}

void Bolts::Shot(engine::Vec2 from, engine::Vec2 to, float damage, GameUnit* source) const {
  Utils::Spawn(*lightningFx, from).ShowLine(from, to, lightningAliveTime);
  HurtVehicleWithin(to, hitRadius, damage, source);
  if (hitFx) Utils::Spawn(*hitFx, to).transform.SetScale(scaleFx);
}

}  // namespace ZD
