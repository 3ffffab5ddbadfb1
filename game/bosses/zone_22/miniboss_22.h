// The oil tower. It spreads oil from its first attack on, and each of its three tanks that falls wakes another way of
// lighting that. Then the tower itself can be hit.
#pragma once

#include "game/bosses/guide_arrow.h"
#include "game/bosses/skill_boss.h"

namespace ZD {

class Miniboss22 : public SkillBoss {
 public:
  enum EGroup { TOWER, FIREBALLS, SIGHTS, BIG_GUN, FIRST_TANK };

  float delayOil = 2.5f;                                    // after the oil has begun
  float timdDelaySkillStart = 5, timdDelaySkillEnd = 2.5f;  // before an attack: at first, and after Part2Die
  engine::Ref<engine::Collider> mainTower;

  std::vector<engine::Ref<Enemy>> miniGun;
  std::vector<engine::Ref<engine::Animator>> animMiniGun;  // their hatches

  engine::Ref<engine::Object> transformBigGun;
  engine::Ref<engine::Animator> animBigGun;
  float timeRotate = 30;
  GuideArrow guide;  // to that, while it turns

  Miniboss22() { DeathCount = 4; }
  void Part0Die() { Wake(IEAttackLast()); }
  void Part1Die() { Wake(IEPart1Die()); }
  void Part2Die() { Wake(IEPart2Die()); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  engine::Routine FirstAttack() override;
  int Choose() override { return DrawAny(phase1AttackSkillIndex); }
  engine::Routine PlaySkill() override;
  void OnGroupFell(int count) override;
  engine::Routine Dying() override;
  void ReallyDie() override { Die(); }

 private:
  void Wake(engine::Routine loop);
  engine::Routine AttackAfter(float seconds, int group);
  engine::Routine IEAttackLast();
  engine::Routine IEPart1Die();
  engine::Routine IEPart2Die();
};

}  // namespace ZD
