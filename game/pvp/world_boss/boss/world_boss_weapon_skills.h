// The skills with which the world boss fires its weapons. Two of them tell it when they are over, and so can take
// turns; the others are started once, and run beside those. Stopping one never tells it.
#pragma once

#include "engine/core/event.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

class WBWeaponSkill : public CommonWeaponSkill {
 public:
  float startDelay = 2;  // from OnStartAttack to the first shot
  engine::Event<> OnStartAttack, OnAttackDone;

  void Play() override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { Stop(); }

 protected:
  virtual engine::Routine IEAttack() = 0;
  void SetFirstTrigger();
  void EndTurn();
};

// Waves of volleys, each of all weapons at once or of one after another.
class WBWaveSkill : public WBWeaponSkill {
 public:
  int waveAttack = 3, attackInWave = 3;
  float minWaveInterval = 3, maxWaveInterval = 3;
  float minAttackInterval = 0.5f, maxAttackInterval = 0.5f;
  float minWeaponInterval = 0.05f, maxWeaponInterval = 0.05f;
  bool fireAtOnce = false;
  bool randomWeapon = false;  // half of them, rounded up, drawn anew for each volley

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine Waves();
  virtual engine::Routine Volley();
};

class WBGunSkill : public WBWaveSkill {
  engine::Routine IEAttack() override;
};

// Fires its waves whenever the vehicle is near.
class WorldBossDetectAttack : public WBWaveSkill {
 public:
  WorldBossDetectAttack() { startDelay = 1; }
  float detectRange = 7, timeCheck = 0.2f, endDelay = 5;
  bool triggerAnimOnAttack = false;  // before each volley, which then waits animDelay
  float animDelay = 1;

  bool InConditon() const;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
  engine::Routine Volley() override;
};

// A steady stream of volleys.
class WorldBossContinuosAttackSkill : public WBWeaponSkill {
 public:
  float attackTime = 6;
  float minAttackInterval = 0.5f, maxAttackInterval = 0.5f;
  bool animActiveOnce = false;  // all triggers at the start and endAttackTrigger after it; else the first each time
  std::string endAttackTrigger = "Idle";

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
};

// One volley shortly before the battle's end. Until then its effects turn from white to red.
class WorldBossCoolDownAttack : public WBWeaponSkill {
 public:
  std::vector<engine::Ref<engine::ParticleSystem>> fxGroup;
  float timeCheck = 1;

  void SetColor(float val);
  void Fields(engine::FieldList& f) override;

 private:
  static float timePlay();  // until the volley is announced
  engine::Routine IEAttack() override;
};

// Sprays in all directions, mostly to the right, and ever faster.
class WBRandomSkill : public BaseSkillAction {
 public:
  engine::Ref<Weapon> weapon;
  engine::Ref<engine::Animator> anim;  // speeds up with each shot
  float startInterval = 0.5f, endInterval = 0.01f, maxAnimPlaySpeed = 3, timeMax = 180;
  bool randomSpeed = false;
  float minSpeed = 0, maxSpeed = 0;

  float Interval() const { return interval; }
  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override { Run(IEAttack()); }
  void Stop() override { StopRoutines(); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { Stop(); }

 private:
  engine::Routine IEAttack();
  void Fire();

  float interval = 0;
};

}  // namespace ZD
