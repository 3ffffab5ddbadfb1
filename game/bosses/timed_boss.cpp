#include "game/bosses/timed_boss.h"

#include <algorithm>

#include "game/battle/effects/combo_fx.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

void TimedBoss::Fields(engine::FieldList& f) {
  Boss::Fields(f);
  f("comboFx", comboFx);
}

std::vector<TimedBoss::Choice> TimedBoss::Choices() const {
  std::vector<Choice> choices;
  for (int i = 0; i < static_cast<int>(Attackers.size()); ++i) choices.push_back({i, {i}});
  return choices;
}

// With nothing else to choose the last one runs again.
void TimedBoss::FindAttackIndex() {
  std::vector<int> possible;
  for (const Choice& choice : Choices()) {
    const bool can = choice.groups.empty() || std::ranges::any_of(choice.groups, [&](int g) { return CanAttack(g); });
    if (can && choice.attack != AttackIndex) possible.push_back(choice.attack);
  }
  if (!possible.empty()) AttackIndex = Utils::Random(possible);
}

void TimedBoss::Attack(Answer done, int /*level*/) {
  FindAttackIndex();
  if (AttackIndex >= 0) Begin(AttackIndex, std::move(done));
}

engine::Routine TimedBoss::Volleys(int group) {
  BossAttacker& attacker = Attackers.at(group);
  groupFell = false;
  for (int i = 0; i < attacker.Loops; ++i) {
    groupFell = !attacker.CanAttack();
    if (groupFell) co_return;
    attacker.Attack();
    co_await engine::Seconds(attacker.Rate);
  }
}

void TimedBoss::End(const Answer& done) {
  IsAttacking = false;
  if (done) done();
}

void TimedBoss::FallApart() {
  Stop();
  StopRoutines();
  GoDisable();
  comboFx->OnAnimationFxCompleted.Add(this, &TimedBoss::ReallyDie);
  comboFx->PlayAnimationEffects();
}

void TimedBoss::ReallyDie() {
  Die();
  object.SetActive(false);
}

}  // namespace ZD
