/*
 * Moves its object straight up each frame and despawns it once TimeTonTai seconds have passed
 * since it was enabled, when the count begins anew.
 */
#include "game/enemy/bullets/rockets/rocket_sky_up.h"

#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<RocketSkyUp> registered;

void RocketSkyUp::Fields(engine::FieldList& f) { f("SpeedBullet", SpeedBullet)("TimeTonTai", TimeTonTai); }

void RocketSkyUp::OnFrame() {
  timeCount += engine::DeltaTime();
  transform.Move({0, SpeedBullet * engine::DeltaTime()});
  if (timeCount >= TimeTonTai) Utils::Despawn(object);
}

}  // namespace ZD
