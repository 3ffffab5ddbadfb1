// Of the towers in survival: the blasts of their rockets grow with the battle.
#pragma once

#include "game/enemy/ai/skills/common_weapon_skill.h"

namespace ZD {

class TowerSurvivalWeaponSkill : public CommonWeaponSkill {
 public:
  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
};

}  // namespace ZD
