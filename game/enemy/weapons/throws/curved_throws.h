// Three ways to send something along a path: away from the target, in a hop onto it, and in a bow beside it.
#pragma once

#include "game/enemy/weapons/throws/boomerang_weapon.h"

namespace ZD {

// Its bullet runs off, and ends where its path does.
class FrontTakeOffSkill : public ThrowWeapon {
 public:
  bool keepDirection = false;  // along deadPath, which turns with the owner; else straight away from the target
  std::vector<engine::Vec3> deadPath;
  float timeJump = 1;          // seconds of the straight run
  float colliderDelay = 0.3f;  // of a grenade
  engine::Curve moveSpeedCurve;
  engine::Asset<engine::Sound> audioHumanBurn;

  using Weapon::Attack;
  void Attack() override;
  virtual engine::Waypoints GetListPositon() const;

  void Fields(engine::FieldList& f) override;
};

// Throws a cracker onto the target.
class WeaponBombNewStatic : public ThrowWeapon {
 public:
  engine::Ref<engine::Object> HeadWeapon;
  float powerUnit = 0.3f;           // height for each unit of the way
  float TimeWaitBetweenBullet = 1;  // the fuse
  engine::Curve animationCurveCrack;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
};

// Lobs a pot of fire in a bow, and tells it how to spread.
class TankSpawnerShotSkill2 : public BoomerangWeapon {
 public:
  engine::Curve animationCurve;
  bool XExplode = false, CrossExplode = false, CircleExplode = false;
  float TimeCircleWait = 0, timedelayFX = 0.2f;

  using Weapon::Attack;
  void Attack() override;
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
