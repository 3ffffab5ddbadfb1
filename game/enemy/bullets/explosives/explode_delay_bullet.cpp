/*
 * Brings a bomb to rest, counts down, and deals its damage in rings. DropToGround is the way in
 * and runs once in each life; it either bursts at once or starts Delay, which goes through the
 * warning stages first. Explode leaves the damage to the virtual HurtInRings and the blast's place
 * to BlastPlace, which is where the derived bombs differ. DualBullet sits beside such a bomb and
 * brings a pair down together.
 */
#include "game/enemy/bullets/explosives/explode_delay_bullet.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<ExplodeDelayBullet> registered;
static const engine::Registered<ExplodeBulletV2New> registeredCracker;
static const engine::Registered<ShockGunDelayE> registeredCharge;
static const engine::Registered<DualBullet> registeredDual;

static constexpr float REST = 0.2f;  // seconds between the burst and its mark

void ExplodeDelayBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("OnDrop", OnDrop)("OnExplode", OnExplode)("DamageRadius", DamageRadius)("Layers", Layers);
  f("fxExplosion", fxExplosion)("DestroyedMarkPrefab", DestroyedMarkPrefab)("scaleFX", scaleFX);
  f("fxExplosionOffset", fxExplosionOffset)("countDownTime", countDownTime)("alertTime", alertTime);
  f("anim", anim)("animAlert", animAlert)("gAlert", gAlert)("soundExplosion", soundExplosion);
  f("ExecuteFX", &ExplodeDelayBullet::ExecuteFX)("DropToGround", &ExplodeDelayBullet::DropToGround);
}

void ExplodeDelayBullet::OnEnabled() {
  isDown = false;
  // A handler that is already set stays, and then it has to call DropToGround itself if the bomb
  // is to burst at the end of its path.
  if (!OnMaxDistanceReached) OnMaxDistanceReached = [this](Bullet&) { DropToGround(); };
  if (gAlert) gAlert->SetActive(false);
  ShowStatus(0);
}

void ExplodeDelayBullet::DropToGround() {
  // The flag is set and its old value tested in one step, so a later call, such as one from a
  // partner's DualBullet, changes nothing until OnEnabled clears it.
  if (std::exchange(isDown, true)) return;
  Halt();
  if (countDownTime > 0) {
    Run(Delay());
  } else {
    ExecuteFX();
    Explode();
    Despawn();
  }
  OnDrop.Raise();
}

engine::Routine ExplodeDelayBullet::Delay() {
  if (gAlert) gAlert->SetActive(true);
  ShowStatus(1);
  // With 5 and 1 seconds the blast comes at 6, and the mark and the end at 6.2.
  co_await engine::Seconds(countDownTime);
  ShowStatus(2);
  co_await engine::Seconds(alertTime);
  ShowBlast();
  Explode();
  if (gAlert) gAlert->SetActive(false);
  co_await engine::Seconds(REST);
  LeaveMark();
  Despawn();
}

void ExplodeDelayBullet::ShowStatus(float status) {
  for (const auto& shown : {anim, animAlert})
    if (shown) shown->Set("Status", status);
}

void ExplodeDelayBullet::CollideDelay(float delay) {
  collider->SetEnabled(false);
  engine::After(delay, {this, [this] { collider->SetEnabled(true); }});
}

void ExplodeDelayBullet::ExecuteFX() {
  ShowBlast();
  LeaveMark();
}

void ExplodeDelayBullet::ShowBlast() {
  if (fxExplosion) Utils::Spawn(*fxExplosion, BlastPlace()).transform.SetScale(scaleFX);
}

void ExplodeDelayBullet::LeaveMark() {
  if (DestroyedMarkPrefab) Utils::Spawn(*DestroyedMarkPrefab, transform.Position());
}

void ExplodeDelayBullet::Explode() {
  // Without rings there is neither damage nor an OnExplode.
  if (DamageRadius.empty()) return;
  HurtInRings();
  OnExplode.Raise();
}

void ExplodeDelayBullet::Despawn() {
  if (!IsOver()) engine::PlayOnce(soundExplosion);
  EnemyBullet::Despawn();
}

ExplodeBulletV2New::ExplodeBulletV2New() {
  countDownTime = 1;
  alertTime = 0.5f;
}

void ExplodeBulletV2New::Fields(engine::FieldList& f) {
  ExplodeDelayBullet::Fields(f);
  f("MultiTakeDamageEnemy", MultiTakeDamageEnemy);
}

void ExplodeBulletV2New::SetUp(float radius, engine::LayerMask layers, float multi) {
  // All rings get the same radius, and the alert is scaled by that number too, so both change
  // together.
  for (auto& ring : DamageRadius) ring.Radius = radius;
  if (gAlert) gAlert->transform.SetScale(radius);
  Layers = layers;
  MultiTakeDamageEnemy = multi;
}

void ExplodeBulletV2New::HurtInRings() {
  DamageInRings(transform.Position(), DamageRadius, damage, Layers, Shooter(), MultiTakeDamageEnemy);
}

void ShockGunDelayE::Fields(engine::FieldList& f) {
  ExplodeDelayBullet::Fields(f);
  f("TargetFx", TargetFx)("layer", layer)("OnWall", OnWall)("OnUnit", OnUnit);
}

engine::Vec3 ShockGunDelayE::BlastPlace() const {
  // The offset is measured from TargetFx if there is one, else from the bomb itself.
  return (TargetFx ? TargetFx->transform : transform).ToWorld(fxExplosionOffset);
}

void ShockGunDelayE::OnEnter(engine::Collider& other) {
  // A wall never gets to the base class, so touching one only raises the event.
  layer.Has(other.object.Layer()) ? OnWall.Raise() : ExplodeDelayBullet::OnEnter(other);
}

void ShockGunDelayE::ImpactGameUnit(GameUnit& unit) {
  ExplodeDelayBullet::ImpactGameUnit(unit);
  OnUnit.Raise();
}

void DualBullet::Fields(engine::FieldList& f) { f.Required("thisBullet", thisBullet); }

void DualBullet::PathEnd() {
  if (!partner) return thisBullet->Launch({.speed = bulletSpeed, .angle = transform.Angle()});
  // The other bomb is fetched first: without a countdown, dropping this one despawns it at once,
  // and OnDisabled then clears `partner`. The reference is checked again because that burst may
  // end the other bomb as well.
  const engine::LifeRef<ExplodeDelayBullet> other = partner->thisBullet.Get();
  thisBullet->DropToGround();
  if (other) other->DropToGround();
}

}  // namespace ZD
