// Lightning that jumps from the unit that was struck to some of those around it.
#pragma once

#include "game/units/strikes/effect_skill.h"

namespace engine {
class LightningBolt;
}

namespace ZD {

// One such jump, as it is seen.
class ThunderStrikeRaylight : public engine::Component {
 public:
  void ShowLine(const GameUnit& from, const GameUnit& to, float seconds);
  void HideLine();  // back to the pool

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::LightningBolt> line;  // with an object at either end
  engine::Ref<engine::Object> goEffect;     // where it arrives
};

// It hangs on the struck unit and jumps in the next frame: not from one that the hit has felled.
class EffectSkill_ThunderStrike : public EffectSkill {
 public:
  void SetValue(float jumpDamage, float range, int targets);
  void ExcuteEffect(GameUnit& unit) override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Jump(engine::LifeRef<GameUnit> target);

  engine::Ref<ThunderStrikeRaylight> prfRaylight;
  float damage = 0, damageAffectRange = 0;
  int maxTarget = 0;  // the struck unit may be drawn as one of them
};

}  // namespace ZD
