/*
 * Fires a bullet along points that the concrete weapon supplies, and leaves the end of the flight
 * to that weapon as well. Attack asks for the points, spawns the bullet, measures the curve from
 * it, marks the last point and hands the flight to SendOff. One weapon passes through the target
 * and flies straight on; the other follows a fading wave and then calls the bullet's OnFar.
 */
#include "game/enemy/weapons/throws/path_shot_weapon.h"

#include <cmath>

#include "game/enemy/weapons/bullet_service.h"

namespace ZD {

static const engine::Registered<CurveThrough2Point> registeredCurve;
static const engine::Registered<BrainWaveWeapon> registeredWave;

using engine::Vec2;
using engine::Vec3;

void PathShotWeapon::Fields(engine::FieldList& f) {
  ThrowWeapon::Fields(f);
  f("minBulletSpeed", minBulletSpeed)("moveSpeedCurve", moveSpeedCurve);
}

void PathShotWeapon::Attack() {
  OnStartAttack.Raise(*this);
  const engine::Waypoints points = GetListPosition();
  Bullet& bullet = SpawnBullet(transform.Position(), transform.Angle());
  const float length = CurveLength(bullet, points), seconds = length / SpeedFor(length, minBulletSpeed);
  // A wave with no swings has no points, and so nothing to mark.
  if (!points.empty()) MarkLanding(bullet, points.back(), seconds);
  SendOff(bullet, FlyAlong(bullet, points, seconds, moveSpeedCurve), seconds);
  OnShot.Raise(bullet);
  OnEndAttack.Raise(*this);
}

void CurveThrough2Point::Fields(engine::FieldList& f) {
  PathShotWeapon::Fields(f);
  f("offsetMid", offsetMid)("amplitude", amplitude)("isInverse", isInverse);
}

std::vector<Vec3> CurveThrough2Point::GetListPosition() const {
  const Vec2 here = transform.Position(), target = TargetPosition(), way = target - here;
  // The way isn't normalized: with 0.5 and 0.25 a target 8 off gives a point 4 ahead and 2 aside.
  return {here + way * offsetMid + LeftOf(way) * (isInverse ? -amplitude : amplitude), target};
}

void CurveThrough2Point::SendOff(Bullet& bullet, engine::Tween flight, float /*seconds*/) {
  // The speed is settled at the throw, but the angle only at the end, from the way the bullet is
  // turned then.
  auto flyOn = [&bullet, straight = MakeFlight(bulletSpeed, 0)]() mutable {
    straight.angle = bullet.transform.Angle();
    bullet.Launch(straight);
  };
  flight.OnComplete({&bullet, flyOn});
}

void BrainWaveWeapon::Fields(engine::FieldList& f) {
  PathShotWeapon::Fields(f);
  f("amplitude", amplitude)("period", period)("lamda", lamda)("numOfPoint", numOfPoint);
  f("audioHumanBurn", audioHumanBurn)("SetReversePlayer", &BrainWaveWeapon::SetReversePlayer);
}

float BrainWaveWeapon::GetPointDampedSineWave(float along) const {
  return period > 0 ? amplitude * std::exp(-lamda * along) * std::cos(2 * engine::PI / period * along) : 0;
}

std::vector<Vec3> BrainWaveWeapon::GetListPosition() const {
  // A cosine is zero a quarter period before its peak, so the wave starts that far ahead.
  const Vec2 origin = transform.ToWorld({period / 4, 0});
  std::vector<Vec3> points;
  for (int i = 0; i < 2 * numOfPoint; ++i) {
    // At each half period the cosine is 1 or -1, so the points are the peaks alone: with amplitude
    // 3, period 1 and lamda 1 they lie at 3, -1.82, 1.10 and so on.
    const float along = period * static_cast<float>(i) / 2;
    points.push_back(origin + engine::Rotated({along, GetPointDampedSineWave(along)}, transform.Angle()));
  }
  return points;
}

void BrainWaveWeapon::SetReversePlayer(float offset) {
  transform.SetAngle(engine::AngleOf(Vec2(transform.Position()) - TargetPosition()) + offset);
}

void BrainWaveWeapon::SendOff(Bullet& bullet, engine::Tween flight, float /*seconds*/) {
  engine::PlayOnce(audioHumanBurn);
  flight.OnComplete({&bullet, [&bullet] { bullet.OnFar(); }});
}

}  // namespace ZD
