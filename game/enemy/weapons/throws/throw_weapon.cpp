/*
 * Works out for throwing weapons where to aim and how fast to throw, and marks the landing place
 * for the length of the flight. CurveLength and FlyAlong use the same kind of curve, so a duration
 * taken from the one fits the other.
 */
#include "game/enemy/weapons/throws/throw_weapon.h"

#include "game/enemy/ai/movers/face_way.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/zones/mark.h"
#include "game/units/enemy.h"

namespace ZD {

constexpr float AIMLESS = 8;  // how far it throws without a target

void ThrowWeapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("landingMark", landingMark)("landingRadius", landingRadius);
}

engine::Vec2 ThrowWeapon::TargetPosition() const {
  if (const engine::Object* target = OwnerTarget()) return target->transform.Position();
  return engine::Vec2(transform.Position()) + transform.Up() * AIMLESS;
}

engine::Vec2 ThrowWeapon::BeyondTarget(float distance) const {
  const engine::Vec2 target = TargetPosition();
  return target + (target - transform.Position()).Normalized() * distance;
}

void ThrowWeapon::MarkLanding(engine::Component& thrown, engine::Vec2 place, float seconds) const {
  Mark(landingMark, place, landingRadius, seconds).LeaveTo(thrown, seconds);
}

// Linear in the length and not capped: with bulletSpeed 4, least 0.5 and range 10, a way of 0
// gives 2, 10 gives 4 and 20 gives 6. A range of zero can't be divided by, so it gives the plain
// bulletSpeed.
float ThrowWeapon::SpeedFor(float length, float least, float range) const {
  return range > 0 ? bulletSpeed * (least + length * (1 - least) / range) : bulletSpeed;
}

// An owner that is no Enemy counts as range 0, and so gets the plain bulletSpeed.
float ThrowWeapon::SpeedFor(float length, float least) const {
  const auto* enemy = dynamic_cast<const Enemy*>(Owner.Get());
  return SpeedFor(length, least, enemy ? enemy->AttackRange : 0);
}

float CurveLength(const Bullet& bullet, const engine::Waypoints& points) {
  return engine::Path(bullet.transform.Position(), points, engine::EPath::CatmullRom).Length();
}

engine::Tween FlyAlong(Bullet& bullet, const engine::Waypoints& points, float seconds, const engine::Curve& ease) {
  engine::Tween flight = engine::MoveAlong(bullet.transform, points, engine::EPath::CatmullRom, seconds).Ease(ease);
  return FaceWay(flight, bullet.transform);
}

}  // namespace ZD
