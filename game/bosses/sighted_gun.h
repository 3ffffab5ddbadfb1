// Guns of late bosses whose shots stray, and the numbers by which a boss tunes all of them at once.
#pragma once

#include "game/enemy/weapons/boss_gun_controller.h"

namespace engine {
class Animator;
}

namespace ZD {

class AimingByQuorr;

// Each shot strays by whole steps of its spread.
class SpreadGun : public Boss13GunController {
 public:
  float offSetAngleRandom = 30;  // the whole spread
  int StepRandom = 10;
  engine::Ref<engine::Animator> anim;

  void Fields(engine::FieldList& f) override;

 protected:
  float DrawAngle() const;
  void Trigger(const char* name);
  engine::Routine TriggerLater(const char* name, float seconds);
};

// Aims with a mark on the ground, then fires a burst of bullets, each at a speed of its own.
class SightedGun : public SpreadGun {
 public:
  float TimeShot = 2, QuantityBullet = 10;
  float SpeedMinRandom = 8, SpeedMaxRandom = 15;
  engine::Ref<AimingByQuorr> aimController;
  float TimeDelayAiming = 0.5f, SpeedAimingStock = 45, SpeedAimingShot = 30;
  engine::Ref<engine::Object> target;  // the mark
  bool SetLazer = true;
  float SizeLazer = 10, OffsetSize = 0.7f;

  using Weapon::Attack;
  void Attack() override { Run(Burst()); }
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStarted() override { target->SetActive(false); }

 protected:
  virtual void OpenFire() {}     // it has aimed
  virtual void AttackNew() = 0;  // one bullet, at the bulletSpeed that was drawn for it

 private:
  engine::Routine Burst();
};

class SightedGunTuning : public engine::Component {
 public:
  float SpeedAimingShot = 30, SpeedAimingStock = 45, TimeDelaySkill1 = 0.5f;
  float TimeBetweenShot = 0.2f, QuantityBulletShot = 10, offSetAngleRandom = 30;
  int StepRandom = 10, MinSpeed = 5, MaxSpeed = 15;
  float offsetSize = 0.7f, SizeLazer = 40;

  void Fields(engine::FieldList& f) override;

 protected:
  void Tune(SightedGun& gun) const;
};

}  // namespace ZD
