// Sets its animator's numbers and the weights of its layers with each attack.
#pragma once

#include "engine/core/event.h"
#include "engine/core/map.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"

namespace ZD {

class FullWeaponAnimatorSkill : public CommonWeaponSkill {
 public:
  struct LayerWeightData {
    int Layer = 0, Weight = 0;
    void Fields(engine::FieldList& f);
  };
  engine::Map<std::string, int> Integers;
  engine::Map<std::string, bool> Bools;
  engine::Map<std::string, float> Floats;
  std::vector<LayerWeightData> LayerWeights;
  engine::Event<> OnPlay, OnKill;

  void Play() override;
  void Kill() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
