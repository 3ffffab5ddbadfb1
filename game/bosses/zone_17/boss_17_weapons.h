// What the Tin Tiger's den fires from its ring of tubes, and the gun of its gatling.
#pragma once

#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/rockets/steered_rockets.h"
#include "game/enemy/weapons/weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class Boss17;

// Rocket after rocket, never two in a row from one tube. Then it tells the boss.
class Boss17Salvo : public Weapon {
 public:
  engine::Ref<engine::Object> groundBase;
  engine::Ref<Boss17> boss;
  engine::Vec3 startPos;                             // the middle of the ring, from groundBase
  std::vector<engine::Ref<engine::Object>> firePos;  // the tubes' mouths
  std::vector<engine::Ref<engine::Animator>> gunAnims;
  std::string attackTrigger = "Attack";
  float startDelay = 1, endDelay = 1;
  int rocketNumb = 50;
  float rocketInterval = 0.1f;

  using Weapon::Attack;
  void Attack() override { Run(Salvo()); }
  void Stop() override;

  void Fields(engine::FieldList& f) override;

 protected:
  virtual void ShotBullet(const engine::Vec3& mouth, const engine::Vec3& outwards) = 0;
  virtual void ShowWarning(bool /*show*/) {}

  bool attacking = false;  // from its first salvo on

 private:
  engine::Routine Salvo();
  void FireNextTube();

  int lastIndex = -1;
};

// Its rockets bend outwards and come down in a circle that creeps after the vehicle.
class Boss17AreaRocketPart : public Boss17Salvo {
 public:
  engine::Ref<engine::Object> warningObj;  // one unit across
  float rocketSpeed = 5;
  engine::Curve bulletMoveCurve;
  float targetAreaRadius = 0, warningChaseSpeed = 2.5f;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  void ShotBullet(const engine::Vec3& mouth, const engine::Vec3& outwards) override;
  void ShowWarning(bool show) override;
};

// Its rockets wander, and then dash at the vehicle. It borrows the tubes of the other.
class Boss17HomingWeapon : public Boss17Salvo {
 public:
  engine::Ref<Boss17AreaRocketPart> areaRocketPart;
  Boss17HomingRocket::Course course;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void ShotBullet(const engine::Vec3& mouth, const engine::Vec3& outwards) override;
};

// One bullet an attack, somewhere within its spread.
class RandomSingleShot : public Weapon {
 public:
  engine::Vec3 firePosOffset;  // in the world's axes
  float offsetBulletAngle = 0, randomAngle = 30;
  engine::Ref<engine::Object> gunFx;
  engine::Vec3 fxOffset;
  float fxAngleOffset = 0, fxScale = 1;

  using Weapon::Attack;
  void Attack() override;
  void PlayFx() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
