/*
 * Drives a boss fight in two stages: two of the five attack groups start hidden, and they show
 * once three groups have fallen. Phase decides which groups Choices offers, and Perform turns the
 * chosen index into one of five routines. The routines switch a group's activity, warning and
 * openness to hits around their waits, so the order of those steps decides when the player is
 * warned and when a hit counts.
 */
#include "game/bosses/zone_14/boss_5.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/render/sprite.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/weapons/patterns/flame_gun.h"

namespace ZD {

static const engine::Registered<Boss5> registered;

using engine::Routine;
using engine::Seconds;

constexpr int FIRST_GROUPS = 3, SERIES = 3, BROKEN_DOOR_ORDER = 11;

void Boss5::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f.Required("attack3Gun", attack3Gun).Required("Attack_5", Attack_5).Required("attack5_Anim", attack5_Anim);
  f.Required("attack5_Meshrenderer", attack5_Meshrenderer)("Attack5MaxEnemiesAtOnce", Attack5MaxEnemiesAtOnce);
}

void Boss5::OnStarted() {
  TimedBoss::OnStarted();
  Attackers.at(ATTACK_5).OnDie.Add(this,
                                   [this](BossAttacker&) { attack5_Meshrenderer->sorting.order = BROKEN_DOOR_ORDER; });
  for (const int group : {ATTACK_4, ATTACK_5}) {
    Attackers[group].Show(false);
    Attackers[group].SetCanHit(false);
  }
}

void Boss5::OnGroupFell(int count) {
  // The equality makes this act at the third fall and not again at the fourth or fifth. Showing
  // the two groups doesn't open them to hits; their own routines do that.
  if (count != FIRST_GROUPS) return;
  Phase = 1;
  for (const int group : {ATTACK_4, ATTACK_5}) Attackers[group].Show(true);
}

std::vector<TimedBoss::Choice> Boss5::Choices() const {
  if (Phase == 0) return {{ATTACK_1, {ATTACK_1}}, {ATTACK_2, {ATTACK_2}}, {ATTACK_3, {ATTACK_3}}};
  return {{ATTACK_4, {ATTACK_4}}, {ATTACK_5, {ATTACK_5}}};
}

Routine Boss5::Perform(int attack) {
  if (attack == ATTACK_1) return FireWarned();
  if (attack == ATTACK_2) return FireSeries();
  if (attack == ATTACK_3) return Burn();
  return attack == ATTACK_4 ? FireExposed() : LetOut();
}

Routine Boss5::FireWarned() {
  BossAttacker& gun = Attackers[ATTACK_1];
  gun.Active(true);
  for (int i = 0; i < gun.Loops && gun.CanAttack(); ++i) {
    gun.Warning(true);
    gun.Attack();
    co_await Seconds(gun.Rate);
  }
  gun.Warning(false);
  gun.Active(false);
}

Routine Boss5::FireSeries() {
  co_await engine::NextFrame();
  for (int i = 0; i < SERIES && CanAttack(ATTACK_2); ++i) co_await FireInTurn({ATTACK_2});
}

Routine Boss5::Burn() {
  co_await engine::NextFrame();
  BossAttacker& flame = Attackers[ATTACK_3];
  flame.Active(true);
  for (int i = 0; i < flame.Loops && flame.CanAttack(); ++i) {
    flame.Attack();
    co_await Seconds(flame.Rate);
    attack3Gun->Stop();
    co_await Seconds(1);
  }
  flame.Active(false);
  if (flame.CanAttack()) co_await Rest(ATTACK_3);
}

Routine Boss5::FireExposed() {
  BossAttacker& gun = Attackers[ATTACK_4];
  gun.Active(true);
  co_await Seconds(1);
  gun.SetCanHit(true);
  for (int i = 0; i < gun.Loops; ++i) {
    if (!gun.CanAttack()) co_return;
    gun.Warning(true);
    gun.Attack();
    // The warning covers the first three quarters of each interval: with a Rate of 2 it shows for
    // 1.5 seconds and is off for 0.5.
    co_await Seconds(gun.Rate * 0.75f);
    gun.Warning(false);
    co_await Seconds(gun.Rate * 0.25f);
  }
  gun.Active(false);
  gun.SetCanHit(false);
  co_await Rest(ATTACK_4);
}

bool Boss5::CanAttack5Spawn() const { return Attack_5->CurrentNumUnits < Attack5MaxEnemiesAtOnce; }

Routine Boss5::LetOut() {
  BossAttacker& door = Attackers[ATTACK_5];
  // The exchange lets the opening play just once. The door can be hit from then on, as no later
  // step here takes that back.
  if (std::exchange(attack5FirstTime, false)) {
    attack5_Anim->Trigger("Open");
    co_await Seconds(1);
    door.SetCanHit(true);
  }
  // At the limit the turn ends before the door becomes active, and without the closing Rest.
  if (!CanAttack5Spawn()) co_return;
  door.Active(true);
  co_await Seconds(1);
  for (int i = 0; i < door.Loops; ++i) {
    // Asked again before each release, since the count may have reached the limit during the wait.
    if (!door.CanAttack() || !CanAttack5Spawn()) co_return door.Active(false);
    door.Attack();
    co_await Seconds(door.Rate);
  }
  co_await Seconds(1);
  door.Active(false);
  co_await Rest(ATTACK_5);
}

}  // namespace ZD
