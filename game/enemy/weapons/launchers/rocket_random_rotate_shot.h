// A rocket that reels about by chance, ever more wildly, and its launcher.
#pragma once

#include <string>

#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

struct Reeling {
  float rocketTimeAlive = 6;
  float startSpeed = 1, maxMoveSpeed = 8, SpeedAcceleration = 0.5f;
  float startAngularSpeed = 180, startAngularAcceleration = 5, angularAccelerationInscrease = 20;
  float maxStepTime = 2;  // after which it draws anew to which side it turns
  void Fields(engine::FieldList& f);
};

class RandomRotateRocket : public EnemyBullet {
 public:
  void SetUpRocket(const Reeling& settings) { reeling = settings; }
  void ShotBullet();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Reel();

  Reeling reeling;
  std::vector<int> weight{-1, 1};  // the sides
};

class RocketRandomRotateShot : public GunWeapon {
 public:
  engine::Ref<engine::Animator> anim;
  std::string attackTrigger = "Attack";
  float animDelay = 0.5f;
  Reeling reeling;

  using Weapon::Attack;
  void Attack() override { Run(Launch()); }
  void Stop() override { StopRoutines(); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Launch();
};

}  // namespace ZD
