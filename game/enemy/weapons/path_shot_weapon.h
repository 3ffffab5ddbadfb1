// The base of guns whose bullets follow a curve through points instead of flying straight.
#pragma once

#include "engine/time/tween.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

class PathShotWeapon : public GunWeapon {
 public:
  float minBulletSpeed = 1;  // part of the bullet speed on the shortest way; all of it at the owner's attack range
  engine::Curve moveSpeedCurve;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Vec2 TargetPosition() const;  // ahead, without a target
  // Spawns a bullet and sends it along; what follows at the end is the caller's to say.
  engine::Tween FireAlong(Bullet& bullet, const std::vector<engine::Vec3>& points);
};

// Bends its shot through a point aside of the target, which it passes and flies on.
class CurveThrough2Point : public PathShotWeapon {
 public:
  float offsetMid = 0.5f, amplitude = 0.35f;  // of that point: ahead and aside, in distances to the target
  bool isInverse = false;                     // to the right, else to the left

  using Weapon::Attack;
  void Attack() override;
  void Fields(engine::FieldList& f) override;
};

// Sends its bullet along a wave that fades away.
class BrainWaveWeapon : public PathShotWeapon {
 public:
  float amplitude = 3, period = 1;
  float lamda = 1;  // how fast it fades
  int numOfPoint = 10;

  using Weapon::Attack;
  void Attack() override;
  void Fields(engine::FieldList& f) override;
};

// Throws a blade that swings out to one side and ends beside the target, where its impact event is raised.
class BoomerangWeapon : public PathShotWeapon {
 public:
  float offsetMidX = 0, offsetMidY = 0;  // the middle of its way: aside, and ahead in parts of the throw
  float offsetEndX = 0, offsetEndY = 0;  // its end: aside of the target, and beyond it
  bool isLeft = true;                    // which side
  bool isRandomAreaTarget = false;
  engine::Vec2 offsetRandomTarget;  // how far around the target it may aim

  using Weapon::Attack;
  void Attack() override;
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
