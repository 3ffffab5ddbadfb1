/*
 * Casts a circle along the flame and burns the first thing it meets on layerDamage. The reach
 * grows in steps from nothing to SensorDistance while it burns, and Shot starts that over. GunTest
 * changes only what it requires and how it deals the damage.
 */
#include "game/enemy/weapons/patterns/flame_gun_2.h"

#include <algorithm>
#include <cmath>

#include "engine/physics/query.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<FlameGun2> registered;
static const engine::Registered<GunTest> registeredTest;

constexpr float GROWS_EVERY = 0.1f;

void FlameGun2::Fields(engine::FieldList& f) {
  FlameWeapon::Fields(f);
  f("Offset", Offset)("layerDamage", layerDamage)("Radius", Radius);
  f("OffsetDistanceFX", OffsetDistanceFX)("timeDelayAttack", timeDelayAttack);
}

void FlameGun2::SetFx(engine::ParticleSystem* flame) {
  FX = flame;
  Setup();
}

void FlameGun2::Shot() {
  burning = 0;
  FlameWeapon::Shot();
}

float FlameGun2::distanceDamage() const {
  if (timeDelayAttack <= GROWS_EVERY) return SensorDistance;
  // With a reach of 2 and timeDelayAttack 1, after 0.37 seconds three whole steps are done, so it
  // reaches 2 * 0.3 = 0.6.
  return SensorDistance * std::min(1.0f, std::floor(burning / GROWS_EVERY) * GROWS_EVERY / timeDelayAttack);
}

void FlameGun2::OnFrame() {
  if (!Burns()) return;
  // A flame that is not a child of this object does not take on its scale, so it is copied.
  if (FX && FX->object.Parent() != &object) FX->transform.SetLocalScale(transform.Scale());
  burning += engine::DeltaTime();
  timer += engine::DeltaTime();
  if (timer <= DamageRate || distanceDamage() <= 0) return;
  const engine::Vec2 way = transform.ToWorld(Offset) - transform.Position();
  const engine::Hit hit =
      engine::CastCircle(transform.Position(), Radius, way.Normalized(), distanceDamage(), layerDamage);
  if (!hit) return;
  // Only a hit starts the wait again. After a miss the next frame casts anew, while a collider
  // without a unit uses up the tick.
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
