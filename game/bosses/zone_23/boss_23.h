// The Head Gardener, a plant with two hands. Each attack starts the routine of its phase, and ends when any skill
// next reports; the routines run on by themselves. Each of its three targets that falls ends a phase.
#pragma once

#include "game/bosses/skill_boss.h"

namespace engine {
class Animator;
}

namespace ZD {

class DropCarSkill;
class ShootThorn;
class SpawnDoms;
class ThornUnderAttack;

class Boss23 : public SkillBoss {
 public:
  engine::Ref<engine::Animator> AnimHandLeft, AnimHandRight, AnimHoa;  // the last is its flower
  engine::Ref<DropCarSkill> Skill1;
  engine::Ref<ShootThorn> Skill2;
  engine::Ref<SpawnDoms> Skill3;
  engine::Ref<ThornUnderAttack> Skill4;
  float intervalPhase2 = 1;  // before and after each fan
  float intervalThorn = 25;  // a round of the last phase

  Boss23() { DeathCount = 3; }
  std::vector<int> PossibleAttacks() const override { return {currentPhase}; }
  void Stop() override;

  void Fields(engine::FieldList& f) override;

 protected:
  int Choose() override { return currentPhase; }
  engine::Routine PlaySkill() override;
  void OnGroupFell(int count) override;
  void OnPhase(int phase) override;

 private:
  enum { THROW = 3, FAN, BULBS, THORNS, CORN };
  void Start(int group) { Attackers.at(group).Attack(); }
  engine::Routine IEPhase1();
  engine::Routine IEPhase2();
  engine::Routine IEPhase3();

  bool sowsBulbs = false, firesCorn = false;  // once started they go on
  bool isFanning = false;
};

}  // namespace ZD
