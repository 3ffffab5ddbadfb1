/*
 * Sets animator triggers and fires weapons, but only once Init has run: until then hasNumbers
 * holds back triggers, shots, warning and stop alike. Play also needs CanPlay, and the shots need
 * CanUseWeapon on top, so the body may move without a shot.
 */
#include "game/enemy/ai/skills/common_weapon_skill.h"

#include "engine/anim/animator.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<CommonWeaponSkill> registered;

void CommonWeaponSkill::Fields(engine::FieldList& f) {
  WeaponSkill::Fields(f);
  f("Anim", Anim)("Triggers", Triggers);
}

void CommonWeaponSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  WeaponSkill::Init(stats, multiplier);
  for (const auto& weapon : Weapons) weapon->Owner = Owner;
  hasNumbers = true;
}

void CommonWeaponSkill::Play() {
  if (!CanPlay) return;
  PlayTriggers();
  FireWeapons();
}

void CommonWeaponSkill::Warning(bool show) {
  if (hasNumbers) WeaponSkill::Warning(show);
}

void CommonWeaponSkill::Stop() {
  if (hasNumbers) WeaponSkill::Stop();
}

void CommonWeaponSkill::PlayTriggers() {
  if (!hasNumbers) return;
  for (const std::string& trigger : Triggers) Anim->Trigger(trigger);
}

void CommonWeaponSkill::FireWeapons() {
  if (hasNumbers && CanUseWeapon) UseWeapons();
}

// The angle is signed, hence the absolute value. With a range of 5 and 30 aside, a target exactly
// 5 away and 20 degrees off counts, but one exactly 30 degrees off doesn't.
bool CommonWeaponSkill::HasAhead(float heading, float range, float aside) const {
  if (!Owner->Target) return false;
  const engine::Vec2 way = Owner->Target->transform.Position() - Owner->transform.Position();
  return way.Length() <= range && std::abs(engine::AngleBetween(heading, engine::AngleOf(way))) < aside;
}

}  // namespace ZD
