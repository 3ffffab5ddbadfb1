// Guns whose bullets follow a curve through points instead of flying straight.
#pragma once

#include <vector>

#include "game/enemy/weapons/throws/throw_weapon.h"

namespace ZD {

class PathShotWeapon : public ThrowWeapon {
 public:
  float minBulletSpeed = 1;  // part of the bullet speed on the shortest way; all of it at the owner's attack range
  engine::Curve moveSpeedCurve;

  using Weapon::Attack;
  void Attack() override;
  virtual std::vector<engine::Vec3> GetListPosition() const = 0;  // after the muzzle

  void Fields(engine::FieldList& f) override;

 protected:
  // Says what follows at the end of the flight.
  virtual void SendOff(Bullet& bullet, engine::Tween flight, float seconds) = 0;
};

// Bends its shot through a point aside of the target, which it passes and flies on.
class CurveThrough2Point : public PathShotWeapon {
 public:
  float offsetMid = 50, amplitude = 35;  // where that point lies, ahead and aside, in distances to the target
  bool isInverse = false;                // to the right, else to the left

  std::vector<engine::Vec3> GetListPosition() const override;
  void Fields(engine::FieldList& f) override;

 protected:
  void SendOff(Bullet& bullet, engine::Tween flight, float seconds) override;
};

// Sends its bullet to its right, along a wave that fades away.
class BrainWaveWeapon : public PathShotWeapon {
 public:
  float amplitude = 3, period = 1;
  float lamda = 1;      // how fast it fades
  int numOfPoint = 10;  // whole swings
  engine::Asset<engine::Sound> audioHumanBurn;

  std::vector<engine::Vec3> GetListPosition() const override;
  float GetPointDampedSineWave(float along) const;
  void SetReversePlayer(float offset);  // turns the wave away from the target, and so much further
  void Fields(engine::FieldList& f) override;

 protected:
  void SendOff(Bullet& bullet, engine::Tween flight, float seconds) override;
};

}  // namespace ZD
