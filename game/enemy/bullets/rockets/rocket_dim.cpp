/*
 * Drops rockets on a marked place, where they end at once or after a countdown. Init prepares the
 * rocket and starts RunBullet, which waits, falls, and then either despawns or sticks in the
 * ground and counts down. Despawn shows the burst once and calls the launcher back. The subclasses
 * replace the blast's damage and the look of the fall, the landing and the explosion.
 */
#include "game/enemy/bullets/rockets/rocket_dim.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/enemy/bullets/rockets/rocket.h"

namespace ZD {

static const engine::Registered<RocketDim> registered;
static const engine::Registered<RocketDimSurvival> registeredSurvival;
static const engine::Registered<RocketSkyBullet> registeredSky;

constexpr float LANDED = 0.15f;  // above its destination

void RocketDim::Fields(engine::FieldList& f) {
  FusedBullet::Fields(f);
  f("FX", FX)("SmokeAnchor", SmokeAnchor)("ExplosionFXPrefab", ExplosionFXPrefab);
  f("AttackWarningPrefab", AttackWarningPrefab)("icon", icon).Required("iconSprite", iconSprite);
  f("soundExplosion", soundExplosion)("delayFallDown", delayFallDown)("colliderOnFall", colliderOnFall);
  f("rocketOnGround", rocketOnGround);
}

void RocketDim::Init() {
  // Landing changes the collider and the layer, so a rocket that is used again needs both put
  // back.
  collider->SetEnabled(colliderOnFall);
  iconSprite->sorting.layer = "Bullet";
  LimitDistance(transform.Position(), MaxDistance());
  if (FX && !smoke) smoke = Utils::Spawn(*FX, (SmokeAnchor ? SmokeAnchor->transform : transform).Position());
  if (target) destination = target->transform.Position();
  Run(RunBullet());
}

engine::Routine RocketDim::RunBullet() {
  co_await FallTo(LANDED);
  if (!rocketOnGround) co_return Despawn();
  collider->SetEnabled(true);
  iconSprite->sorting.layer = "Obstacle";
  ShowLanding();
  // The callback is not emptied here, since Burst calls it a second time.
  OnGround(tenLuaSoMay);
  EndTrail(std::exchange(smoke, nullptr).Get());
  co_await CountDown();
}

engine::Routine RocketDim::FallTo(float height) {
  // The mark is a local, so it lives through the wait and the fall, until this routine ends.
  const Mark warningSign(AttackWarningPrefab, destination);
  co_await engine::Seconds(delayFallDown);
  ShowFall();
  // The second test asks for a downward course: Up().y = -1 at speed 8 gives -8 and falls, while a
  // climb or speed 0 would never get down to the height, and ends the loop.
  while (transform.Position().y > destination.y + height && transform.Up().y * bulletSpeed < 0) {
    transform.Move(transform.Up() * (bulletSpeed * engine::DeltaTime()));
    if (smoke && SmokeAnchor) {
      smoke->transform.SetPosition(SmokeAnchor->transform.Position());
      smoke->transform.SetAngle(SmokeAnchor->transform.Angle());
    }
    co_await engine::NextFrame();
  }
}

void RocketDim::ShowLanding() {
  if (icon) icon->Trigger("OnGround");
}

void RocketDim::Burst() {
  if (ExplosionFXPrefab) Utils::Spawn(*ExplosionFXPrefab, transform.Position()).transform.SetLocalScale(BlastScale());
  if (DestroyedMarkPrefab) Utils::Spawn(*DestroyedMarkPrefab, transform.Position());
  if (soundExplosion) SoundManager::PlaySoundFx(soundExplosion);
  OnImpact.Raise();
  // A rocket that ends in the air or doesn't stick makes its one OnGround call here.
  std::exchange(OnGround, {})(tenLuaSoMay);
}

void RocketDim::Despawn() {
  if (IsOver() || std::exchange(hasBurst, true)) return;
  Burst();
  std::exchange(OnDestroyCallback, {})(tenLuaSoMay);
  FusedBullet::Despawn();
}

void RocketDim::OnDisabled() {
  FusedBullet::OnDisabled();
  EndTrail(std::exchange(smoke, nullptr).Get());
  OnGround = {};
  OnDestroyCallback = {};
  // Left set, it would keep a rocket that is used again from despawning.
  hasBurst = false;
}

void RocketDimSurvival::Fields(engine::FieldList& f) {
  RocketDim::Fields(f);
  f("exploseDamage", exploseDamage);
}

void RocketDimSurvival::SetBlast(float radius, float most) {
  // Without rings there is none to resize. A radius of 2 scales the alert to 0.55 * 2 = 1.1.
  if (!DamageRadius.empty()) DamageRadius[0].Radius = radius;
  if (AlertGameObj) AlertGameObj->transform.SetScale(ALERT_SCALE * radius);
  exploseDamage = most;
}

void RocketSkyBullet::Fields(engine::FieldList& f) {
  RocketDimSurvival::Fields(f);
  f("ScaleFx", ScaleFx);
}

void RocketSkyBullet::ShowFall() {
  if (icon) icon->Play("Down");
}

}  // namespace ZD
