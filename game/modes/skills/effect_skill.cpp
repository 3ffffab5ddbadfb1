/*
 * An effect tied to one unit. ExcuteEffect must name it before the next OnFrame, which despawns an
 * effect without a living unit; OnDisabled forgets it, so reuse starts clean.
 */
#include "game/modes/skills/effect_skill.h"

#include "game/units/game_unit.h"

namespace ZD {

void EffectSkill::ExcuteEffect(GameUnit& unit) { cachedUnit = unit; }

bool EffectSkill::HasUnit() const { return cachedUnit && cachedUnit->IsAlive(); }

void EffectSkill::Hurt(GameUnit& unit, float damage) {
  // Set before TakeDamage, so the flag is already up while the damage is handled.
  unit.isReceiveEffectDamage = true;
  unit.TakeDamage(damage, true);
}

void EffectSkill::OnFrame() {
  if (!HasUnit()) Despawn();
}

void EffectSkill::OnDisabled() {
  AnimationEffect::OnDisabled();
  cachedUnit = nullptr;
}

}  // namespace ZD
