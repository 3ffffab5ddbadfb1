#include "game/enemy/ai/skills/full_weapon_animator_skill.h"

#include "engine/anim/animator.h"

namespace ZD {

static const engine::Registered<FullWeaponAnimatorSkill> registered;

void FullWeaponAnimatorSkill::LayerWeightData::Fields(engine::FieldList& f) { f("Layer", Layer)("Weight", Weight); }

void FullWeaponAnimatorSkill::Fields(engine::FieldList& f) {
  CommonWeaponSkill::Fields(f);
  f("Integers", Integers)("Bools", Bools)("Floats", Floats)("LayerWeights", LayerWeights);
  f("OnPlay", OnPlay)("OnKill", OnKill);
}

void FullWeaponAnimatorSkill::Play() {
  if (!CanPlay) return;
  OnPlay.Raise();
  CommonWeaponSkill::Play();
  if (!HasNumbers()) return;
  for (const auto& [name, value] : Integers) Anim->Set(name, static_cast<float>(value));
  for (const auto& [name, value] : Bools) Anim->Set(name, value ? 1 : 0);
  for (const auto& [name, value] : Floats) Anim->Set(name, value);
  for (const auto& [layer, weight] : LayerWeights) Anim->SetLayerWeight(layer, static_cast<float>(weight));
}

void FullWeaponAnimatorSkill::Kill() {
  CommonWeaponSkill::Kill();
  OnKill.Raise();
}

}  // namespace ZD
