/*
 * Burns whatever a circle cast first meets, and keeps the look of the flame in line with its
 * reach. Setup derives the particle settings from the weapon's fields, Shot starts the clocks and
 * OnFrame casts and calls Burn, which GunTest overrides. With a DamageRate of 0 no cast is made,
 * and a timer ends the show.
 */
#include "game/enemy/weapons/flame_gun_2.h"

#include <algorithm>
#include <cmath>

#include "engine/physics/query.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<FlameGun2> registered;
static const engine::Registered<GunTest> registeredTest;

constexpr float GROWS_EVERY = 0.1f, FLAMES_PER_SPEED = 5;

void FlameGun2::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("FX", FX)("Offset", Offset)("layerDamage", layerDamage)("FlameStartSize", FlameStartSize);
  f("FlameEndSize", FlameEndSize)("DamageRate", DamageRate)("SensorDistance", SensorDistance)("Radius", Radius);
  f("OffsetDistanceFX", OffsetDistanceFX)("timeDelayAttack", timeDelayAttack);
}

void FlameGun2::SetFx(engine::ParticleSystem* flame) {
  FX = flame;
  Setup();
}

// At a reach of 2 and a factor of 2.2 the flames fly at 4.4 and 22 are emitted per second. A reach
// changed later shows in the particles only after another Setup.
void FlameGun2::Setup() {
  if (!FX) return;
  const float speed = SensorDistance * OffsetDistanceFX;
  FX->speed = speed;
  FX->sizeOverLife = {{0, FlameStartSize}, {1, FlameEndSize}};
  FX->rate = speed * FLAMES_PER_SPEED;
  FX->Stop();
}

void FlameGun2::Shot() {
  burning = 0;
  OnStartAttack.Raise(*this);
  if (DamageRate > 0) {
    isShooting = true;
    // A longer reach delays the first tick: with a rate of 1 and a reach of 2 the timer starts at
    // 0.5, so half a second is left.
    timer = SensorDistance > 0 ? DamageRate / SensorDistance : 0;
  } else {
    // A repeated shot drops the earlier timer, which would otherwise cut the new flame short.
    ending.Stop();
    ending = engine::After(1, {this, [this] { Stop(); }});
  }
  if (FX) FX->Play();
}

void FlameGun2::Stop() {
  if (FX) FX->Stop();
  isShooting = false;
  OnEndAttack.Raise(*this);
}

void FlameGun2::OnDisabled() {
  Weapon::OnDisabled();
  ending.Stop();
}

float FlameGun2::Reach() const {
  // Short delays count as none, which also keeps zero out of the division below.
  if (timeDelayAttack <= GROWS_EVERY) return SensorDistance;
  // Grows in steps of 0.1 s: with a delay of 1 and a reach of 2, 0.25 s of burning counts as 0.2
  // and gives 0.4.
  return SensorDistance * std::min(1.0f, std::floor(burning / GROWS_EVERY) * GROWS_EVERY / timeDelayAttack);
}

void FlameGun2::OnFrame() {
  if (!isShooting) return;
  // A flame that is not the weapon's child does not inherit its scale, so it is copied.
  if (FX && FX->object.Parent() != &object) FX->transform.SetLocalScale(transform.Scale());
  burning += engine::DeltaTime();
  timer += engine::DeltaTime();
  if (timer <= DamageRate || Reach() <= 0) return;
  // Taking the difference of two world points makes the direction follow the weapon's rotation.
  const engine::Vec2 way = transform.ToWorld(Offset) - transform.Position();
  const engine::Hit hit = engine::CastCircle(transform.Position(), Radius, way.Normalized(), Reach(), layerDamage);
  if (!hit) return;
  timer = 0;
  if (GameUnit* unit = GameUnit::Of(*hit.collider)) Burn(*unit);
}

void FlameGun2::Burn(GameUnit& unit) { unit.TakeDamage(damage, Owner.Get()); }

void GunTest::Fields(engine::FieldList& f) {
  FlameGun2::Fields(f);
  f.Require("FX");
}

void GunTest::Burn(GameUnit& unit) { unit.TakeDamage(damage, true); }

}  // namespace ZD
