// The Tin Tiger, a car with a den. After a series of attacks outside it asks to move in; its tree backs it into the
// den, whose weapons then have a series of their own. Its skills say when an attack is over.
#pragma once

#include "engine/core/layers.h"
#include "game/bosses/boss_frame.h"

namespace engine {
class Animator;
class PathAgent;
}  // namespace engine

namespace ZD {

class Boss17 : public BossFrame {
 public:
  engine::Ref<engine::Animator> anim;  // of the den
  std::string openTrigger = "Open", closeTrigger = "Close";
  engine::Ref<engine::PathAgent> ai;
  float phase2HpConfig = 0.3f;
  std::vector<int> outBaseSkill, inBaseSkillsPhase1, inBaseSkillPhase2;
  int numberActionOutSide = 3, numberActionInside = 0;
  bool debugSkils = false;  // every pick is TestId
  int TestId = 0;
  // Before the den and in it. Templates say them around the boss; from its start they lie in the world.
  engine::Vec2 endPos, startPos;
  float rotateSpeedMoveIn = 180, speedMoveIn = 3;
  engine::LayerMask obstacleLayer;  // what it can't back into

  // Its heavy gun says these.
  float detecRange = 3.5f, rotateSpeedWhileAiming = 180;
  bool targetInRange = false;

  bool needToMoveIn = false;  // until its tree has seen to that
  int phase = 1;

  Boss17() { DeathCount = 1; }
  std::vector<int> PossibleAttacks() const override;
  void SelectSkill();
  void AttackDone() { attacking = false; }
  void SetAttackDone(bool done) override { attacking = !done; }
  void GetPosGoBackSkill() { Run(BackAway()); }  // from a target in range, until the attack is over

  // For its tree.
  bool StartMoveIn() const { return startMoveIn; }  // until it is there
  void SetStartMoveIn(bool start);
  bool IsInBase() const { return isInBase; }
  void SetIsInBase(bool inside);
  void SetCanRotate(bool can);
  bool HasInsideSeries() const { return attackToChoose != &outBaseSkill; }
  bool TarGetInRange() const;
  bool InBox() const;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  engine::Routine IEAttack(int level) override;
  void OnBossPartHpChanged(float hp, GameUnit& unit) override;

 private:
  const std::vector<int>& InsideSkills() const { return phase == 1 ? inBaseSkillsPhase1 : inBaseSkillPhase2; }
  void CountAction();
  engine::Routine MoveIn();
  engine::Routine TurnTo(float angle);
  engine::Routine DriveTo(engine::Vec2 place);
  engine::Routine BackAway();

  const std::vector<int>* attackToChoose = &outBaseSkill;
  engine::Box boxToMove;
  int lastIndex = -1;  // below 0 a series begins, with group 0
  int action = 0;      // attacks of this series
  bool attacking = false, startMoveIn = false, isInBase = false;
};

}  // namespace ZD
