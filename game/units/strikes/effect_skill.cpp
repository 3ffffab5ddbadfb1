#include "game/units/strikes/effect_skill.h"

#include "game/units/game_unit.h"

namespace ZD {

void EffectSkill::ExcuteEffect(GameUnit& unit) { cachedUnit = unit; }

bool EffectSkill::HasUnit() const { return cachedUnit && cachedUnit->IsAlive(); }

void EffectSkill::Hurt(GameUnit& unit, float damage) {
  unit.ReceiveEffectDamage();
  unit.TakeDamage(damage, true);
  unit.isReceiveEffectDamage = false;  // also when it was evaded: the next hit shows its number
}

void EffectSkill::OnFrame() {
  if (!HasUnit()) Despawn();
}

void EffectSkill::OnDisabled() {
  AnimationEffect::OnDisabled();
  cachedUnit = nullptr;
}

}  // namespace ZD
