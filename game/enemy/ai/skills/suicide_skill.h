// Its owner goes off, and hurts its target if that is near.
#pragma once

#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class Suicide_Skill : public BaseSkillAction {
 public:
  float DamageRadius = 1;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override;

  void Fields(engine::FieldList& f) override;

 private:
  float damage = 0;
};

}  // namespace ZD
