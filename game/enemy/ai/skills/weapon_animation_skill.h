// Fires a moment after its animation has begun.
#pragma once

#include "engine/core/event.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"

namespace ZD {

class WeaponAnimationSkill : public CommonWeaponSkill {
 public:
  engine::Event<> OnShootingStarts;
  float timeBeforeAttack = 0.2f;

  void Play() override;  // begins anew when it is still at it; what has begun fires also after a Stop

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine PlayRun();
  engine::RoutineHandle playing;
};

}  // namespace ZD
