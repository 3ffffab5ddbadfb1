/*
 * Adds two special cases to the common boss loop: a forced opening attack for the second phase,
 * and rockets that report their own end.
 */
#include "game/bosses/zone_25/miniboss_25.h"

#include <utility>

#include "game/bosses/zone_25/skill_3_roket_chase.h"

namespace ZD {

static const engine::Registered<Miniboss25> registered;

void Miniboss25::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f.Required("skill3_Roket", skill3_Roket).Required("IconXE", IconXE);
}

int Miniboss25::Choose() {
  // In the first phase the flag stays untouched; the first choice after it sets the flag and
  // returns CHAINS, once.
  if (currentPhase >= 2 && !std::exchange(usePhase2, true)) return CHAINS;
  return SkillBoss::Choose();
}

engine::Routine Miniboss25::PlaySkill() {
  // Must be set before the skill starts, which reads it to decide whether to report.
  if (AttackIndex == ROCKETS) skill3_Roket->thisIsSkill3 = true;
  co_await SkillBoss::PlaySkill();
}

void Miniboss25::ReallyDie() {
  for (const auto& loose : setNullObject) loose->SetActive(false);
  IconXE->SetActive(false);
  Die();
}

}  // namespace ZD
