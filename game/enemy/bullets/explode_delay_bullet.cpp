/*
 * Turns the end of a flight into a landing with a fuse. OnFar leads to DropToGround, which either
 * bursts and despawns at once or runs Delay for the countdown, the alert, the burst and a short
 * rest. ExecuteFX only shows the burst; Explode does the damage.
 */
#include "game/enemy/bullets/explode_delay_bullet.h"

#include "engine/anim/animator.h"
#include "engine/audio/sound.h"
#include "engine/physics/collider.h"
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<ExplodeDelayBullet> registered;

static constexpr float REST = 0.2f;  // seconds between the burst and its mark

void ExplodeDelayBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("OnDrop", OnDrop)("OnExplode", OnExplode)("DamageRadius", DamageRadius)("Layers", Layers);
  f("fxExplosion", fxExplosion)("DestroyedMarkPrefab", DestroyedMarkPrefab)("scaleFX", scaleFX);
  f("fxExplosionOffset", fxExplosionOffset)("countDownTime", countDownTime)("alertTime", alertTime);
  f("anim", anim)("animAlert", animAlert)("gAlert", gAlert)("soundExplosion", soundExplosion);
  f("ExecuteFX", &ExplodeDelayBullet::ExecuteFX);
}

// Delay hides the alert only after the burst, so a life cut short could leave it showing for the
// next one.
void ExplodeDelayBullet::OnEnabled() {
  if (gAlert) gAlert->SetActive(false);
}

// Its way ends there, but not itself.
void ExplodeDelayBullet::OnFar() {
  // The limit is lifted first; a bullet lying beyond it could otherwise count as far again and
  // start a second countdown.
  LimitDistance({}, 0);
  OnMaxDistance.Raise();
  DropToGround();
}

void ExplodeDelayBullet::DropToGround() {
  if (countDownTime > 0) {
    Run(Delay());
    return OnDrop.Raise();
  }
  OnDrop.Raise();
  ExecuteFX();
  Explode();
  Despawn();
}

// With the default times it bursts 5 + 1 = 6 seconds after landing and despawns at 6.2.
engine::Routine ExplodeDelayBullet::Delay() {
  if (gAlert) gAlert->SetActive(true);
  ShowStatus(1);
  co_await engine::Seconds(countDownTime);
  ShowStatus(2);
  co_await engine::Seconds(alertTime);
  ExecuteFX();
  Explode();
  if (gAlert) gAlert->SetActive(false);
  co_await engine::Seconds(REST);
  Despawn();
}

void ExplodeDelayBullet::ShowStatus(float status) {
  for (const auto& shown : {anim, animAlert})
    if (shown) shown->Set("Status", status);
}

// It only switches the collider on, so whoever calls it must have switched that off before.
void ExplodeDelayBullet::CollideDelay(float delay) {
  engine::After(delay, {this, [this] { collider->SetEnabled(true); }});
}

void ExplodeDelayBullet::ExecuteFX() {
  if (fxExplosion) Utils::Spawn(*fxExplosion, transform.ToWorld(fxExplosionOffset)).transform.SetScale(scaleFX);
  if (DestroyedMarkPrefab) Utils::Spawn(*DestroyedMarkPrefab, transform.Position());
}

// Without rings there is neither damage nor OnExplode, though ExecuteFX still shows its effects.
void ExplodeDelayBullet::Explode() {
  if (DamageRadius.empty()) return;
  DamageInRings(transform.Position(), DamageRadius, damage, Layers, Shooter());
  OnExplode.Raise();
}

void ExplodeDelayBullet::Despawn() {
  engine::PlayOnce(soundExplosion);
  EnemyBullet::Despawn();
}

}  // namespace ZD
