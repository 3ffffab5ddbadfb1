/*
 * Keeps a beam between the bullet and Tarrget. In each frame Measure casts a circle along the way
 * and fits the collider to what it finds, and then Draw stretches the line while the bullet is
 * shooting. Both share the state in flash with the hit effects, which are placed at the cast's hit
 * point if there is one. OnEnabled resets that state, and the first Draw starts the time after
 * which the beam despawns.
 */
#include "game/enemy/bullets/flashes/flash_bullet.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/effects/lightning_fx_raylight.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

static const engine::Registered<FlashBullet> registered;

constexpr float BITE = 0.2f;  // how far it is drawn into what it strikes

void FlashBullet::Fields(engine::FieldList& f) {
  HitEnemyBullet::Fields(f);
  f.Required("prfFXLightning", prfFXLightning).Required("Tarrget", Tarrget).Required("SetupCollider", SetupCollider);
  f("TimeExist", TimeExist)("SizeOfTakeDame", SizeOfTakeDame)("OffsetRandom", OffsetRandom);
  f("WidthOfTakeDame", WidthOfTakeDame)("OffsetSkipWeapon", OffsetSkipWeapon)("layer", layer)("effectNew", effectNew);
}

// Replaces the whole state, so no line or hit of an earlier use is left. The random length is
// drawn once here, which keeps it steady from frame to frame.
void FlashBullet::OnEnabled() { flash = {.randomOff = engine::RandomFloat(0, OffsetRandom)}; }

void FlashBullet::OnDisabled() {
  // The line is an object of its own and has to be hidden apart from the bullet.
  if (flash.fxLightning) flash.fxLightning->HideLine();
  WeaponColider.clear();
  HitEnemyBullet::OnDisabled();
}

void FlashBullet::OnFrame() {
  const engine::Vec2 direction = engine::Vec2(Tarrget->transform.Position() - transform.Position()).Normalized();
  // Goes before Draw, which reads the hit point found here.
  Measure(direction);
  bulletSpeed = 0;
  if (IsShooting()) Draw(direction);
}

void FlashBullet::Measure(engine::Vec2 direction) {
  const engine::Vec2 here = transform.Position();
  const float radius = WidthOfTakeDame / 2;
  // The circle starts its own radius ahead: at a width of 0.4 its centre is 0.2 further on, so its
  // rear edge lies at the bullet and not behind it.
  const auto cast = [&](float skipped) {
    return CastCircle(here + direction * (skipped + radius), radius, direction, SizeOfTakeDame + flash.randomOff,
                      layer);
  };
  engine::Hit hit = cast(0);
  const bool isWeapon = hit && std::ranges::count(WeaponColider, hit.collider, &engine::Ref<engine::Collider>::Get) > 0;
  // The weapon's own colliders would stop the beam at its root, so a second cast begins beyond
  // them.
  if (isWeapon) hit = cast(OffsetSkipWeapon);
  flash.checkCollider = static_cast<bool>(hit);
  // With nothing behind the weapon, the collider keeps its last size. checkCollider is already
  // false, so Draw aims at the target.
  if (isWeapon && !hit) return;
  if (hit) flash.hitPointCollider = hit.point;
  const float length = hit ? (hit.point - here).Length() : SizeOfTakeDame;
  SetupCollider->SetSize({WidthOfTakeDame, length});
  // Centred at half the length plus BITE: a length of 5 gives a centre at 2.7, so the box runs
  // from 0.2 to 5.2 and reaches into what was struck.
  SetupCollider->SetOffset({0, length / 2 + BITE});
}

void FlashBullet::Draw(engine::Vec2 direction) {
  // Happens once for each use, so TimeExist counts from the first frame drawn and not from
  // enabling.
  if (!flash.fxLightning) {
    flash.fxLightning = Utils::Spawn(*prfFXLightning, {});
    Run(Expire());
  }
  const engine::Vec2 here = transform.Position(), struck = flash.hitPointCollider;
  const engine::Vec2 aim = engine::Vec2(Tarrget->transform.Position()) + direction * flash.randomOff;
  // A hit 5 units away is drawn to 5.2. Without a hit the line ends beyond the target by the
  // random length.
  flash.fxLightning->ShowLine(here, flash.checkCollider ? struck + (struck - here).Normalized() * BITE : aim);
}

engine::Routine FlashBullet::Expire() {
  co_await engine::Seconds(TimeExist);
  Despawn();
}

void FlashBullet::OnEnter(engine::Collider& other) {
  // Stored before the base handles the touch, as PlayFx falls back on it when the cast has hit
  // nothing.
  flash.VectorFx = other.transform.Position();
  HitEnemyBullet::OnEnter(other);
}

void FlashBullet::ImpactGameUnit(GameUnit& unit) {
  if (&unit == Shooter()) return;
  Hit(unit);
  PlayFxNew();
}

void FlashBullet::ImpactObstacle(engine::Collider& obstacle) {
  if (!canImpactObstacle) return;
  PositionImpact = obstacle.ClosestPoint(transform.Position());
  PlayFxNew();
}

void FlashBullet::PlayFxNew() {
  Mark strike(effectNew, flash.checkCollider ? flash.hitPointCollider : engine::Vec2(Tarrget->transform.Position()));
  if (!strike) return;
  strike.Get()->transform.SetLocalScale(scaleEffectHit);
  if (effectHit) strike.Get()->transform.SetAngle(effectHit->transform.Angle());
  // The mark is a local of this call, so it is handed to the bullet to stay for TimeExist seconds.
  strike.LeaveTo(*this, TimeExist);
}

void FlashBullet::PlayFx() {
  PositionImpact = flash.checkCollider ? flash.hitPointCollider : flash.VectorFx;
  HitEnemyBullet::PlayFx();
}

}  // namespace ZD
