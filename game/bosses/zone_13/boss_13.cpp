/*
 * Picks an attack group from the list that matches the number of fallen groups, plays it and waits
 * out its rest. When a group falls, Stop ends the current attack and silences the groups, except
 * for those that AllWaySkill lets go on.
 */
#include "game/bosses/zone_13/boss_13.h"

#include <algorithm>

#include "game/core/utils/random_picks.h"

namespace ZD {

static const engine::Registered<Boss13_Test> registered;

void Boss13_Test::Fields(engine::FieldList& f) {
  BossFrame::Fields(f);
  f.Required("skillIndex1", skillIndex1).Required("skillIndex2", skillIndex2).Required("skillIndex3", skillIndex3);
  f("AllWaySkill", AllWaySkill)("selectSkill", selectSkill)("debugSkills", debugSkills)("TestId", TestId);
}

void Boss13_Test::OnStarted() {
  Attackers.at(SECOND_TARGET).HittableAfterCount = 1;
  Attackers.at(LAST_TARGET).HittableAfterCount = 2;
  BossFrame::OnStarted();
}

std::vector<int> Boss13_Test::PossibleAttacks() const {
  if (PartDied() == 0) return skillIndex1;
  return PartDied() == 1 ? skillIndex2 : skillIndex3;
}

void Boss13_Test::SelectSkill() {
  const std::vector<int> groups = PossibleAttacks();
  AttackIndex = debugSkills ? TestId : Utils::Random(groups);
}

engine::Routine Boss13_Test::IEAttack(int level) {
  // A level of 0 or more is taken as it is. Otherwise a new group is drawn, unless selectSkill is
  // off and an earlier choice is there to repeat.
  if (level >= 0)
    AttackIndex = level;
  else if (selectSkill || AttackIndex < 0)
    SelectSkill();
  co_await AttackAndRest(AttackIndex);
}

bool Boss13_Test::GoesOn(int group) const { return !HasFallen() && std::ranges::count(AllWaySkill, group) > 0; }

void Boss13_Test::Stop() {
  // While the current attack may go on, no other group is stopped either. Once the boss has
  // fallen, GoesOn is false for all groups and everything stops.
  if (GoesOn(AttackIndex)) return;
  for (int group = 0; group < std::ssize(Attackers); ++group)
    if (!GoesOn(group)) Attackers[group].StopSkills();
  EndAttack();
}

}  // namespace ZD
