/*
 * Carries out two attacks: a rocket that bursts at a point fixed when it is fired, and a fire that
 * strikes its target again and again. Attack starts both; the rocket deals its damage when its
 * flight ends, the fire from a routine that runs on after the call.
 */
#include "game/pvp/world_boss/boss/world_boss_weapons.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bullet.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<WB1BazokaWeapon> registeredBazoka;
static const engine::Registered<WB1BurningWeapon> registeredBurning;

constexpr float BEYOND_TARGET = 2;
constexpr float FARTHEST = 30;  // also without a target, or with one that was put out of reach

void WB1BazokaWeapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("anim", anim)("attackTrigger", attackTrigger)("aoeDamageRadius", aoeDamageRadius);
}

void WB1BazokaWeapon::Attack() {
  OnStartAttack.Raise(*this);
  ShotBullet();
}

void WB1BazokaWeapon::ShotBullet() {
  if (anim) anim->Trigger(attackTrigger);
  const engine::Vec2 here = transform.Position();
  const float far = OwnerTarget() ? (engine::Vec2(OwnerTarget()->transform.Position()) - here).Length() : FARTHEST;
  // Only the distance comes from the target, the direction is the gun's own. A target 12 away
  // gives a flight of 14, no target gives 32.
  const engine::Vec2 end = here - transform.Up() * (std::min(far, FARTHEST) + BEYOND_TARGET);
  Bullet& rocket = SpawnBullet(here, transform.Angle() - 180);
  // The gun may be gone before the rocket lands: then the damage is left out, but the rocket still
  // bursts and despawns.
  const auto burst = [gun = engine::Ref(this), &rocket] {
    if (gun) gun->DealDamageAoe(rocket.transform.Position());
    rocket.OnImpact.Raise();
    rocket.Despawn();
  };
  MoveTo(rocket.transform, end, engine::AtSpeed(bulletSpeed)).Ease(engine::EEase::Linear).OnComplete({&rocket, burst});
}

void WB1BurningWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("anim", anim)("animTrigger", animTrigger)("animDelay", animDelay);
  f("fx", fx)("fxDelay", fxDelay)("hitInterval", hitInterval);
}

void WB1BurningWeapon::Attack() {
  // Renewed on each attack, so one that comes while the fire burns redirects the running routine
  // instead of starting a second.
  tank = OwnerTarget() ? OwnerTarget()->Get<BaseTank>() : nullptr;
  if (burning.IsDone()) burning = Run(Burn());
}

engine::Routine WB1BurningWeapon::Burn() {
  if (anim) anim->Trigger(animTrigger);
  co_await engine::Seconds(animDelay);
  OnStartAttack.Raise(*this);
  if (fx) {
    Utils::Spawn(*fx, transform.Position());
    co_await engine::Seconds(fxDelay);
  }
  // Has no end of its own, so the routine must be stopped from outside before Attack can start
  // another.
  for (;;) {
    if (tank && tank->IsAlive()) tank->TakeTrueStrike(damage, Owner.Get());
    co_await engine::Seconds(hitInterval);
  }
}

}  // namespace ZD
