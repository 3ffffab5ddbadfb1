/*
 * Burns at full strength, fades to half, switches itself off, fades to a tenth and despawns.
 */
#include "game/bosses/zone_20/fading_fires.h"

#include "engine/render/sprite.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<MiniBoss20_Fire> registered;
static const engine::Registered<Boss20FirePos> registeredPatch;

void MiniBoss20_Fire::Fields(engine::FieldList& f) {
  f("renderers", renderers)("timeDealDamage", timeDealDamage)("timeFade", timeFade)("Go", &MiniBoss20_Fire::Go);
}

// The object can come back from the pool faded and switched off, so old tweens are ended and
// colour and enabled state set back before Burn starts.
void MiniBoss20_Fire::Go() {
  for (const auto& flame : renderers) {
    engine::KillTweens(*flame);
    flame->color = {1, 1, 1, 1};
  }
  SetEnabled(true);
  Run(Burn());
}

// With times of 8 and 2 seconds, the component goes off at 9 and the object at 10. The routine has
// to keep running while the component is disabled.
engine::Routine MiniBoss20_Fire::Burn() {
  co_await engine::Seconds(timeDealDamage);
  co_await Fade(0.5f);
  SetEnabled(false);
  co_await Fade(0.1f);
  Utils::Despawn(object);
}

engine::Routine MiniBoss20_Fire::Fade(float alpha) {
  for (const auto& flame : renderers) engine::FadeTo(*flame, alpha, timeFade / 2);
  co_await engine::Seconds(timeFade / 2);
}

void Boss20FirePos::OnStay(engine::Collider& other) {
  if (IsEnabled()) clock.Touch(other, fireHitInterval, fireDamage, owner.Get());
}

}  // namespace ZD
