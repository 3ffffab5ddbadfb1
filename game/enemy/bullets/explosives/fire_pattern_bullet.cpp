#include "game/enemy/bullets/explosives/fire_pattern_bullet.h"

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/pool/spawn.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<NewFireShapeBullet> registeredPlus;
static const engine::Registered<TankRocketBulletX0> registeredCross;

void FirePatternBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f.Required("icon", icon)("soundExplosion", soundExplosion)("layerTakeDamage", layerTakeDamage);
  f("fxBigFire", big.fx)("rotateBigFx", big.rotate)("scaleBigFx", big.scale)("offsetBigFx", offsetBigFx);
  f("fxSmallFire", small.fx)("rotateSmallFx", small.rotate)("scaleSmallFx", small.scale);
  f("damageRadiusSmallFX", big.damageRadius)("damageRadiusBigFX", small.damageRadius);  // crosswise
  f("row", row)("timedelayFX", timedelayFX)("distanceFX", distanceFX);
}

void FirePatternBullet::OnEnabled() {
  if (!OnMaxDistanceReached) OnMaxDistanceReached = [this](Bullet&) { Explosion(); };
  icon->SetActive(true);
}

void FirePatternBullet::Explosion() {
  Halt();
  icon->SetActive(false);
  Run(Spread());
}

engine::Routine FirePatternBullet::Spread() {
  engine::RoutineHandle last = Run(Burn(big, transform.ToWorld(offsetBigFx), 1));
  for (int number = 1; number <= row; ++number) {
    co_await engine::Seconds(timedelayFX);
    for (const engine::Vec2 place : Row(number)) last = Run(Burn(small, place, smallShare));
  }
  co_await engine::Seconds(damageDelay);
  co_await last;
  Despawn();
}

engine::Routine FirePatternBullet::Burn(Fire fire, engine::Vec2 place, float share) {
  if (!fire.fx) co_return;
  Utils::Spawn(*fire.fx, place, fire.rotate).transform.SetLocalScale(fire.scale);
  engine::PlayOnce(soundExplosion);
  co_await engine::Seconds(damageDelay);
  const engine::Collider* first = engine::FirstInCircle(place, fire.damageRadius, layerTakeDamage);
  if (GameUnit* unit = first ? GameUnit::Of(*first) : nullptr) unit->TakeDamage(damage * share, Shooter());
}

// They stand whole degrees apart, so that some rings leave a gap.
std::vector<engine::Vec2> FirePatternBullet::Ring(engine::Vec2 middle, int number, int count, int firstAngle) const {
  std::vector<engine::Vec2> places;
  const float radius = distanceFX * static_cast<float>(number);
  for (int i = 0; i < count; ++i) {
    const int degrees = firstAngle + 360 / count * i;
    places.push_back(middle + engine::Direction(static_cast<float>(degrees)) * radius);
  }
  return places;
}

void NewFireShapeBullet::Fields(engine::FieldList& f) {
  FirePatternBullet::Fields(f);
  f("offsetSmallFx", offsetSmallFx)("smallFireDamageMultiplier", smallShare)("timedelayAttack", damageDelay);
}

void TankRocketBulletX0::Fields(engine::FieldList& f) {
  FirePatternBullet::Fields(f);
  f("exploseType", exploseType)("startNumb", startNumb)("timedelayExploseDamage", damageDelay);
}

std::vector<engine::Vec2> TankRocketBulletX0::Row(int number) const {
  if (exploseType == EExploseType::XCross) return Ring(transform.Position(), number, 4, 45);
  return Ring(transform.Position(), number, 4 * (number - 1) + startNumb, 0);
}

}  // namespace ZD
