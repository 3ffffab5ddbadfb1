// The torpedo platform's three kinds of gun, and the one place where they are tuned.
#pragma once

#include "game/bosses/sighted_gun.h"
#include "game/bosses/zone_13/boss_13_torpedoes.h"

namespace ZD {

// Kicks with each bullet of its burst.
class Boss13GunNormal : public SightedGun {
 private:
  void AttackNew() override;
};

// Lights a lamp, then turns on the spot and fires all the way round.
class Boss13GunRotationShot : public Boss13GunController {
 public:
  float SpeedRotation = 30;  // half the degrees a second
  float QuantityLoop = 2;
  bool LeftRight = false;  // clockwise
  float SpeedBulletSkill2 = 3, TimeShot = 0.2f, offSetAngleRandom = 30, TimeDelayWarning = 0;
  engine::Ref<AimingByQuorr> ListAim;  // ends with the first attack
  engine::Ref<engine::Animator> anim, WarningAnim;

  using Weapon::Attack;
  void Attack() override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine AttackWithWarning();
  engine::Routine RotationShot();
  void ShowWarning(bool show);

  bool checkShot = false;  // it turns
};

// Sends torpedoes the way its bottom points, as far as the vehicle is.
class Boss13GunTorpedo : public Boss13GunController {
 public:
  int attackNumb = 0, QuantityBullet = 6;  // torpedoes, and the small ones in each
  float TimeDelayAiming = 0.5f, attackDelay = 0;
  float SpeedBigTorpado = 5, MinScale = 0.7f, MaxScale = 1.5f;
  MiniTorpedoRun mini;
  engine::Ref<engine::Object> TargetToShot;  // is put where the latest will burst
  engine::Ref<AimingByQuorr> amingController;
  engine::Ref<engine::Animator> anim;

  using Weapon::Attack;
  void Attack() override { Run(Salvo()); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Salvo();
  void AttackNew();
};

// Its numbers replace those of the guns whenever the boss appears.
class Boss13CustomSkill : public SightedGunTuning {
 public:
  std::vector<engine::Ref<Boss13GunNormal>> SkillNormal;

  std::vector<engine::Ref<Boss13GunRotationShot>> SkillRotate;
  int SpeedRotate = 100;
  float QuantityLoop = 2, SpeedBulletSkill4 = 8, TimeBetweenShotSkill4 = 0.2f, TimeDelayWarningSkill4 = 1;

  std::vector<engine::Ref<Boss13GunTorpedo>> SkillTorpado;
  int AttackNumb = 3, QuantityTorpadoMini = 6;
  float AttackDelay = 1, TimeDelaySkill6 = 0.5f, SpeedBigTorpado = 5, MinScale = 0.7f, MaxScale = 1.5f;
  MiniTorpedoRun mini;
  engine::Ref<Boss13TorpadoSpawn> Preview;

  void SetSkill1() const;
  void SetSkill4() const;
  void SetSkill6() const;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStarted() override { SetSkill6(); }
};

}  // namespace ZD
