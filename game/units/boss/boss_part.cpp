#include "game/units/boss/boss_part.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/timer.h"
#include "engine/time/tween.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/units/base_mover.h"
#include "game/units/boss/boss.h"

namespace ZD {

static const engine::Registered<BossPart> registered;

void BossPart::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f("Owner", Owner)("Skill", Skill)("Mover", Mover)("Transformer", Transformer)("Collider", Collider)("Anim", Anim);
  f("AttackTrigger", AttackTrigger)("DieTrigger", DieTrigger)("soundAttack", soundAttack)("Damage", Damage);
  f("OnStart", OnStart)("OnDie", OnDie)("OnHpChanged", OnHpChanged)("OnNeutral", OnNeutral);
  f("OnActive", OnActive)("OnDeactivate", OnDeactivate);
  f("Attack", &BossPart::Attack)("Warning", &BossPart::Warning)("SetCanHit", &BossPart::SetCanHit);
}

void BossPart::OnCreated() {
  if (!Owner) Owner = object.GetInParents<Boss>();
  if (!Skill) Skill = Get<BaseSkillAction>();
  if (!Collider) Collider = Get<engine::Collider>();
  if (!HitCollider2D) HitCollider2D = Collider;
  // One that has waited inactive had no skill yet when the boss gave out the numbers.
  if (IsInitialize) engine::After(0, {this, [this] { SetAttribute(1, 1); }});
}

void BossPart::OnEnabled() {
  OnStart.Raise();
  died = false;
}

void BossPart::OnDisabled() {
  GameUnit::OnDisabled();
  engine::KillTweens(object);
  StopRoutines();
}

void BossPart::Init() {
  if (IsInitialize) return;
  GameUnit::Init();
  SetHP(Stats.HP * GameMultiplier::GetInstance().HP);
  SetCurrentHp(HP());
  SetAttribute(1, 1);
  IsInitialize = true;
}

void BossPart::SetAttribute(float mulSpeed, float mulDamage) {
  if (Skill)
    Skill->SetStats({"", Stats.BulletDamage * mulDamage, Stats.BulletSpeed * mulSpeed}, GameMultiplier::GetInstance());
}

bool BossPart::CanAttack() const { return !died && (!Skill || Skill->CanPlay); }

void BossPart::Attack() {
  if (Skill) Skill->Play();
  if (Anim) Anim->Trigger(AttackTrigger);
  if (soundAttack) engine::PlayOnce(soundAttack);
}

void BossPart::Warning(bool show) {
  if (Skill) Skill->Warning(show);
}

void BossPart::StopSkill() {
  if (!Skill) return;
  Skill->StopRoutines();
  Skill->Stop();
}

void BossPart::SetCanHit(bool enable) {
  if (Collider) Collider->SetEnabled(enable);
}

void BossPart::Active(bool active) {
  if (active && Owner) Target = Owner->Target;
  (active ? OnActive : OnDeactivate).Raise();
}

void BossPart::TakeDamage(float value, bool /*needCalculateReduceDamage*/) {
  GameUnit::TakeDamage(value, true);
  OnHpChanged.Raise(CurrentHp(), HP());
  SoundManager::PlaySoundHitBoss();
}

void BossPart::AddCurrentHp(float addHp) {
  GameUnit::AddCurrentHp(addHp);
  OnHpChanged.Raise(CurrentHp(), HP());
}

void BossPart::Die() {
  if (died) return;
  died = true;
  if (Skill) {
    Skill->Warning(false);
    Skill->Kill();
  }
  if (Anim) Anim->Trigger(DieTrigger);
  GameUnit::Die();
  SetCanHit(false);
  object.SetActive(false);
  OnDie.Raise();
}

}  // namespace ZD
