#include "game/enemy/ai/skills/full_weapon_animator_skill.h"

#include "engine/anim/animator.h"

namespace ZD {

static const engine::Registered<FullWeaponAnimatorSkill> registered;

void FullWeaponAnimatorSkill::Fields(engine::FieldList& f) {
  CommonWeaponSkill::Fields(f);
  f("Numbers", Numbers)("OnPlay", OnPlay)("OnKill", OnKill);
}

void FullWeaponAnimatorSkill::Play() {
  if (!CanPlay) return;
  OnPlay.Raise();
  CommonWeaponSkill::Play();
  for (const auto& [name, value] : Numbers) Anim->Set(name, value);
}

void FullWeaponAnimatorSkill::Kill() {
  CommonWeaponSkill::Kill();
  OnKill.Raise();
}

}  // namespace ZD
