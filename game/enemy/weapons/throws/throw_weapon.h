// The base of weapons that send something to a place instead of in a direction, on a curve or through the air.
#pragma once

#include "engine/time/tween.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

class ThrowWeapon : public GunWeapon {
 public:
  engine::Ref<engine::Object> landingMark;  // lies where it will come down, while it flies
  float landingRadius = 1;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Vec2 TargetPosition() const;              // ahead, without a living target
  engine::Vec2 BeyondTarget(float distance) const;  // as seen from here
  void MarkLanding(engine::Component& thrown, engine::Vec2 place, float seconds) const;
  // The bullet speed for a way as long as `range`, and the share `least` of it for none at all.
  float SpeedFor(float length, float least, float range) const;
  float SpeedFor(float length, float least) const;  // by its owner's attack range
};

// Of a curve from where the bullet is through the points.
float CurveLength(const Bullet& bullet, const engine::Waypoints& points);
engine::Tween FlyAlong(Bullet& bullet, const engine::Waypoints& points, float seconds, const engine::Curve& ease);

inline engine::Vec2 LeftOf(engine::Vec2 way) { return {-way.y, way.x}; }

}  // namespace ZD
