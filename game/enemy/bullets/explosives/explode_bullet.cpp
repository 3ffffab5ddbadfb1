/*
 * Throws a small bomb to a random spot around a burst and lets it lie there. ThrowBullet picks the
 * spot and the flight time, and Fly then runs the jump, the landing and the countdown in one
 * routine. SetLanded switches touch and drawing order together, and Despawn leaves the mark and
 * the sound.
 */
#include "game/enemy/bullets/explosives/explode_bullet.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"

namespace ZD {

static const engine::Registered<ExplodeBullet> registered;

void ExplodeBullet::Fields(engine::FieldList& f) {
  Bullet::Fields(f);
  f("countDownTime", countDownTime)("Anim", Anim)("spriteRenderer", spriteRenderer);
  f("DestroyedMarkPrefab", DestroyedMarkPrefab)("soundExplosion", soundExplosion);
}

void ExplodeBullet::OnCreated() {
  Bullet::OnCreated();
  if (!spriteRenderer) spriteRenderer = Get<engine::SpriteRenderer>();
}

void ExplodeBullet::ThrowBullet(const Throw& how, engine::Vec2 positionExplode) {
  const float way = engine::RandomFloat(how.radiusMin, how.radiusMax);
  const engine::Vec2 landing = positionExplode + engine::Direction(engine::RandomFloat(0, 360)) * way;
  // A throw without a countdown keeps the bomb's own.
  if (how.countDown > 0) countDownTime = how.countDown;
  // A way of 2 at a ratio of 0.5 takes 1 - 0.08 = 0.92 seconds.
  Run(Fly(how, landing, way * how.timeRatioDistance - 0.02f * way * way));
}

engine::Routine ExplodeBullet::Fly(Throw how, engine::Vec2 landing, float seconds) {
  SetLanded(false);
  // This one isn't awaited, so the bomb grows while it jumps.
  engine::ScaleTo(transform, how.scaleRation, how.time2MaxScale * seconds);
  co_await engine::JumpTo(transform, landing, how.jumpPower, seconds).Ease(how.jumpEase);
  co_await engine::ScaleTo(transform, 1, (1 - how.time2MaxScale) * seconds);
  SetLanded(true);
  if (Anim) Anim->Trigger("Grounded");
  // Without a countdown the routine ends here, and the bomb lies until something else despawns it.
  if (countDownTime <= 0) co_return;
  co_await engine::Seconds(countDownTime);
  Arrive();
  Despawn();
}

void ExplodeBullet::SetLanded(bool landed) {
  collider->SetEnabled(landed);
  if (!spriteRenderer) return;
  spriteRenderer->sorting.layer = landed ? Constant::SORTING_LAYER_OBSTACLE : Constant::SORTING_LAYER_TOP_OBSTACLE;
}

void ExplodeBullet::Despawn() {
  // A second call must not leave another mark or play the sound again.
  if (IsOver()) return;
  if (DestroyedMarkPrefab) Utils::Spawn(*DestroyedMarkPrefab, transform.Position());
  engine::PlayOnce(soundExplosion);
  Bullet::Despawn();
}

}  // namespace ZD
