/*
 * Takes the boss through its phases, which follow the number of groups that have fallen. A fall
 * arrives in OnGroupFell, which raises the phase and starts the attacks over, and Choose and
 * PlaySkill then go by currentPhase. The last phase has no turns: its two groups start together
 * and PlaySkill waits for the end.
 */
#include "game/bosses/zone_22/boss_22.h"

#include <utility>

#include "engine/anim/animator.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<Boss22> registered;

void Boss22::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f.Required("BaseGroundAnim", BaseGroundAnim)("GoPhase2Trigger", GoPhase2Trigger);
  f("effectExplose", effectExplose)("offsetFx", offsetFx)("scaleFx", scaleFx)("PlayFx", &Boss22::PlayFx);
}

// Those of the later phases last as long as their phase.
std::vector<int> Boss22::PossibleAttacks() const {
  return currentPhase == 1 ? std::vector<int>{CANNONS, ROCKETS} : std::vector<int>{};
}

int Boss22::Choose() {
  if (currentPhase == 1) return AttackIndex == CANNONS ? ROCKETS : CANNONS;
  return currentPhase == 2 ? LASERS : FLOOR;
}

engine::Routine Boss22::PlaySkill() {
  if (currentPhase < 3) {
    co_await SkillBoss::PlaySkill();
    co_return;
  }
  // The flag is set on the first pass, so another PlaySkill starts neither group again and just
  // waits.
  if (!std::exchange(activePhase3, true))
    for (const int group : {FLOOR, WALLS}) Attackers.at(group).Attack();
  co_await engine::Until([this] { return HasFallen(); });
}

void Boss22::OnGroupFell(int count) {
  Stop();
  // Must come before Resume, so that the restart finds the new phase: count 1 gives phase 2.
  GoPhase(count + 1);
  if (count == 1) BaseGroundAnim->Trigger(GoPhase2Trigger);
  Resume();
}

void Boss22::PlayFx() {
  if (effectExplose) Utils::Spawn(*effectExplose, transform.ToWorld(offsetFx)).transform.SetLocalScale(scaleFx);
}

void Boss22::Die() {
  SkillBoss::Die();
  object.SetActive(false);
  if (!setNullObject.empty()) setNullObject.front()->SetActive(false);
}

}  // namespace ZD
