/*
 * Lobs a ball to a place in an arc and then lets the fuse of its base class run. Go starts Fly,
 * which brackets the flight with two calls of SetLanded, so that collider, sorting layer and the
 * landed flag change together. Despawn reads that flag to tell a burst on the ground from an end
 * in the air.
 */
#include "game/enemy/bullets/explosives/parabol_boss4_bullet.h"

#include <utility>

#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<ParabolBoss4Bullet> registered;

void ParabolBoss4Bullet::Fields(engine::FieldList& f) {
  FusedBullet::Fields(f);
  f("FxExplosion", FxExplosion)("offsetFx", offsetFx)("scaleFX", scaleFX)("powerMultiplier", powerMultiplier);
  f("time2MaxScale", time2MaxScale);
}

void ParabolBoss4Bullet::Go(const engine::Vec3& destination) { Run(Fly(destination)); }

engine::Routine ParabolBoss4Bullet::Fly(engine::Vec3 destination) {
  SetLanded(false);
  const engine::Vec3 way = destination - transform.Position();
  // A speed of zero or less gives no flight time instead of a division by zero. With 6 units at
  // speed 3 the flight takes 2 seconds, and a time2MaxScale of 0.5 splits it into 1 second of
  // growing and 1 of shrinking.
  const float seconds = bulletSpeed > 0 ? way.Length() / bulletSpeed : 0;
  engine::ScaleTo(transform, 2, time2MaxScale * seconds);
  engine::ScaleTo(transform, 1, (1 - time2MaxScale) * seconds).Delay(time2MaxScale * seconds);
  co_await engine::JumpTo(transform, destination, -way.y * powerMultiplier, seconds).Ease(engine::EEase::Linear);
  SetLanded(true);
  co_await CountDown();
}

void ParabolBoss4Bullet::SetLanded(bool landed) {
  selfDestroy = landed;
  collider->SetEnabled(landed);
  if (auto* sprite = Get<engine::SpriteRenderer>()) sprite->sorting.layer = landed ? "Obstacle" : "TopObstacle";
}

void ParabolBoss4Bullet::PlayFx() {
  if (FxExplosion) Utils::Spawn(*FxExplosion, transform.ToWorld(offsetFx)).transform.SetScale(scaleFX);
}

void ParabolBoss4Bullet::Despawn() {
  if (IsOver()) return;
  // The flag and the callback are both taken out before the call, so a Despawn from inside it
  // can't repeat the burst. A ball that ends in flight skips this block and leaves just its mark.
  if (std::exchange(selfDestroy, false)) {
    std::exchange(OnExplosionCallback, {})(*this);
    PlayFx();
  }
  if (DestroyedMarkPrefab) Utils::Spawn(*DestroyedMarkPrefab, transform.Position());
  FusedBullet::Despawn();
}

void ParabolBoss4Bullet::OnDisabled() {
  FusedBullet::OnDisabled();
  OnImpact.Clear();
  OnExplosionCallback = {};
}

}  // namespace ZD
