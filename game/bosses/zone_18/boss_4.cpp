/*
 * Offers three attacks, each made of groups of attackers: two that fire their groups in turn, and
 * one that sends out enemies from two pairs of spawners. Perform runs the chosen one to its end.
 * The sallies are held back by a limit on how many units each pair may have at once.
 */
#include "game/bosses/zone_18/boss_4.h"

#include "game/enemy/ai/skills/spawn_enemy_skill.h"

namespace ZD {

static const engine::Registered<Boss4> registered;

void Boss4::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f("Attack3AMaxEnemiesAtOnce", Attack3AMaxEnemiesAtOnce)("Attack3BMaxEnemiesAtOnce", Attack3BMaxEnemiesAtOnce);
  f.Required("spawner1", spawner1).Required("spawner2", spawner2);
  f.Required("spawner3", spawner3).Required("spawner4", spawner4);
}

void Boss4::OnStarted() {
  TimedBoss::OnStarted();
  Run(PostInit());
}

// After two seconds it switches off the groups except the two that sally, which Sally switches
// itself.
engine::Routine Boss4::PostInit() {
  co_await engine::Seconds(2);
  for (int group = 0; group < std::ssize(Attackers); ++group)
    if (group != ATTACK_3_A && group != ATTACK_3_B) Attackers[group].Active(false);
}

// The comparison is strict: with a limit of 3, two living units leave room and three do not.
bool Boss4::CanAttack3ASpawn() const {
  return Attack3AMaxEnemiesAtOnce > static_cast<float>(spawner1->CurrentNumUnits + spawner4->CurrentNumUnits);
}

bool Boss4::CanAttack3BSpawn() const {
  return Attack3BMaxEnemiesAtOnce > static_cast<float>(spawner2->CurrentNumUnits + spawner3->CurrentNumUnits);
}

std::vector<TimedBoss::Choice> Boss4::Choices() const {
  return {{TOWERS, {ATTACK_1_A, ATTACK_1_B}},
          {WALL, {ATTACK_2_A, ATTACK_2_B, ATTACK_2_C}},
          {POSTERNS, {ATTACK_3_A, ATTACK_3_B}}};
}

engine::Routine Boss4::Perform(int attack) {
  co_await engine::NextFrame();
  if (attack == TOWERS) {
    co_await FireInTurn({ATTACK_1_A, ATTACK_1_B});
  } else if (attack == WALL) {
    co_await FireInTurn({ATTACK_2_A, ATTACK_2_B, ATTACK_2_C}, true);
  } else if (attack == POSTERNS) {
    co_await Sally(ATTACK_3_A);
    co_await Sally(ATTACK_3_B);
  }
}

// Room is asked for again before each spawn, so a sally ends early once its pair is full. If the
// doors cannot attack, it returns without the closing pause and the rest.
engine::Routine Boss4::Sally(int group) {
  BossAttacker& doors = Attackers.at(group);
  const auto hasRoom = [=, this] { return group == ATTACK_3_A ? CanAttack3ASpawn() : CanAttack3BSpawn(); };
  if (hasRoom()) doors.Active(true);
  if (!doors.CanAttack()) co_return;
  co_await engine::Seconds(1);
  for (int i = 0; i < doors.Loops && doors.CanAttack() && hasRoom(); ++i) {
    doors.Attack();
    co_await engine::Seconds(doors.Rate);
  }
  if (!doors.CanAttack()) co_return;
  doors.Active(false);
  co_await engine::Seconds(1);
  co_await Rest(group);
}

}  // namespace ZD
