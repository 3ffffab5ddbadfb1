/*
 * Carries out the orders given to one gun of the boss and to the group it fires with. A group
 * hands its parts their table values, then relays orders, mostly just to parts that can still
 * attack. A part turns each order into calls on its skill, animator, collider, sound or events.
 * Init has to come before the first attack, since it passes the damage and speed on to the skill.
 */
#include "game/pvp/world_boss/boss/world_boss_attack_part.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/tween.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/pvp/world_boss/boss/world_boss.h"

namespace ZD {

static const engine::Registered<WorldBossAttackPart> registered;

void WorldBossAttackPart::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f("Owner", Owner)("Skill", Skill)("Collider", Collider)("Anim", Anim)("AttackTrigger", AttackTrigger);
  f("soundAttack", soundAttack)("OnStart", OnStart)("OnActive", OnActive)("OnDeactivate", OnDeactivate);
}

void WorldBossAttackPart::OnCreated() {
  if (!Owner) Owner = object.GetInParents<WorldBoss>();
  if (!Skill) Skill = Get<BaseSkillAction>();
}

void WorldBossAttackPart::OnDisabled() {
  GameUnit::OnDisabled();
  engine::KillTweens(object);
  StopRoutines();
}

void WorldBossAttackPart::Init() {
  if (IsInitialize) return;
  GameUnit::Init();
  SetAttribute(1, 1);
  IsInitialize = true;
}

// Starts from Stats each time, so factors don't pile up: with a BulletDamage of 10, mulDamage 2
// gives 20, and a later call with 3 gives 30, not 60.
void WorldBossAttackPart::SetAttribute(float mulSpeed, float mulDamage) {
  if (Skill)
    Skill->SetStats({"", Stats.BulletDamage * mulDamage, Stats.BulletSpeed * mulSpeed}, GameMultiplier::GetInstance());
}

bool WorldBossAttackPart::CanAttack() const { return Skill && Skill->CanPlay; }

// Skill isn't tested here, so CanAttack() has to be asked first, as the group does. Animator,
// trigger and sound may be missing.
void WorldBossAttackPart::Attack() {
  Skill->Play();
  if (Anim && !AttackTrigger.empty()) Anim->Trigger(AttackTrigger);
  if (soundAttack) SoundManager::PlaySoundFx(soundAttack);
}

void WorldBossAttackPart::Warning(bool show) { Skill->Warning(show); }

void WorldBossAttackPart::SetCanHit(bool enable) {
  if (Collider) Collider->SetEnabled(enable);
}

void WorldBossAttackPart::Active(bool active) {
  // Taken anew at each activation, because the boss's target may have changed since the last one.
  if (active) Target = Owner->Target;
  (active ? OnActive : OnDeactivate).Raise();
}

// --- A group

void WorldBossAttacker::Fields(engine::FieldList& f) { f("Parts", Parts); }

void WorldBossAttacker::Init(const WorldBossAttackPartStats& stats) {
  for (const auto& part : Parts) {
    // Has to precede Init(), which multiplies these values into the skill. A part initialized
    // earlier passes new ones on only at its next SetAttribute().
    part->Stats = stats;
    part->Init();
  }
}

void WorldBossAttacker::Attack() {
  for (const auto& part : Parts)
    if (part->CanAttack()) part->Attack();
}

void WorldBossAttacker::Warning(bool show) {
  for (const auto& part : Parts)
    if (part->CanAttack()) part->Warning(show);
}

void WorldBossAttacker::Active(bool active) {
  for (const auto& part : Parts)
    if (part->CanAttack()) part->Active(active);
}

void WorldBossAttacker::SetAttribute(float mulBulletSpeed, float mulBulletDamage) {
  for (const auto& part : Parts)
    if (part->CanAttack()) part->SetAttribute(mulBulletSpeed, mulBulletDamage);
}

void WorldBossAttacker::SetCanHit(bool enable) {
  // Switching off skips the test, or a part whose skill was killed while its collider was on would
  // keep it on.
  for (const auto& part : Parts)
    if (!enable || part->CanAttack()) part->SetCanHit(enable);
}

void WorldBossAttacker::Show(bool show) {
  for (const auto& part : Parts)
    if (!show || part->CanAttack()) part->object.SetActive(show);
}

}  // namespace ZD
