// The fort's bazooka and machine gun. They watch its lamps, and take turns. Both point down at an angle of 0.
#pragma once

#include <string>

#include "engine/audio/sound.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"

namespace engine {
class Animator;
}

namespace ZD {

// This header just names these types in references and refs, so declarations are enough here; code
// that calls into them has to include their own headers.
class AimingController;
class Boss15DetectZone;
class NoWeaponEnemyBullet;

class LampGunSkill : public BaseSkillAction {
 public:
  std::vector<engine::Ref<Boss15DetectZone>> activeZone;
  engine::Ref<engine::Object> gunTransform, firePosTransform;
  engine::Ref<AimingController> aimingController;
  engine::Ref<NoWeaponEnemyBullet> bulletPrefabs;
  float maxDistance = 15;
  engine::Ref<engine::Animator> anim;
  std::string attackTrigger;
  engine::Asset<engine::Sound> gunSfx;
  bool attacking = false;

  void Play() override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  // Stop is virtual, so disabling the machine gun runs that gun's own override as well as whatever
  // it builds on here.
  void OnDisabled() override { Stop(); }

 protected:
  // A kind of gun has to supply both this and RestTime, or it stays abstract and cannot be
  // created.
  virtual engine::Routine IEWaveAttack() = 0;
  virtual float RestTime() const = 0;
  float Heading() const;  // from +x
  NoWeaponEnemyBullet& Load(float reach, float heading);

  // Typed as the base, so either kind of gun can stand here.
  engine::Ref<LampGunSkill> partner;

 private:
  engine::Routine IEAttack();
  bool IsLit() const;
  bool isWatching = false;
};

// Single shells that burst where they land.
class Boss15BazokaAttacSkill : public LampGunSkill {
 public:
  int waveNumb = 3;  // shells
  float warningTime = 0, waveDelay = 1, attackDelay = 2;
  float aoeDamageRadius = 0, bazokaEndScale = 0.7f;
  engine::Ref<engine::Object> fxWarning;
  engine::Asset<engine::Sound> warningSfx;
  float fxDynamicAngle = 0, fxWarningScale = 1;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEWaveAttack() override;
  // Read at each call, so a changed attackDelay counts from the next one. The default gives 2, the
  // same as the machine gun's fixed value.
  float RestTime() const override { return attackDelay; }
  void PlayChannelingFX();
  void ShotBullet();
};

// A red line, then a spray.
class BossZone15MachineGunAttackSkill : public LampGunSkill {
 public:
  engine::Ref<engine::Object> redLineWawrning;
  std::string attackDoneTrigger;
  float aimingDelay = 2, timeAttack = 0;
  float minInterval = 0, maxInterval = 0;
  float randomAngle = 0;  // the whole spread

  // Also reached through OnDisabled in the base, so it has to cope with being called when no
  // attack is under way.
  void Stop() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEWaveAttack() override;
  float RestTime() const override { return 2; }
  void ShowLine(bool show);
  void ShotBullet();
};

}  // namespace ZD
