/*
 * Deals damage at intervals to the first thing a circle cast meets along the weapon's up
 * direction. Shot starts the clocks that OnFrame advances, and Stop ends it. Disabling the weapon
 * stops it too, so each start event gets its end event.
 */
#include "game/enemy/weapons/flame_gun.h"

#include <algorithm>

#include "engine/physics/query.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<FlameGun> registered;

void FlameGun::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("FX", FX)("DamageRate", DamageRate)("SensorDistance", SensorDistance)("Radius", Radius);
  f("timeDelayAttack", timeDelayAttack)("layerDamage", layerDamage);
}

void FlameGun::Shot() {
  if (isShooting) return;
  isShooting = true;
  burning = 0;
  // Starts full, so the first frame that passes may already burn.
  timer = DamageRate;
  if (FX) FX->Play();
  OnStartAttack.Raise(*this);
}

void FlameGun::Stop() {
  if (!isShooting) return;
  isShooting = false;
  if (FX) FX->Stop();
  OnEndAttack.Raise(*this);
}

void FlameGun::OnDisabled() {
  Stop();
  Weapon::OnDisabled();
}

void FlameGun::OnFrame() {
  if (!isShooting) return;
  burning += engine::DeltaTime();
  timer += engine::DeltaTime();
  if (timer <= DamageRate) return;
  // With a reach of 2 and a delay of 0.5, the flame is 1 long after 0.25 s.
  const float reach = SensorDistance * (timeDelayAttack > 0 ? std::min(1.0f, burning / timeDelayAttack) : 1);
  const engine::Hit hit = engine::CastCircle(transform.Position(), Radius, transform.Up(), reach, layerDamage);
  if (!hit) return;
  // Reset by a hit only: while nothing is met, the cast repeats every frame and a newcomer burns
  // at once. Something that is no unit uses up the tick as well.
  timer = 0;
  if (GameUnit* unit = GameUnit::Of(*hit.collider)) unit->TakeDamage(damage, Owner.Get());
}

}  // namespace ZD
