/*
 * Keeps a flame lit and deals its damage in ticks. Setup shapes the particles by the reach, Shot
 * lights them, and Stop puts them out. A weapon's OnFrame first asks Burns, then counts the timer
 * up to the next tick. FlameGun hurts its owner's target if that stands within both reach and
 * cone.
 */
#include "game/enemy/weapons/patterns/flame_gun.h"

#include <cmath>
#include <utility>

#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<FlameGun> registered;

constexpr float FLAMES_PER_SPEED = 5;

void FlameWeapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("FX", FX)("FlameStartSize", FlameStartSize)("FlameEndSize", FlameEndSize);
  f("DamageRate", DamageRate)("SensorDistance", SensorDistance);
}

void FlameWeapon::Setup() {
  if (!FX) return;
  FX->speed = FlameSpeed();
  FX->sizeOverLife = {{0, FlameStartSize}, {1, FlameEndSize}};
  // Rate and speed grow together, so the flame is equally dense at any reach. With SensorDistance
  // 2 the speed is 4 and the rate 20.
  FX->rate = FlameSpeed() * FLAMES_PER_SPEED;
  FX->Stop();
}

void FlameWeapon::Shot() {
  OnStartAttack.Raise(*this);
  if (DamageRate > 0) {
    isShooting = true;
    // With DamageRate 1 and SensorDistance 2 the timer starts at 0.5, so the first tick is due
    // after half a second.
    timer = HeadStart();
  } else {
    // An earlier countdown is dropped first, or it would cut the new flame short. As isShooting is
    // not set here, Burns lets no damage through.
    ending.Stop();
    ending = engine::After(1, {this, [this] { Stop(); }});
  }
  isOut = false;
  Light(true);
  PlayFx();
}

void FlameWeapon::Light(bool on) {
  if (FX) on ? FX->Play() : FX->Stop();
}

bool FlameWeapon::Burns() {
  if (!isShooting) return false;
  // Stores the new state and compares it with the old, so the flame is switched only when its
  // owner becomes held or free.
  const bool wasOut = std::exchange(isOut, IsHeld());
  if (wasOut != isOut) Light(!isOut);
  return !isOut;
}

void FlameWeapon::Stop() {
  Light(false);
  isShooting = false;
  OnEndAttack.Raise(*this);
}

void FlameWeapon::OnDisabled() {
  GunWeapon::OnDisabled();
  ending.Stop();
}

void FlameGun::Fields(engine::FieldList& f) {
  FlameWeapon::Fields(f);
  f("SensorAngle", SensorAngle);
}

void FlameGun::OnFrame() {
  if (!Burns()) return;
  timer += engine::DeltaTime();
  if (timer > DamageRate) UpdateSensors();
}

// Who is out of reach is looked for again sooner than who stands beside the cone.
void FlameGun::UpdateSensors() {
  GameUnit* target = OwnerTarget() ? OwnerTarget()->Get<GameUnit>() : nullptr;
  // The timer stays past DamageRate here, so the next frame looks again and a new target is tested
  // at once.
  if (!target) return;
  const engine::Vec2 way = target->transform.Position() - transform.Position();
  if (way.Length() > SensorDistance) {
    timer = HeadStart();
  } else if (CheckHitTarget(way)) {
    timer = engine::DeltaTime();
    target->TakeDamage(damage, true);
  } else {
    timer = 0;
  }
}

bool FlameGun::CheckHitTarget(engine::Vec2 direction) const {
  const engine::Vec2 ahead = transform.ToWorld({0, 1}) - transform.Position();
  return std::abs(engine::AngleBetween(engine::AngleOf(ahead), engine::AngleOf(direction))) < SensorAngle / 2;
}

}  // namespace ZD
