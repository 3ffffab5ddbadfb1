// The circus train. Its gates and trains run from the first attack on; cannon and guns take turns, each after a pause.
// Once it is wounded all of them grow stronger. It ends with its first group, and stays as a wreck.
#pragma once

#include "game/bosses/skill_boss.h"

namespace ZD {

class Skill1_SpawnZombie;
class Skill2_FireBall;
class Skill3_ShotRotate;

class Miniboss24 : public SkillBoss {
 public:
  std::vector<int> spamSkill;  // groups that start once, before the trains
  float timeShootPhase1 = 3, timeShootPhase2 = 5;
  engine::Ref<Skill1_SpawnZombie> skill1;
  engine::Ref<Skill2_FireBall> skill2;
  engine::Ref<Skill3_ShotRotate> skill3;
  int numberAddZombiePhase2 = 3, AddTimeAttackSkill3Phase2 = 2;
  float SunIntervalSkill2Phase2 = 0.1f, speedBulletSkill3Phase2 = 1;
  engine::Ref<engine::Object> Xac;  // its wreck

  Miniboss24();
  void Die() override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { Boss::OnStarted(); }  // setNullObject stays on it, and is hidden when it dies

 private:
  engine::Routine FirstAttack() override;
  engine::Routine PlaySkill() override;
  void OnPhase(int phase) override;
  void ReallyDie() override { Die(); }
};

}  // namespace ZD
