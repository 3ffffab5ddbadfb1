/*
 * Chooses an attack whose groups can still fire and runs it as a routine of waits and volleys.
 * IEAttack sets AttackIndex, by FindAttackIndex or from level, and Perform turns that number into
 * one of the sequences below. These switch a group on, fire it, switch it off and rest, and they
 * look again between volleys whether the group can go on.
 */
#include "game/bosses/timed_boss.h"

#include <algorithm>

#include "engine/time/tween.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

static const engine::Registered<TimedBoss> registered;

std::vector<TimedBoss::Choice> TimedBoss::Choices() const {
  std::vector<Choice> choices;
  for (int i = 0; i < static_cast<int>(Attackers.size()); ++i) choices.push_back({i, {i}});
  return choices;
}

std::vector<int> TimedBoss::PossibleAttacks() const {
  std::vector<int> possible;
  for (const auto& [attack, groups] : Choices())
    if (groups.empty() || std::ranges::any_of(groups, [this](int group) { return CanAttack(group); }))
      possible.push_back(attack);
  return possible;
}

void TimedBoss::FindAttackIndex() {
  std::vector<int> others = PossibleAttacks();
  // With 0 and 2 possible and 2 made last, 0 is left. If nothing is left, AttackIndex stays, so
  // the last attack runs again.
  std::erase(others, AttackIndex);
  if (!others.empty()) AttackIndex = others.size() == 1 ? others[0] : Utils::Random(others);
}

engine::Routine TimedBoss::IEAttack(int level) {
  if (level < 0)
    FindAttackIndex();
  else
    AttackIndex = level;
  if (AttackIndex >= 0) co_await Perform(AttackIndex);
}

engine::Routine TimedBoss::FireGroup(int group, float leadIn, Firing firing) {
  Attackers.at(group).Active(true);
  if (leadIn > 0) co_await engine::Seconds(leadIn);
  // Volleys that were broken off end the attack here, without the rest.
  if (!co_await Volleys(group, firing)) co_return;
  Attackers[group].Active(false);
  co_await Rest(group);
}

engine::Routine TimedBoss::FirePulses(int group, Firing firing) {
  BossAttacker& guns = Attackers.at(group);
  for (int i = 0; i < guns.Loops; ++i) {
    // Asked before each pulse, since the group may fall during the waits. With a Rate of 1 a pulse
    // is 0.5 s on and 0.5 s off.
    if (!MayFire(group, firing)) co_return;
    guns.Active(true);
    guns.Warning(true);
    guns.Attack();
    if (firing.each) firing.each();
    co_await engine::Seconds(guns.Rate / 2);
    guns.Active(false);
    guns.Warning(false);
    co_await engine::Seconds(guns.Rate / 2);
  }
  co_await Rest(group);
}

// The list is taken by value because the routine outlives the call; a reference could dangle after
// the first wait.
engine::Routine TimedBoss::FireInTurn(std::vector<int> groups, bool warn) {
  for (const int group : groups) {
    BossAttacker& guns = Attackers.at(group);
    guns.Active(true);
    for (int i = 0; i < guns.Loops && guns.CanAttack(); ++i) {
      if (warn) guns.Warning(true);
      guns.Attack();
      co_await engine::Seconds(guns.Rate);
    }
    guns.Active(false);
    // A group that has fallen gets neither volleys nor a rest, so the next one follows without a
    // pause.
    if (guns.CanAttack()) co_await Rest(group);
  }
}

engine::Routine TimedBoss::LetOut(int group, float opening, std::function<bool()> hasRoom) {
  BossAttacker& doors = Attackers.at(group);
  doors.Active(true);
  co_await engine::Seconds(opening);
  int volleys = 0;
  for (; volleys < doors.Loops && doors.CanAttack() && hasRoom(); ++volleys) {
    // Set inside the loop, so that doors with no room behind them from the start never become a
    // target.
    doors.SetCanHit(true);
    doors.Attack();
    co_await engine::Seconds(doors.Rate);
  }
  // Only a full count earns the last second and the rest. With 3 Loops and no room after 2, the
  // doors shut at once.
  const bool letAllOut = volleys >= doors.Loops;
  if (letAllOut) co_await engine::Seconds(1);
  doors.SetCanHit(false);
  doors.Active(false);
  if (letAllOut) co_await Rest(group);
}

engine::Attempt TimedBoss::TurningVolleys(int group, engine::Ref<engine::Object> gun, float step) {
  return Volleys(group, {.each = [this, group, gun, step] {
                   // The turn takes one Rate at an even pace, so successive volleys join into a
                   // steady spin: 30 degrees at a Rate of 0.5 make 60 a second.
                   engine::TurnBy(gun->transform, step, Attackers[group].Rate).Ease(engine::EEase::Linear);
                 }});
}

}  // namespace ZD
