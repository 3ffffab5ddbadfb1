// The three guns of the Tin Tiger. Each reports when its attack is over, and not when it is stopped.
#pragma once

#include "engine/audio/sound.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"

namespace engine {
class Animator;
}

namespace ZD {

class AimingController;
class Boss17;
class RandomSingleShot;
class Weapon;

class Boss17GunSkill : public BaseSkillAction {
 public:
  engine::Ref<engine::Animator> anim;
  engine::Ref<AimingController> gunAiming;
  float startDelay = 1, endDelay = 1;

  void Play() override { Run(IEAttack()); }
  void Stop() override { StopRoutines(); }
  void Fields(engine::FieldList& f) override;

 protected:
  virtual engine::Routine IEAttack() = 0;
};

// One long burst, whose bullets reach ever further.
class Boss17GlatingGun : public Boss17GunSkill {
 public:
  engine::Ref<RandomSingleShot> glatingGun;
  std::string attackTrigger = "Attack", attackDoneTrigger = "Idle";
  float randomAngle = 30;
  int bulletNumb = 30;
  float bulletInterval = 0.2f;
  float startMaxDistance = 3, endMaxDistance = 12, maxDistanceIncreaseSpeed = 3;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
};

// Three patterns in any order: a burst that jitters (1), short waves (2) and a sweeping stream (3).
class Boss17MiniGunSkill : public Boss17GunSkill {
 public:
  engine::Ref<Weapon> miniGun;
  std::string shotAnimationName = "Attack";
  engine::Ref<engine::Object> attack1BulletPrefabs, attack2BulletPrefabs, attack3BulletPrefabs;
  float changeAttackDelay = 1;
  float attack1BulletSpeed = 5, attack1RandomAngle = 30, attack1MinRandomAngle = 5, attack1Interval = 0.2f;
  int attack1BulletNumb = 30;
  float attack2BulletSpeed = 5, attack2BulletInterval = 0.2f, attack2WaveInterval = 0.3f;
  int attack2BulletInWave = 5, attack2WaveNumb = 3;
  float attack3BulletSpeed = 5, attack3BulletInterval = 0.2f, attack3GunRotateSpeed = 120, attack3RotateAngle = 50;
  int attack3BulletNumb = 50;
  std::vector<int> attackIndex{1, 2, 3};

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override { Arm(*miniGun, stats, multiplier); }
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  engine::Routine IEAttack() override;
  engine::Routine PlayAttack(int pattern);
  engine::Routine IEAttack1();
  engine::Routine IEAttack2();
  engine::Routine IEAttack3();
  void Load(const engine::Ref<engine::Object>& bullet, float speed);
  void ShotBullet();
  bool MeetRotate() const;  // the gun has caught up with its aim

  float savedOffsetRotation = 0, savedRotationSpeed = 0;
};

// A mark lies ahead of the boss, as far off as the vehicle is, and bursts again and again. The boss backs away.
class Boss17MuzzleBazoka : public Boss17GunSkill {
 public:
  engine::Ref<Boss17> boss;
  engine::Ref<engine::Object> gunPos, warningObj;
  std::string attackAnimation = "Attack";
  float aimingRotateSpeed = 90, detectRange = 3.5f;  // of the boss
  int waveNumb = 5;
  float waveInterval = 1.5f, warningTime = 2, channelingTime = 3;
  float damageRadius = 2;
  engine::Asset<engine::Sound> channelingSfx, exploseSfx;
  engine::Ref<engine::Object> muzzleFx, exploseFx, groundent;
  float gunFxScale = 1, gunFxOffset = 0, exploseFxScale = 1;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  engine::Routine IEAttack() override;
  void PlayGunFx();
  void PlayExploseFx();
  void DealDamageAoe();

  bool attacking = false;
};

}  // namespace ZD
