/*
 * Waits out the start delay, spawns a rocket at each gun, links the two as partners and flies them
 * along mirrored paths. Both paths end at the same point and both flights get the same time,
 * measured on the right one, so the rockets arrive together. There a DualBullet is handed over to
 * its own PathEnd, while another bullet just ends its way.
 */
#include "game/enemy/weapons/throws/double_gun_rocket_fire_weapon.h"

#include "game/enemy/bullets/explosives/explode_delay_bullet.h"

namespace ZD {

static const engine::Registered<DoubleGunRocketFireWeapon> registered;

constexpr float FULL_SPEED_LENGTH = 20;

void DoubleGunRocketFireWeapon::Fields(engine::FieldList& f) {
  ThrowWeapon::Fields(f);
  f.Required("leftGunTransform", leftGunTransform).Required("rightGunTransform", rightGunTransform);
  f("offSetPath", offSetPath)("midPoint", midPoint)("yOffset", yOffset)("startDelay", startDelay);
  f("secondPathLengthMultiple", secondPathLengthMultiple)("minBulletSpeed", minBulletSpeed)("moveCurve", moveCurve);
}

std::vector<engine::Vec3> DoubleGunRocketFireWeapon::PathFrom(const engine::Object& gun, float side) const {
  const engine::Vec2 here = transform.Position();
  const float height = TargetPosition().y + yOffset - here.y;
  // Example with 2 and no yOffset: a target 6 up puts the crossing at 6 and the end at 6 * 1.5 =
  // 9. Zero or less gives no rest, and the path ends at the height of the crossing.
  const float rest = secondPathLengthMultiple > 0 ? 1 / secondPathLengthMultiple : 0;
  const engine::Vec2 swing = engine::Vec2(gun.transform.Position()) + engine::Vec2{side * offSetPath.x, offSetPath.y};
  const engine::Vec2 crossing = here + engine::Vec2{midPoint.x, height};
  // The third point carries the line from swing to crossing straight on. The last depends on
  // neither gun nor side, which makes it common to both.
  return {swing, crossing, crossing + (crossing - swing) * rest, here + engine::Vec2{0, height * (1 + rest)}};
}

engine::Routine DoubleGunRocketFireWeapon::FirePair() {
  OnStartAttack.Raise(*this);
  co_await engine::Seconds(startDelay);
  Bullet& left = SpawnBullet(leftGunTransform->transform.Position(), transform.Angle());
  Bullet& right = SpawnBullet(rightGunTransform->transform.Position(), transform.Angle());
  const engine::Waypoints rightPath = GetRightPath();
  const float length = CurveLength(right, rightPath), speed = SpeedFor(length, minBulletSpeed, FULL_SPEED_LENGTH);
  auto *leftDual = left.Get<DualBullet>(), *rightDual = right.Get<DualBullet>();
  if (leftDual && rightDual) {
    leftDual->partner = rightDual;
    rightDual->partner = leftDual;
  }
  // One mark does for both, as they share the end point and the time.
  MarkLanding(right, rightPath.back(), length / speed);
  SendOff(left, GetLeftPath(), length / speed, speed);
  SendOff(right, rightPath, length / speed, speed);
  OnEndAttack.Raise(*this);
}

void DoubleGunRocketFireWeapon::SendOff(Bullet& rocket, const engine::Waypoints& points, float seconds, float speed) {
  auto end = [&rocket, speed] {
    auto* dual = rocket.Get<DualBullet>();
    if (!dual) return rocket.EndWay();
    dual->bulletSpeed = speed;
    dual->PathEnd();
  };
  FlyAlong(rocket, points, seconds, moveCurve).OnComplete({&rocket, end});
  OnShot.Raise(rocket);
}

}  // namespace ZD
