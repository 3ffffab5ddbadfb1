/*
 * Answers the loss of health in the boss's parts and the call that starts the second phase.
 * SetPhase2, which Fields exposes by name, opens the door, makes the hull's collider live, lowers
 * the patrol area and starts a timer that brings the captain out.
 */
#include "game/bosses/zone_15/miniboss_15.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"

namespace ZD {

static const engine::Registered<Miniboss15> registered;

void Miniboss15::Fields(engine::FieldList& f) {
  TwoPartBoss::Fields(f);
  f("phaseHpConfigPhasePercent", phaseHpConfigPhasePercent);
  f.Required("anim", anim)("PartHP", PartHP)("OpenDoor", OpenDoor).Required("BossCollider", BossCollider);
  f("OffsetBossPhase2MoveDown", OffsetBossPhase2MoveDown).Required("LastEnemy", LastEnemy);
  f("timeWaitOpenDoor", timeWaitOpenDoor)("SetPhase2", &Miniboss15::SetPhase2);
}

std::vector<int> Miniboss15::PossibleAttacks() const {
  std::vector<int> groups = PhaseSkills();
  std::erase_if(groups, [this](int group) { return !CanAttack(group); });
  return groups;
}

void Miniboss15::OnBossPartHpChanged(float hp, GameUnit& unit) {
  TwoPartBoss::OnBossPartHpChanged(hp, unit);
  // With a share of 0.5 and a full bar of 1000, a change that leaves 499 pulls the trigger and one
  // that leaves 500 does not.
  if (BossCurrentHp() < BossHp() * phaseHpConfigPhasePercent) anim->Trigger(PartHP);
}

void Miniboss15::SetPhase2() {
  if (currentPhase == 1) {
    anim->Trigger(OpenDoor);
    GoPhase(2);
    BossCollider->SetEnabled(true);
  }
  // Both edges drop by the same amount, so the area keeps its height.
  PatrolBox.min.y -= OffsetBossPhase2MoveDown;
  PatrolBox.max.y -= OffsetBossPhase2MoveDown;
  Run(ComeOut());
}

engine::Routine Miniboss15::ComeOut() {
  co_await engine::Seconds(timeWaitOpenDoor);
  LastEnemy->SetActive(true);
}

}  // namespace ZD
