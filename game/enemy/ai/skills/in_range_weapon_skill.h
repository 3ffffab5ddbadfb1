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

  void Play() override { life.actived = true; }
  virtual void Deactive() { life.actived = false; }  // a burst runs to its end
  void Stop() override;                              // only the weapons: it stays armed

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  virtual bool IsOnFireCondition() const;

 private:
  engine::Routine Burst();
  void ShowAttack(bool on);

  struct Life {
    bool actived = false;
    float t = 0;  // since the last beat
    engine::RoutineHandle burst;
  };
  Life life;
};

}  // namespace ZD
