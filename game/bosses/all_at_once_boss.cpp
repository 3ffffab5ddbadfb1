#include "game/bosses/all_at_once_boss.h"

namespace ZD {

static const engine::Registered<Boss15> registeredFort;
static const engine::Registered<Boss16> registeredClock;
static const engine::Registered<Boss18> registeredParade;

void AllAtOnceBoss::Fields(engine::FieldList& f) {
  BossFrame::Fields(f);
  f("attackSkillIndex", attackSkillIndex);
}

engine::Routine AllAtOnceBoss::IEAttack(int /*level*/) {
  for (const int group : GroupsToStart()) Attackers.at(group).Attack();
  co_await engine::Seconds(1);
}

void FortBoss::Fields(engine::FieldList& f) {
  AllAtOnceBoss::Fields(f);
  f("firstAttackPartDie", firstAttackPartDie)("lastAttackPartDie", lastAttackPartDie)("lastPart", DeathCount);
}

void FortBoss::SetPartDied(int count) {
  if (count == 1) firstAttackPartDie.Raise();
  if (count == 3) lastAttackPartDie.Raise();
  AllAtOnceBoss::SetPartDied(count);
}

void Boss18::Fields(engine::FieldList& f) {
  AllAtOnceBoss::Fields(f);
  f("debugSkils", debugSkils)("TestId", TestId);
}

}  // namespace ZD
