// Armed once, it fires by itself: on a steady beat, or in bursts while the target lies ahead.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"

namespace ZD {

class PlaneChasingMover;

class InRangeWeaponSkill : public CommonWeaponSkill {
 public:
  engine::Ref<PlaneChasingMover> flyingMover;     // if any, flies low and straight while it fires
  std::string animAttackBoolTrigger;              // a number of `Anim`, 1 in a burst
  float detectRange = 3, detectAngle = 15;        // to both sides of where the owner looks
  bool continuosAttack = false;                   // in bursts
  float attackDelay = 2;                          // between shots of the beat
  float animDelay = 0.5f, continuosFireTime = 2;  // before a burst, and its length

  void Play() override;
  virtual void Deactive() { firing.Stop(); }
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { Stop(); }

 protected:
  virtual bool IsOnFireCondition() const;

 private:
  engine::Routine Fire();
  void ShowAttack(bool on);
  engine::RoutineHandle firing;
};

}  // namespace ZD
