// Two rockets on mirrored curves, up or down the screen. They cross at the height of the target and meet behind it,
// where a pair of DualBullets comes down together.
#pragma once

#include <vector>

#include "engine/time/routine.h"
#include "game/enemy/weapons/throws/throw_weapon.h"

namespace ZD {

class DoubleGunRocketFireWeapon : public ThrowWeapon {
 public:
  engine::Ref<engine::Object> leftGunTransform, rightGunTransform;
  engine::Vec2 offSetPath;             // from each gun to where it swings out
  engine::Vec2 midPoint;               // its x: how far aside of the weapon they cross
  float yOffset = 0;                   // and how far above the target
  float secondPathLengthMultiple = 2;  // the way to there is so many times the rest
  float startDelay = 0;
  float minBulletSpeed = 1;  // part of the bullet speed on the shortest way
  engine::Curve moveCurve;

  using Weapon::Attack;
  void Attack() override { Run(FirePair()); }
  std::vector<engine::Vec3> GetLeftPath() const { return PathFrom(*leftGunTransform, -1); }  // after the muzzle
  std::vector<engine::Vec3> GetRightPath() const { return PathFrom(*rightGunTransform, 1); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine FirePair();
  std::vector<engine::Vec3> PathFrom(const engine::Object& gun, float side) const;
  void SendOff(Bullet& rocket, const engine::Waypoints& points, float seconds, float speed);
};

}  // namespace ZD
