#include "game/enemy/ai/skills/performance_skill.h"

namespace ZD {

void PerformanceSkill::Complete() {
  if (auto told = OnCompleted) told();  // who hears it may begin the next one
}

}  // namespace ZD
