// Sets its animator's numbers with each attack.
#pragma once

#include "engine/core/event.h"
#include "engine/core/map.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"

namespace ZD {

class FullWeaponAnimatorSkill : public CommonWeaponSkill {
 public:
  engine::Map<std::string, float> Numbers;  // whole ones and switches too
  engine::Event<> OnPlay, OnKill;

  void Play() override;
  void Kill() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
