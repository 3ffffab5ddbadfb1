// Sets its animator's numbers and the weights of its layers with each attack.
#pragma once

#include "engine/core/event.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"
#include "game/enemy/looks/animator_values.h"

namespace ZD {

class FullWeaponAnimatorSkill : public CommonWeaponSkill {
 public:
  AnimatorValues values;
  engine::Event<> OnPlay, OnKill;

  void Play() override;
  void Kill() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
