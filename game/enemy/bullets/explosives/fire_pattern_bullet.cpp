/*
 * Lays one big fire where a shell lands and then rows of small ones around it. Explosion stops the
 * shell and starts Spread, which asks the virtual Row for the places of each row and starts a Burn
 * for each place. Every Burn shows its effect, waits, and strikes by itself, while the hidden
 * shell stays until the last has struck. The derived classes choose the places, and some also the
 * pauses or the way of striking.
 */
#include "game/enemy/bullets/explosives/fire_pattern_bullet.h"

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/pool/spawn.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<NewFireShapeBullet> registeredPlus;
static const engine::Registered<TankRocketBulletX0> registeredCross;
static const engine::Registered<MiniBoss19_Bullet> registeredRays;
static const engine::Registered<ExplosionFireShape> registeredShape;
static const engine::Registered<ExplosionFireShapeQuorrCustom> registeredCustom;

void FirePatternBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f.Required("icon", icon)("soundExplosion", soundExplosion)("layerTakeDamage", layerTakeDamage);
  f("fxBigFire", big.fx)("rotateBigFx", big.rotate)("scaleBigFx", big.scale)("offsetBigFx", offsetBigFx);
  f("fxSmallFire", small.fx)("rotateSmallFx", small.rotate)("scaleSmallFx", small.scale);
  f("damageRadiusSmallFX", big.damageRadius)("damageRadiusBigFX", small.damageRadius);  // crosswise
  f("row", row)("timedelayFX", timedelayFX)("distanceFX", distanceFX)("Explosion", &FirePatternBullet::Explosion);
}

void FirePatternBullet::OnEnabled() {
  // Only an empty handler is filled, so a derived class can set its own before it calls this.
  if (!OnMaxDistanceReached) OnMaxDistanceReached = [this](Bullet&) { Explosion(); };
  icon->SetActive(true);
}

void FirePatternBullet::Explosion() {
  Halt();
  icon->SetActive(false);
  Run(Spread());
}

engine::Routine FirePatternBullet::Spread() {
  // `last` begins as the big fire, so there is something to wait for even with no rows.
  engine::RoutineHandle last = Run(Burn(big, transform.ToWorld(offsetBigFx), 1));
  for (int number = 1; number <= row; ++number) {
    co_await engine::Seconds(timedelayFX);
    // The places are worked out once for each row and kept through the pauses between its fires.
    for (const engine::Vec2 place : Row(number)) {
      if (PauseBeforeFire() > 0) co_await engine::Seconds(PauseBeforeFire());
      last = Run(Burn(small, place, smallShare));
    }
  }
  co_await engine::Seconds(damageDelay);
  // The fires are routines of this shell and read its damage, so it must not despawn before the
  // last of them has struck.
  co_await last;
  Despawn();
}

// The fire is taken by value, since the routine still needs its radius after the wait.
engine::Routine FirePatternBullet::Burn(Fire fire, engine::Vec2 place, float share) {
  if (!fire.fx) co_return;
  Utils::Spawn(*fire.fx, place, fire.rotate).transform.SetLocalScale(fire.scale);
  engine::PlayOnce(soundExplosion);
  co_await engine::Seconds(damageDelay);
  // Only one collider is looked at. If it belongs to no unit, this fire hurts nobody.
  const engine::Collider* first = engine::FirstInCircle(place, fire.damageRadius, layerTakeDamage);
  // A damage of 20 with a share of 0.5 takes 10.
  if (GameUnit* unit = first ? GameUnit::Of(*first) : nullptr) Strike(*unit, damage * share);
}

void FirePatternBullet::Strike(GameUnit& unit, float amount) { unit.TakeDamage(amount, Shooter()); }

// They stand whole degrees apart, so that some rings leave a gap.
std::vector<engine::Vec2> FirePatternBullet::Ring(engine::Vec2 middle, int number, int count, int firstAngle) const {
  std::vector<engine::Vec2> places;
  const float radius = distanceFX * static_cast<float>(number);
  for (int i = 0; i < count; ++i) {
    // The division drops the remainder: 7 fires stand 51 degrees apart, which leaves 54 between
    // the last and the first. A count of 0 never gets here and gives an empty row.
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
  // Four fires from 45 degrees on stand at 45, 135, 225 and 315.
  if (exploseType == EExploseType::XCross) return Ring(transform.Position(), number, 4, 45);
  // A startNumb of 6 gives rings of 6, 10 and 14 fires. With 0 the first ring is empty and the
  // second has 4.
  return Ring(transform.Position(), number, 4 * (number - 1) + startNumb, 0);
}

void MiniBoss19_Bullet::Fields(engine::FieldList& f) {
  FirePatternBullet::Fields(f);
  // "numbFx" fills `row`, the number of rings, while "numbRow" is the number of fires in each.
  f.Required("Trail", Trail)("numbRow", numbRow)("numbFx", row)("timedelayExploseDamage", damageDelay);
}

void MiniBoss19_Bullet::OnEnabled() {
  // This has to be set before the base class's OnEnabled, which would otherwise put in a handler
  // that leaves the trail on.
  OnMaxDistanceReached = [this](Bullet&) {
    Trail->SetActive(false);
    Explosion();
  };
  Trail->SetActive(true);
  FirePatternBullet::OnEnabled();
}

void ExplosionFireShape::Fields(engine::FieldList& f) {
  FirePatternBullet::Fields(f);
  f("offsetSmallFx", offsetSmallFx)("timedelayAttack", damageDelay);
}

std::vector<engine::Vec2> ExplosionFireShape::Row(int number) const {
  return Around(number, {{0, 1}, {0, -1}, {-1, 0}, {1, 0}});
}

std::vector<engine::Vec2> ExplosionFireShape::Around(int number, std::vector<engine::Vec2> ways) const {
  const engine::Vec2 middle = transform.ToWorld(offsetSmallFx);
  // The ways aren't normalized: in row 2 at a distance of 0.2, {1, 0} lands 0.4 from the middle,
  // but {1, 1} about 0.57.
  for (engine::Vec2& way : ways) way = middle + way * distanceFX * static_cast<float>(number);
  return ways;
}

void ExplosionFireShapeQuorrCustom::Fields(engine::FieldList& f) {
  ExplosionFireShape::Fields(f);
  f("XExplode", XExplode)("CrossExplode", CrossExplode)("CircleExplode", CircleExplode);
  f("NumberCircle", NumberCircle)("TimeCircleWait", TimeCircleWait);
}

void ExplosionFireShapeQuorrCustom::Setup(int choice, float timeCircleWait, float fxDelay) {
  TimeCircleWait = timeCircleWait;
  timedelayFX = fxDelay;
  // Both delays are already taken over by now, even if the choice is out of range.
  if (choice < 1 || choice > 3) return;
  XExplode = choice == 1;
  CrossExplode = choice == 2;
  CircleExplode = choice == 3;
}

std::vector<engine::Vec2> ExplosionFireShapeQuorrCustom::Row(int number) const {
  if (XExplode) return Around(number, {{-1, 1}, {1, 1}, {1, -1}, {-1, -1}});
  if (CrossExplode) return ExplosionFireShape::Row(number);
  // With a NumberCircle of 8 the rings have 8, 16 and 24 fires. If no shape is set the count is 0,
  // and only the big fire burns.
  return Ring(transform.Position(), number, CircleExplode ? number * NumberCircle : 0, 0);
}

// Unlike the base class, this doesn't pass on the shooter.
void ExplosionFireShapeQuorrCustom::Strike(GameUnit& unit, float amount) { unit.TakeDamage(amount, true); }

}  // namespace ZD
