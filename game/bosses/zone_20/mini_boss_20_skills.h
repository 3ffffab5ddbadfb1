// The Floor Polisher's own attacks. Its answer to hits comes only while none of the others holds it.
#pragma once

#include "game/bosses/bolts.h"
#include "game/bosses/zone_20/mini_boss_20_weapons.h"
#include "game/enemy/ai/skills/performance_skill.h"
#include "game/enemy/zones/contact_clock.h"
#include "game/units/enemy.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

// A hit on its part makes it spray bullets and shoves it back.
class MiniBoss20_RandomBullet : public BaseSkillAction {
 public:
  engine::Ref<GameUnit> partOwner;
  engine::Ref<MiniBoss20_RandomBullet_weapon> weapon;
  int minBulletNumb = 15, maxBulletNumb = 20;
  float bulletSpeed = 6;
  float hitInterval = 1;  // seconds until it answers again
  float distancePushback = 0.2f, timePushBack = 0.1f;
  engine::Ref<engine::Animator> anim;
  std::string shakeStringTrigger = "Hit";

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override;
  void Stop() override { StopRoutines(); }

  void Fields(engine::FieldList& f) override;

 private:
  void OnTakeDamage();
  engine::Routine Answer();
  void PushBack();
  void DriftOn();

  bool attacking = false;
};

// Spins up, and dashes through the place of its target.
class MiniBoss20_SkillSaw : public PerformanceSkill {
 public:
  engine::Ref<engine::Animator> AnimSkil1;  // "Attack" is set meanwhile
  float animDelay = 1;
  float speedSkill1 = 6, distanceThrough = 2;
  engine::Curve speedCurve;
  engine::Ref<engine::Collider> hitColliderSkill1;  // on its object, and on only in the dash
  float HitInterval = 0.1f;

  void Play() override { Run(AttackSkill1()); }
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { hitColliderSkill1->SetEnabled(false); }
  void OnStay(engine::Collider& other) override { clock.Touch(other, HitInterval, Damage, Owner.Get()); }

 private:
  engine::Routine AttackSkill1();

  ContactClock clock;
};

// Its launchers fire in turn, wave after wave.
class MiniBoss20_SpawnBullet : public BaseSkillAction {
 public:
  std::vector<engine::Ref<MiniBoss20_SpawnBullet_weapon>> Weapons;
  float startDelay = 2, endDelay = 2;
  int waveNumb = 3;
  float attackInterval = 1, waveInterval = 2;  // after each rocket, and between two waves
  float timeStartSpawn = 0.2f, spawnDelay = 2, timeDespawn = 2, maxDistance = 10;  // for the launchers

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override { Run(IEAttack()); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
};

// Lightning all around it, until it is stopped.
class MiniBoss20_Thunder : public PerformanceSkill {
 public:
  Bolts bolts{.lightningAliveTime = 0.3f, .hitRadius = 0.4f, .scaleFx = 0.5f};
  float randomRadius = 3;
  int minNumbThunder = 1, maxNumbThunder = 3;  // at once
  float minHitInterval = 0.05f, maxHitInterval = 0.2f;

  void Play() override { Run(IEAttack()); }
  void Stop() override { StopRoutines(); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
};

}  // namespace ZD
