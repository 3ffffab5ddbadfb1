/*
 * Stops its owner, hurts the target if it is closer than DamageRadius, and kills the owner whether
 * or not anyone was hit.
 */
#include "game/enemy/ai/skills/suicide_skill.h"

#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/ai/base_mover.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<Suicide_Skill> registered;

void Suicide_Skill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("DamageRadius", DamageRadius);
}

void Suicide_Skill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  // Play deals this amount, which stays 0 until Init has run.
  damage = multiplier.Damage * stats.BulletDamage;
}

void Suicide_Skill::Play() {
  if (Owner->Mover) Owner->Mover->Stop();
  GameUnit* victim = OwnerTarget() ? OwnerTarget()->Get<GameUnit>() : nullptr;
  // A target at exactly DamageRadius is spared.
  if (victim && (victim->transform.Position() - Owner->transform.Position()).Length() < DamageRadius)
    victim->TakeDamage(damage, true);
  Owner->Die();
}

}  // namespace ZD
