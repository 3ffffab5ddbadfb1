/*
 * Fades sprites over the player's view, for ink when SquidOn is called and for petals when a
 * flower's burst hurts the vehicle. Both go through Splash, which shows the blots as the last
 * splash left them, and moves and reshapes them once they are hidden. The blots belong to one
 * shared instance, so splashes from different bullets work on the same sprites.
 */
#include "game/enemy/bullets/splash_bullets.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/battle/hazards/weather.h"
#include "game/core/pool/spawn.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<SquidBullet> registeredInk;
static const engine::Registered<BulletFlower> registeredFlower;

// Alpha is cut off at 1 when drawn, so of the way from 255 to 0 only the last 1/255 can be seen as
// a fade.
constexpr float THICK_INK = 255;  // it stays opaque for most of its time

static void ScaleBetween(engine::Transform& blot, float least, float most) {
  const float scale = engine::RandomFloat(least, most);
  blot.SetLocalScale({scale, scale, scale});
}

void SplashBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("pointRandom", pointRandom)("radius", radius)("timeSquidLife", timeSquidLife);
}

void SplashBullet::Splash(float fromAlpha, float toAlpha, void (*scatter)(engine::Transform&)) const {
  if (!QuorrToFxFollow::Instance) return;
  std::vector<engine::SpriteRenderer*> blots;
  QuorrToFxFollow::Instance->object.Collect(blots);
  // The shorter list sets the limit: five blots and three points make three blots show.
  for (size_t i = 0; i < blots.size() && i < pointRandom.size(); ++i) {
    engine::SpriteRenderer* blot = blots[i];
    const engine::Vec3 next = pointRandom[i] + engine::Vec3(engine::RandomInCircle(radius));
    // A splash may come while the last one still fades, and two tweens would then write the same
    // alpha.
    engine::KillTweens(*blot);
    blot->SetEnabled(true);
    blot->color.a = 1;
    // The callbacks capture the blot and copies, not the bullet, so the fade doesn't depend on the
    // bullet that began it.
    engine::Vary(blot, fromAlpha, toAlpha, timeSquidLife, [blot](float alpha) {
      blot->color.a = std::min(alpha, 1.0f);
    }).OnComplete([blot, next, scatter] {
      blot->SetEnabled(false);
      blot->transform.SetLocalPosition(next);
      scatter(blot->transform);
    });
  }
}

void SquidBullet::Fields(engine::FieldList& f) {
  SplashBullet::Fields(f);
  f("SquidOn", &SquidBullet::SquidOn);
}

void SquidBullet::SquidOn() {
  Splash(THICK_INK, 0, [](engine::Transform& blot) {
    ScaleBetween(blot, 3, 5);
    blot.SetAngle(engine::RandomFloat(0, 360));
  });
}

void BulletFlower::Fields(engine::FieldList& f) {
  SplashBullet::Fields(f);
  f("_fxBigFire", _fxBigFire)("_rotateBigFx", _rotateBigFx)("_scaleBigFx", _scaleBigFx)("_offsetBigFx", _offsetBigFx);
  f("_damageRadiusBigFX", _damageRadiusBigFX)("_layerTakeDamage", _layerTakeDamage);
  f("timedelayExploseDamage", timedelayExploseDamage);
}

void BulletFlower::OnEnabled() {
  // A handler that is already set is kept.
  if (!OnMaxDistanceReached) OnMaxDistanceReached = [this](Bullet&) { Run(Explose()); };
}

engine::Routine BulletFlower::Explose() {
  if (!_fxBigFire) co_return;
  // Taken before the wait, so the damage falls where the fire was shown.
  const engine::Vec2 place = transform.ToWorld(_offsetBigFx);
  Utils::Spawn(*_fxBigFire, place, _rotateBigFx).transform.SetLocalScale(_scaleBigFx);
  Halt();
  co_await engine::Seconds(timedelayExploseDamage);
  const engine::Collider* struck = engine::FirstInCircle(place, _damageRadiusBigFX, _layerTakeDamage, &object);
  if (GameUnit* unit = struck ? struck->object.Get<GameUnit>() : nullptr) {
    unit->TakeDamage(damage, true);
    if (BattleTargets::Current().Vehicle == unit)
      Splash(1, 0.1f, [](engine::Transform& petal) { ScaleBetween(petal, 1, 1.5f); });
  }
  Despawn();
}

}  // namespace ZD
