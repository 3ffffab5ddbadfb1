// The base of a skill that has the members of its squads, and takes them back.
#pragma once

#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class DynamicEnemy;

class LineUpSkill : public BaseSkillAction {
 public:
  virtual DynamicEnemy& GetEnemy(const Enemy& enemyPrefabs) = 0;
  virtual void AddFree(DynamicEnemy& enemy) = 0;
};

}  // namespace ZD
