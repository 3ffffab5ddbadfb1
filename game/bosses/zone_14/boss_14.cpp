#include "game/bosses/zone_14/boss_14.h"

#include <algorithm>

#include "game/enemy/ai/movers/spider_simple_move.h"

namespace ZD {

static const engine::Registered<Boss14> registered;

void Boss14::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f.Required("spiderMover", spiderMover)("staticSkillIndex", staticSkillIndex)("lastPart", lastPart);
}

void Boss14::OnStarted() {
  Attackers.at(lastPart).HittableAfterCount = DeathCount - 1;
  SkillBoss::OnStarted();
}

std::vector<int> Boss14::PossibleAttacks() const {
  std::vector<int> groups;
  for (int group = 0; group < std::ssize(Attackers); ++group)
    if (CanAttack(group)) groups.push_back(group);
  return groups;
}

engine::Routine Boss14::PlaySkill() {
  lastIndex = AttackIndex;
  if (std::ranges::count(staticSkillIndex, AttackIndex) > 0) spiderMover->StopMoving();
  co_await AttackAndRest(AttackIndex);
  spiderMover->ActiveMoving();
}

engine::Routine Boss14::Dying() {
  spiderMover->StopMoving();  // its steps hurt
  return SkillBoss::Dying();
}

}  // namespace ZD
