// What the spider does with its body, its legs and its spear gun. None of them reports its end.
#pragma once

#include "engine/audio/sound.h"
#include "engine/core/object.h"
#include "engine/time/curve.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/weapons/launchers/stamping_skill.h"

namespace engine {
class Animator;
}

namespace ZD {

class AimingByQuorr;
class Boss14CirCleSpearBullet;
class NoWeaponEnemyBullet;
class SpiderSimpleMove;

// The ring of a slam: it knows whether the vehicle is inside.
class Boss14ShockWaveObject : public engine::Component {
 public:
  engine::Ref<GameUnit> baseTank;

  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
};

// It rears and slams down. The blast or the growing ring hurts, never both.
class Boss14BodyStamp : public BaseSkillAction {
 public:
  engine::Ref<engine::Object> ownerBody;
  engine::Ref<SpiderSimpleMove> spiderMover;
  engine::Ref<engine::Animator> anim;
  std::string animTriggerString = "PreSlamp";
  float animDelay = 0, bodyLiftHeight = 0, bodySlampYoffset = 0;
  engine::Curve bodyMoveCurve;
  engine::Ref<engine::Object> warningMark;  // as wide as the blast, while it rears

  engine::Vec3 offsetStartPos;  // of blast and ring, from the body
  float instanceDamageMultiple = 2, instanceDamageRadius = 3;
  engine::Ref<Boss14ShockWaveObject> shockWaveObject;
  float shockWaveStartScale = 3, shockWaveMaxScale = 10, shockWaveMoveTime = 4;
  engine::Curve shockWaveMoveCurve;

  engine::Ref<engine::Object> sockWaveFx, fxGun;
  float fxShockWaveScale = 3, scaleFXGun = 1;
  engine::Vec3 fxOffset;
  engine::Asset<engine::Sound> gunSfx;
  bool useCamShake = true;
  float timeCamShake = 2, camShakeStrong = 2;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override { Run(IEAttack()); }
  void Stop() override { StopRoutines(); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
  engine::Routine IEShockWave(engine::Vec3 center);
  void Slamp();
  void PlayFX(const engine::Vec3& position);

  float instanceDamage = 0, shockWaveDamage = 0;
  bool takedDamage = false;
};

// Its legs stamp in turn, and each stamp brings rocks down around the vehicle. Their ordinary steps hurt, too.
class Boss14LegStampingSkill : public BaseSkillAction {
 public:
  std::vector<engine::Ref<StampingSkill>> stampingSkill;
  std::vector<engine::Ref<engine::Object>> spiderLegs;  // in the same order
  float legStampHeight = 0, timeLegMove = 0;
  engine::Curve legMoveCurve;
  engine::LayerMask damgingLayer;
  float miniStampRadius = 2, bigStampRadius = 4, bigStampDamageMultiple = 2;
  engine::Ref<engine::Object> warningMark;  // under a lifted foot
  StampingSkill::Rocks rocks;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override { Run(IEAttack()); }
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  engine::Routine IEAttack();
  engine::Routine Stamp(engine::Ref<engine::Object> leg);
  void MiniStamp(engine::Object& foot);
  void BigStamp(const engine::Object& leg);

  float miniStampDamage = 0, bigStampDamage = 0;
};

// Aims, and fires spears along its gun's down axis.
class Boss14SpreadBazoka : public BaseSkillAction {
 public:
  engine::Ref<engine::Animator> anim;
  std::string animActiveTrigger, animDeactiveTrigger;
  engine::Ref<AimingByQuorr> gunAiming;
  engine::Ref<engine::Object> gunTransform, firePos;
  float gunRotationSpeed = 135, aimingDelay = 2.5f, animDelay = 0, waveDelay = 0.5f;
  int waveNumb = 3, spreadNumb = 6;
  engine::Ref<Boss14CirCleSpearBullet> bazokaBulletPf;
  engine::Ref<NoWeaponEnemyBullet> smallBulletPrf;
  float maxDistance = 15, rotateSpeed = 180, spreadSpeed = 0, spreadMaxDistance = 0;
  engine::Asset<engine::Sound> sfx;

  void Play() override { Run(IEAttack()); }
  void Stop() override { StopRoutines(); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
  void FireSpear();
};

}  // namespace ZD
