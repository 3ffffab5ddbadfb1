// Sprays that last a while, out of a gun that aims meanwhile.
#pragma once

#include <string>

#include "game/enemy/weapons/patterns/random_projectile.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class AimingController;

// The gun of such a spray.
struct AimedGun {
  engine::Ref<AimingController> gunAimingController;  // on only while it fires
  engine::Ref<engine::Object> GunTransform;           // what that turns
  engine::Ref<engine::Object> FirePosition;           // its muzzle
  engine::Ref<engine::Animator> anim;
  std::string animatorStringTrigger = "Attack";
  float startDelay = 1, animDelay = 0.1f;  // before all, and between each animation and its shot

  void Aim(bool on) const;
  engine::Vec3 Muzzle() const { return FirePosition->transform.Position(); }
  float Angle() const { return GunTransform->transform.Angle(); }
  void Fields(engine::FieldList& f);
};

// Bullet by bullet, until its time is used up.
class RandomProjectTileByTime : public SprayWeapon {
 public:
  AimedGun gun;
  float timeRandom = 5;

  using Weapon::Attack;
  using Weapon::Shot;
  void Shot() override { Attack(); }  // each bullet has its own flash
  void Attack() override { Run(Spray()); }

  void Fields(engine::FieldList& f) override;

 private:
  std::vector<float> DrawDelays() const;
  engine::Routine Spray();
};

// A handful at a time, each after a moment of gathering.
class WaveRangdomProjectile : public SprayWeapon {
 public:
  AimedGun gun;
  int waveNumb = 1;
  float attackDelay = 0;                     // after each wave
  int minBulletNumb = 1, maxBulletNumb = 2;  // of each; never as many as the second
  engine::Ref<engine::Object> fxChanneling;
  engine::Asset<engine::Sound> channelingSfx;

  WaveRangdomProjectile() { spread = {.IsUseAngleDynamic = true, .angleDynamic = 0, .RandomRangeSize = 30}; }
  using Weapon::Attack;
  void Attack() override { Run(FireWaves()); }
  void PlayFx() override {}  // with each wave
  void PlayGunFX() const;
  void PlayChannelingFX() const;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine FireWaves();
};

}  // namespace ZD
