/*
 * Fires bullets along smooth curves through a few points. Each weapon works out its points, spawns
 * the bullet at its own position and calls FireAlong, which sets the speed, starts the flight and
 * raises OnShot. The returned tween lets each weapon add its own ending: one launches the bullet
 * anew, one calls OnFar, one raises OnImpact.
 */
#include "game/enemy/weapons/path_shot_weapon.h"

#include "engine/time/random.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/enemy/weapons/bullet_service.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<CurveThrough2Point> registeredCurve;
static const engine::Registered<BrainWaveWeapon> registeredWave;
static const engine::Registered<BoomerangWeapon> registeredBoomerang;

using engine::Vec2;
using engine::Vec3;

static constexpr float AIMLESS = 8;  // how far it shoots without a target

// A quarter turn to the left that keeps the length: (0, 1) becomes (-1, 0). A way given at full
// length thus yields an offset in proportion to it, a normalized one an offset in units.
static Vec2 Left(Vec2 way) { return {-way.y, way.x}; }

void PathShotWeapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("minBulletSpeed", minBulletSpeed)("moveSpeedCurve", moveSpeedCurve);
}

Vec2 PathShotWeapon::TargetPosition() const {
  if (Owner && Owner->Target) return Owner->Target->transform.Position();
  return Vec2(transform.Position()) + transform.Up() * AIMLESS;
}

engine::Tween PathShotWeapon::FireAlong(Bullet& bullet, const std::vector<Vec3>& points) {
  // Measured from where the bullet is now, so it must already stand at the muzzle.
  const float length = engine::Path(bullet.transform.Position(), points, engine::EPath::CatmullRom).Length();
  const auto* enemy = dynamic_cast<Enemy*>(Owner.Get());
  // Without an enemy as owner, or without its attack range, the length stands in for it and the
  // speed comes out as the plain bulletSpeed.
  const float range = enemy && enemy->AttackRange > 0 ? enemy->AttackRange : length;
  // With a bulletSpeed of 10, a minBulletSpeed of 0.4 and a range of 8, a curve of 4 is flown at
  // 10 * (0.4 + 0.3) = 7, and one of 8 at the full 10. A curve longer than the range goes faster
  // still.
  const float speed = bulletSpeed * (minBulletSpeed + length * (1 - minBulletSpeed) / range);
  engine::Tween flight = engine::MoveAlong(bullet.transform, points, engine::EPath::CatmullRom, engine::AtSpeed(speed))
                             .Ease(moveSpeedCurve);
  FaceWay(flight, bullet.transform);
  OnShot.Raise(bullet);
  return flight;
}

void CurveThrough2Point::Fields(engine::FieldList& f) {
  PathShotWeapon::Fields(f);
  f("offsetMid", offsetMid)("amplitude", amplitude)("isInverse", isInverse);
}

void CurveThrough2Point::Attack() {
  OnStartAttack.Raise(*this);
  const Vec2 here = transform.Position(), target = TargetPosition(), way = target - here;
  // The way is not normalized, so the bend grows with the distance. For a target 10 straight up,
  // an offsetMid of 0.5 and an amplitude of 0.35 put the point 5 ahead and 3.5 to the left.
  const Vec2 aside = Left(way) * (isInverse ? -amplitude : amplitude);
  Bullet& bullet = SpawnBullet(here);
  // At the target the bullet is launched again, at the angle it has by then and at full
  // bulletSpeed, however slow the curve was.
  FireAlong(bullet, {here + way * offsetMid + aside, target}).OnComplete({&bullet, [this, &bullet] {
                                                                            BulletService::ShotBullet(
                                                                                bullet, bullet.damage,
                                                                                {.speed = bulletSpeed,
                                                                                 .angle = bullet.transform.Angle()});
                                                                          }});
  OnEndAttack.Raise(*this);
}

void BrainWaveWeapon::Fields(engine::FieldList& f) {
  PathShotWeapon::Fields(f);
  f("amplitude", amplitude)("period", period)("lamda", lamda)("numOfPoint", numOfPoint);
}

void BrainWaveWeapon::Attack() {
  OnStartAttack.Raise(*this);
  std::vector<Vec3> points;
  // Two points to a period, on alternate sides, each lower than the last for a lamda above 0. With
  // the defaults the first lie at 3, -1.82 and 1.10 aside and 0.25, 0.75 and 1.25 ahead. They are
  // in the weapon's own space, so the wave goes where it looks and ignores the target.
  for (int i = 0; i < 2 * numOfPoint; ++i) {
    const float along = period * static_cast<float>(i) / 2;
    const float height = amplitude * std::exp(-lamda * along) * (i % 2 ? -1.0f : 1.0f);
    points.push_back(transform.ToWorld({height, along + period / 4}));
  }
  Bullet& bullet = SpawnBullet(transform.Position());
  FireAlong(bullet, points).OnComplete({&bullet, [&bullet] { bullet.OnFar(); }});
  OnEndAttack.Raise(*this);
}

void BoomerangWeapon::Fields(engine::FieldList& f) {
  PathShotWeapon::Fields(f);
  f("offsetMidX", offsetMidX)("offsetMidY", offsetMidY)("offsetEndX", offsetEndX)("offsetEndY", offsetEndY);
  f("isLeft", isLeft)("isRandomAreaTarget", isRandomAreaTarget)("offsetRandomTarget", offsetRandomTarget);
}

void BoomerangWeapon::Attack() {
  OnStartAttack.Raise(*this);
  const float side = isLeft ? -1.0f : 1.0f;  // the blade comes from the thrower's right hand when it flies left
  const Vec2 here = transform.Position(), most = offsetRandomTarget;
  Vec2 target = TargetPosition();
  if (isRandomAreaTarget) target += {engine::RandomFloat(-most.x, most.x), engine::RandomFloat(-most.y, most.y)};
  const Vec2 ahead = (target - here).Normalized();
  // With isLeft the side is -1, which turns Left into right. For a target 10 straight up, an
  // offsetEndX of 1 and an offsetEndY of 2 end the throw at (1, 12) from the thrower.
  const Vec2 end = target + Left(ahead) * (side * offsetEndX) + ahead * offsetEndY;
  // Taken along the line to the end and not to the target, so it has to come after it. offsetMidY
  // is a fraction of that line, offsetMidX a distance in units.
  const Vec2 middle = here + (end - here) * offsetMidY + Left((end - here).Normalized()) * (side * offsetMidX);
  Bullet& bullet = SpawnBullet(here);
  FireAlong(bullet, {middle, end}).OnComplete({&bullet, [&bullet] { bullet.OnImpact.Raise(); }});
  OnEndAttack.Raise(*this);
}

}  // namespace ZD
