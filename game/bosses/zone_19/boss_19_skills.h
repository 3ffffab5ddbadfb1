// The skills of the great plane and its helicopter. The three attacks report their end, also when they are stopped.
#pragma once

#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "game/bosses/bolts.h"
#include "game/enemy/ai/skills/weapon_skill.h"

namespace ZD {

class Boss19MiniPlane;
class NoWeaponEnemyBullet;

// Fires its weapons one at a time, each once in a round.
class Boss19AttackSkill : public WeaponSkill {
 public:
  float bulletSpeed = 8, attackTime = 15, minAttackInterval = 0.01f, maxAttackInterval = 0.03f, skillAimingSpeed = 90;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override { Run(IEAttack()); }
  void Stop() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
};

// Bolts to where the vehicle was a moment ago: from one gun after the other, then from all.
class Boss19LightningStrike : public BaseSkillAction {
 public:
  Bolts bolts{.lightningAliveTime = 0.3f, .hitRadius = 0.4f};
  engine::Ref<engine::Object> channelingFx;
  engine::Ref<engine::Object> warningMark;  // around all that the strike may reach
  std::vector<engine::Ref<engine::Object>> gunPositions;
  float lightStrikeSkillAimingSpeed = 120;
  float channelingTime = 2, savedPosTime = 1;  // before a strike: it charges, and takes the vehicle's place
  int waveNumb = 3;
  float endDelay = 1, randomRadius = 1;

  void Play() override { Run(IEAttack()); }
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { Stop(); }

 private:
  engine::Routine IEAttack();
  engine::Routine Strike(std::vector<engine::Ref<engine::Object>> guns);
};

// Sprays a disc ahead of it while the boss circles the vehicle.
class Boss19MachineGunSkill : public BaseSkillAction {
 public:
  engine::Ref<NoWeaponEnemyBullet> bulletPrefabs;
  std::vector<engine::Ref<engine::Object>> gunPos;
  float gunAngleOffset = -90, bulletSpeed = 9, circleDistance = 4, circleRadius = 3;
  float timeAttack = 10, minInterval = 0.01f, maxInterval = 0.03f;
  engine::Ref<engine::Object> maxDistanceEffect;
  engine::Vec3 maxDisEffectOffset, maxDisEffectScale{1, 1, 1};

  void Play() override { Run(IEAttack()); }
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { Stop(); }

 private:
  engine::Routine IEAttack();
  void ShotBullet(engine::Vec2 muzzle);
};

// All through the first phase it keeps two small planes docked, launches them in turn, and now and then sends all that
// are out into their dive.
class Boss19SpawnSkill : public BaseSkillAction {
 public:
  engine::Ref<Boss19MiniPlane> miniPlanePrf;
  std::vector<engine::Ref<engine::Object>> miniPlaneSpawnPos;  // the docks
  std::vector<engine::Vec3> miniPlaneEndPos;                   // their stations, around where the boss starts
  float attack1BaseDamage = 0, attack1BulletSpeed = 0, attack2BaseDamage = 0, attack2BulletSpeed = 0;
  float spawnDelay = 0, timeCallPlane = 0;  // each comes with the first whole second beyond

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override { Run(IESpawn()); }
  void Stop() override { StopRoutines(); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { Stop(); }

 private:
  engine::Routine IESpawn();
  Boss19MiniPlane& SpawnPlane(size_t id);

  float attack1Damge = 0, attack2Damge = 0;
  std::vector<size_t> endPosToPick;
};

}  // namespace ZD
