// A carrier of fire cars on an upright rail. By turns it fires its circle gun from the vehicle's height, and spins,
// closes up and lets its cars set the field on fire. The gun's rounds are of several lengths, and in
// every second it follows the vehicle. First its body can be hit, then the gun; never while it spins.
#pragma once

#include "game/bosses/spot_spin.h"
#include "game/bosses/timed_boss.h"

namespace ZD {

class FireCarBoss11;
class FXGameObjectAction;
class PerformanceSkill;

class Boss_11_new : public TimedBoss {
 public:
  static constexpr int ATTACK_CIRCLE = 0, ATTACK_CAR = 1;
  static constexpr int CIRCLE = 0, CARS = 1, HIDDEN = 2, BODY = 3, SPIN_GUNS = 4;  // groups

  struct CircleRound {
    int Heights = 1, Loops = 1;  // it looks for the vehicle so many times, and each time fires so many volleys
    void Fields(engine::FieldList& f);
  };

  engine::Ref<engine::Animator> Anim;
  engine::Ref<engine::Object> BlockArea1, BlockArea2;  // while it is open, and closed
  engine::Ref<FXGameObjectAction> Die1, Die2;          // the same for its wreck
  std::vector<engine::Ref<FireCarBoss11>> cars;
  engine::Ref<PerformanceSkill> hiddenSkillPhase1, hiddenSkillPhase2;  // of the two hidden parts
  float minY = 0, maxY = 8;                                            // its rail, from where it first stands

  std::vector<CircleRound> circleRounds;  // in turn; none: all are as their group says

  SpotSpin spin;
  float minTimeSpawn = 3, maxTimeSpawn = 5;  // seconds from its start until the cars leave

  Boss_11_new() { DeathCount = 2; }
  void FindAttackIndex() override { AttackIndex = AttackIndex == ATTACK_CIRCLE ? ATTACK_CAR : ATTACK_CIRCLE; }
  std::vector<int> PossibleAttacks() const override { return {ATTACK_CIRCLE, ATTACK_CAR}; }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  engine::Routine Perform(int attack) override { return attack == ATTACK_CIRCLE ? AttackCircle() : AttackCar(); }
  void OnGroupFell(int count) override;
  engine::Routine Dying() override;
  void ReallyDie() override;

 private:
  engine::Routine Move(float railY);
  float TargetOnRail() const;
  void Follow(float seconds);
  engine::Routine AttackCircle();
  engine::Routine AttackCar();
  engine::Routine QuayVong();
  engine::Routine SkilWhenRotate();
  engine::Routine ReleaseCars();
  engine::Routine PlayAttackHidden();
  engine::Routine RecallCars();
  void CantShotBoss(bool canBeHit) { Attackers.at(Phase == 0 ? BODY : CIRCLE).SetCanHit(canBeHit); }
  void SetClosed(bool closed);

  float railOrigin = 0;
  size_t roundsBegun = 0;
  bool isClosed = false, isCompletedSkill = false, followsNext = false;
};

}  // namespace ZD
