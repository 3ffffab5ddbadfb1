// The base of attacks that run by a script and tell when they are over.
#pragma once

#include <functional>

#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class PerformanceSkill : public BaseSkillAction {
 public:
  std::function<void()> OnCompleted;  // set before Play, for that performance

  PerformanceSkill() {
    Damage = 25;
    BulletSpeed = 3;
  }

 protected:
  void Complete();
};

}  // namespace ZD
