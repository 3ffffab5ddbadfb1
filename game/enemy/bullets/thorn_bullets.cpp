/*
 * Spikes that prick once, a carrier that plants them as it goes, and a gate that leads a child
 * bullet along a wave. A spike's life is one routine, and its collider decides when it can hurt.
 * The gate moves itself on a straight line each frame and places the child beside that line. Send
 * must set the weapon before Init, which reads damage and setup from it.
 */
#include "game/enemy/bullets/thorn_bullets.h"

#include <utility>

#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/angles.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<GroundAttack> registeredSpike;
static const engine::Registered<BulletThornB23> registeredThorn;
static const engine::Registered<BulletGroundParent> registeredCarrier;
static const engine::Registered<BulletThornGate> registeredGate;

// --- Spikes

void GroundAttack::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f.Required("colliderDame", colliderDame)("timeDespawn", timeDespawn);
}

engine::Routine GroundAttack::Live() {
  colliderDame->SetEnabled(true);
  // Not awaited, so the spike can already hurt while it grows. With the defaults it hurts for up
  // to 1 second, stands for 7 and wilts for 0.5.
  engine::ScaleTo(transform, 1, 0.2f);
  co_await engine::Seconds(HarmfulTime());
  colliderDame->SetEnabled(false);
  co_await engine::Seconds(timeDespawn);
  co_await engine::ScaleTo(transform, 0, 0.5f);
  Despawn();
}

void GroundAttack::OnEnter(engine::Collider& other) {
  if (!IsLivingVehicle(other)) return;
  other.Get<GameUnit>()->TakeDamage(damage, true);
  // This is what limits the spike to one hit; Live turns the collider on again at the next use.
  colliderDame->SetEnabled(false);
}

void BulletGroundParent::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f.Required("miniBullet", miniBullet)("startDelay", startDelay)("spawnInterval", spawnInterval);
}

engine::Routine BulletGroundParent::Plant() {
  co_await engine::Seconds(startDelay);
  // The loop has no exit of its own: it plants until the routine is ended from outside.
  while (true) {
    GroundAttack& spike = Utils::Spawn(*miniBullet, transform.Position());
    if (weapon) spike.Setup(*weapon, MaxDistance(), transform.Position());
    // Comes after Setup, so the carrier's damage holds whatever Setup does.
    spike.damage = damage;
    co_await engine::Seconds(spawnInterval);
  }
}

// --- Weaving thorns

void BulletThornGate::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f.Required("childBulletPrefabs", childBulletPrefabs)("sinStep", sinStep)("sinDistance", sinDistance);
  f("directSpeed", directSpeed)("flip", flip)("bulletCircle", bulletCircle);
}

void BulletThornGate::OnEnabled() {
  sinDis = 0;
  // With a height of 2 and a speed of 4 it is 0.5, so the wave is full after four frames. A speed
  // of 0 would divide by zero, so the full height is added at once.
  stepUp = directSpeed > 0 ? sinDistance / directSpeed : sinDistance;
}

void BulletThornGate::Send(Weapon& from, engine::Vec2 direction, float step, float height) {
  auto& gate = Utils::Spawn(*from.bulletTemplate, from.transform.Position()).Need<BulletThornGate>();
  gate.weapon = from;
  gate.Init(direction, from.bulletSpeed, step, height, from.MaxDistance);
}

void BulletThornGate::Init(engine::Vec2 way, float speed, float step, float height, float reach) {
  direction = way.Normalized();
  perpenDirection = engine::Rotated(direction, flip ? -90 : 90);
  directSpeed = speed;
  sinStep = step;
  sinDistance = height;
  maxDistance = reach;
  currentDistance = 0;

  const engine::Vec3 here = transform.Position();
  if (!childBullet) childBullet = Utils::Spawn(*childBulletPrefabs, here, 0, &object);
  // If the child ends first, it takes the gate with it.
  childBullet->OnDestroy = {this, [this](Bullet&) { Despawn(); }};
  childBullet->transform.SetPosition(here);
  childBullet->damage = weapon->damage;
  childBullet->Setup(*weapon, MaxDistance(), here);
  if (const engine::Object* aim = weapon->OwnerTarget(); aim && !bulletCircle)
    childBullet->SetAngle(engine::AngleOf(weapon->Owner->transform.Position() - aim->transform.Position()) - 90);
}

void BulletThornGate::OnFrame() {
  const float step = directSpeed * engine::DeltaTime();
  transform.SetPosition(transform.Position() + engine::Vec3(direction * step));
  currentDistance += step;
  if (currentDistance > maxDistance || !childBullet) return Despawn();
  // The phase follows the distance flown, not time: with sinStep 2, the swing peaks at 0.5 and is
  // back at zero at 1. A sinStep of 0 keeps the child on the straight line.
  const float swing = sinStep > 0 ? Utils::Sin(currentDistance / sinStep * 360) : 0;
  childBullet->transform.SetPosition(transform.Position() + engine::Vec3(perpenDirection * (sinDis * swing)));
  sinDis = std::min(sinDistance, sinDis + stepUp);
}

void BulletThornGate::Despawn() {
  // The reference is emptied and the hook cleared first; otherwise the child's end would call back
  // into this method.
  if (const auto child = std::exchange(childBullet, nullptr)) {
    child->OnDestroy = {};
    child->Despawn();
  }
  Utils::Despawn(object);
}

}  // namespace ZD
