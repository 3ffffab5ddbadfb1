// It stops for a moment, then runs on at another pace while it mends, tick by tick. It completes as it sets off.
#pragma once

#include <string>

#include "engine/time/routine.h"
#include "game/enemy/ai/skills/performance_skill.h"

namespace engine {
class Animator;
}

namespace ZD {

class TetorisSkill : public PerformanceSkill {
 public:
  engine::Ref<engine::Animator> anim;
  std::string animTrigger;
  float animDelay = 1, chaseSpeed = 0;
  float healingValue = 0.5f;  // the share of its hit points, in all
  int totalTimeHeal = 5;
  float healInterval = 0.2f;
  engine::Ref<engine::Object> healFx;
  bool showText = false;

  void Play() override { Run(IEHealing()); }
  void Stop() override;  // at its table's pace again

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEHealing();
  void Heal(float amount);
};

}  // namespace ZD
