#include "game/bosses/zone_15/miniboss_15.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "game/battle/effects/combo_fx.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

static const engine::Registered<Miniboss15> registered;

void Miniboss15::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f("backPartComboFx", backPartComboFx)("phaseHpConfigPhasePercent", phaseHpConfigPhasePercent);
  f("phase1AttackIndex", phase1AttackIndex)("phase2AttackIndex", phase2AttackIndex);
  f.Required("anim", anim)("PartHP", PartHP)("OpenDoor", OpenDoor).Required("BossCollider", BossCollider);
  f("OffsetBossPhase2MoveDown", OffsetBossPhase2MoveDown).Required("LastEnemy", LastEnemy);
  f("timeWaitOpenDoor", timeWaitOpenDoor)("SetPhase2", &Miniboss15::SetPhase2);
}

std::vector<int> Miniboss15::PossibleAttacks() const {
  std::vector<int> groups = currentPhase == 1 ? phase1AttackIndex : phase2AttackIndex;
  std::erase_if(groups, [this](int group) { return !CanAttack(group); });
  return groups;
}

int Miniboss15::Choose() {
  const std::vector<int> groups = PossibleAttacks();
  return groups.empty() ? -1 : Utils::Random(groups);
}

engine::Routine Miniboss15::PlaySkill() {
  Attackers.at(AttackIndex).Attack();
  co_await Rest(AttackIndex);
}

void Miniboss15::OnBossPartHpChanged(float hp, GameUnit& unit) {
  SkillBoss::OnBossPartHpChanged(hp, unit);
  if (BossCurrentHp() < BossHp() * phaseHpConfigPhasePercent) anim->Trigger(PartHP);
}

void Miniboss15::SetPhase2() {
  if (currentPhase == 1) {
    anim->Trigger(OpenDoor);
    GoPhase(2);
    BossCollider->SetEnabled(true);
  }
  PatrolBox.min.y -= OffsetBossPhase2MoveDown;
  PatrolBox.max.y -= OffsetBossPhase2MoveDown;
  Run(ComeOut());
}

engine::Routine Miniboss15::ComeOut() {
  co_await engine::Seconds(timeWaitOpenDoor);
  LastEnemy->SetActive(true);
}

void Miniboss15::Stop() {
  StopSkills();
  Idle();
}

engine::Routine Miniboss15::Dying() {
  if (backPartComboFx) backPartComboFx->PlayAnimationEffects();
  return SkillBoss::Dying();
}

}  // namespace ZD
