/*
 * Passes each order on to all its weapons: owner, stats, warnings, shots and stops. Init has to
 * come before the first shot, since it gives the weapons their speed and damage.
 */
#include "game/enemy/ai/skills/weapon_skill.h"

#include "engine/core/object.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<WeaponSkill> registered;

void WeaponSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("Weapons", Weapons)("CanUseWeapon", CanUseWeapon)("UseWeapons", &WeaponSkill::UseWeapons);
}

void WeaponSkill::ChangeOwner(Enemy* owner) {
  Owner = owner;
  // Weapons keep an owner of their own, so they have to change along with the skill.
  for (const auto& weapon : Weapons) weapon->Owner = Owner;
}

void WeaponSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  for (const auto& weapon : Weapons) {
    weapon->parentTranform = object;
    weapon->SetBulletSpeed(multiplier.SkillBulletSpeed * stats.BulletSpeed);
    // A multiplier of 1.5 and a BulletDamage of 10 give 15. It is set, not added, so Init can run
    // again.
    weapon->damage = multiplier.Damage * stats.BulletDamage;
  }
}

void WeaponSkill::Play() {
  if (CanPlay && CanUseWeapon) UseWeapons();
}

void WeaponSkill::UseWeapons() {
  for (const auto& weapon : Weapons) weapon->Shot();
}

void WeaponSkill::Warning(bool show) {
  for (const auto& weapon : Weapons) weapon->AttackWarning(show);
}

void WeaponSkill::Stop() {
  for (const auto& weapon : Weapons) weapon->Stop();
}

}  // namespace ZD
