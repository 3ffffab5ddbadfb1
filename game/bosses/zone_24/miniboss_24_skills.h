// The four acts of the circus train.
#pragma once

#include "engine/time/routine.h"
#include "game/bosses/zone_24/circus_acts.h"
#include "game/enemy/ai/skills/performance_skill.h"

namespace engine {
class Animator;
}

namespace ZD {

class BulletFireBallMB24;
class FireBall_MB24;
class TrainAttackWeapon;

// Opens two gates for the audience, again and again.
class Skill1_SpawnZombie : public BaseSkillAction {
 public:
  AudienceGates gates;
  std::vector<engine::Ref<engine::Animator>> animCong;  // of each gate
  float timeUseSkill = 10;
  float distanceSpawn = 2;  // how far down they walk

  void Play() override { Run(IEAttack()); }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
  engine::Routine SpawnZombie(int gate);
  engine::Routine CloseDoor(int gate);
};

// The cannon turns to the vehicle, fires a large ball and turns back. No battle's multiplier makes that hurt more.
class Skill2_FireBall : public PerformanceSkill {
 public:
  engine::Ref<engine::Object> BigGun, PointShoot;  // it fires along the right axis of the second
  engine::Ref<engine::Animator> Anim;
  engine::Ref<FireBall_MB24> FireBall;
  engine::Curve animationCurve;
  int timeAttack = 2;  // shots
  float interval = 0.5f, distance = 10, speedRotate = 3, offsetAngle = -180;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override { Run(IEAttack()); }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
  engine::Routine AimAndShoot(float angle);
  void Shoot();
};

// Two guns swing against each other, and fire a small ball at each end.
class Skill3_ShotRotate : public PerformanceSkill {
 public:
  std::vector<engine::Ref<engine::Object>> BigGun, PointShoot;  // left and right
  std::vector<engine::Ref<engine::Animator>> Anim;
  engine::Ref<BulletFireBallMB24> FireBall;
  engine::Curve animationCurve;
  float angleShoot = 90, speedRotate = 15, distance = 10, bulletTimeAlive = 7;
  float timeAttack = 15, intervalBullet = 0.5f;  // so often, and so far apart, a gun that stands begins a swing

  void Play() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack(int gun, float side);
  engine::Routine Swing(int gun, float side);
  void Shoot(int gun);
};

// Keeps carriages rolling down both tracks. In the second phase the tracks take turns at bringing barrels.
class Skill4_TrainToBusan : public PerformanceSkill {
 public:
  std::vector<engine::Ref<TrainAttackWeapon>> Weapons;
  float timeDelaySkill = 0;  // from one carriage to the next

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override { Run(IESkill()); }
  void Stop() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IESkill();
  engine::Routine IEPhase1();
  engine::Routine IEPhase2(int runner);
};

}  // namespace ZD
