// An enemy that falls bursts into pieces that hurt others.
#pragma once

#include "game/units/strikes/effect_skill.h"

namespace ZD {

// The pieces: each particle hurts the first enemy that it touches, and ends there.
class FxSkillTerroist : public AnimationEffect {
 public:
  void Init(float damage) { cachedDamage = damage; }

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 private:
  float radiusCollider = 0.2f;
  float cachedDamage = 0;
};

// Sets them off. It doesn't end with its unit, which has fallen already.
class EffectSkill_Terrorist : public EffectSkill {
 public:
  void SetValue(float pieceDamage) { damage = pieceDamage; }
  void ExcuteEffect(GameUnit& unit) override;

  void PlayFx() override {}
  void Fields(engine::FieldList& f) override;
  void OnFrame() override {}

 private:
  engine::Ref<FxSkillTerroist> explosion;
  float damage = 0;
};

}  // namespace ZD
