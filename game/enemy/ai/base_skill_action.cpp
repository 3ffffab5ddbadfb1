/*
 * Holds what attacks share: finding their owner, working out damage and bullet speed, arming a gun
 * and telling a boss that they are done. Derived attacks supply Play and override the rest as
 * needed.
 */
#include "game/enemy/ai/base_skill_action.h"

#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/boss/boss.h"

namespace ZD {

void BaseSkillAction::ChangeOwner(Enemy* owner) { Owner = owner; }

void BaseSkillAction::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  // A plain product, so calling again with new multipliers replaces the old numbers: 10 from the
  // table times 2 gives 20.
  Damage = multiplier.Damage * stats.BulletDamage;
  BulletSpeed = multiplier.SkillBulletSpeed * stats.BulletSpeed;
}

engine::Object* BaseSkillAction::OwnerTarget() const { return Owner ? Owner->LivingTarget() : nullptr; }

void BaseSkillAction::ReportDone() {
  // The cast gives null for no owner or one that is no boss, and then nothing happens.
  if (auto* boss = dynamic_cast<Boss*>(Owner.Get())) boss->SetAttackDone(true);
}

void BaseSkillAction::Arm(Weapon& gun, const SkillStats& stats, const GameMultiplier& multiplier) const {
  gun.Owner = Owner;
  // Worked out from the arguments and not from Damage, so each gun can have its own table row.
  gun.damage = multiplier.Damage * stats.BulletDamage;
  gun.bulletSpeed = multiplier.SkillBulletSpeed * stats.BulletSpeed;
}

void BaseSkillAction::Fields(engine::FieldList& f) {
  f("Owner", Owner)("TimeExecuteSkill", TimeExecuteSkill);
  f("Play", &BaseSkillAction::Play)("Warning", &BaseSkillAction::Warning);
  f("Stop", &BaseSkillAction::Stop)("Kill", &BaseSkillAction::Kill)("ReportDone", &BaseSkillAction::ReportDone);
}

void BaseSkillAction::OnCreated() {
  // Goes through the virtual method, so an override hears of the owner found here; one set
  // beforehand is kept without that call.
  if (!Owner) ChangeOwner(object.GetInParents<Enemy>());
}

}  // namespace ZD
