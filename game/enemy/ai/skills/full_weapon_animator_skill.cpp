/*
 * Adds events and animator numbers to the weapon attack: a Play that is refused raises nothing,
 * OnPlay comes before the base attack and the numbers after it, and OnKill follows the base's
 * Kill.
 */
#include "game/enemy/ai/skills/full_weapon_animator_skill.h"

#include "engine/anim/animator.h"

namespace ZD {

static const engine::Registered<FullWeaponAnimatorSkill> registered;

void FullWeaponAnimatorSkill::Fields(engine::FieldList& f) {
  CommonWeaponSkill::Fields(f);
  values.Fields(f);
  f("OnPlay", OnPlay)("OnKill", OnKill);
}

void FullWeaponAnimatorSkill::Play() {
  if (!CanPlay) return;
  OnPlay.Raise();
  CommonWeaponSkill::Play();
  if (HasNumbers() && Anim) values.SetOn(*Anim);
}

void FullWeaponAnimatorSkill::Kill() {
  CommonWeaponSkill::Kill();
  OnKill.Raise();
}

}  // namespace ZD
