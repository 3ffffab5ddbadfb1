/*
 * Runs a boss with two sets of attacks. At first it chooses among ATTACK_1, ATTACK_3 and ATTACK_5,
 * while the roof guns of ATTACK_2 and ATTACK_4 are hidden and can't be hit. The third fallen group
 * raises them, and from then on only these two are chosen.
 */
#include "game/bosses/zone_10/boss_2.h"

#include "engine/time/tween.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/ai/skills/weapon_skill.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

static const engine::Registered<Boss2> registered;

constexpr float SPIRAL_STEP = 40;  // degrees with each volley

void Boss2::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f.Required("attack4Transform", attack4Transform)("Attack5MaxEnemiesAtOnce", Attack5MaxEnemiesAtOnce);
  f.Required("attack_5_L", attack_5_L).Required("attack_5_R", attack_5_R);
}

void Boss2::OnStarted() {
  TimedBoss::OnStarted();
  Attackers.at(ATTACK_5).SetCanHit(false);
  RaiseRoofGuns(false);
}

void Boss2::RaiseRoofGuns(bool up) {
  for (const int group : {ATTACK_2, ATTACK_4}) {
    Attackers.at(group).SetCanHit(up);
    Attackers[group].Show(up);
  }
}

void Boss2::OnGroupFell(int count) {
  if (count != 3) return;
  Phase = 1;
  RaiseRoofGuns(true);
}

std::vector<TimedBoss::Choice> Boss2::Choices() const {
  if (Phase == 0) return {{ATTACK_1, {ATTACK_1}}, {ATTACK_3, {ATTACK_3}}, {ATTACK_5, {ATTACK_5}}};
  return {{ATTACK_2, {ATTACK_2}}, {ATTACK_4, {ATTACK_4}}};
}

engine::Routine Boss2::Perform(int attack) {
  if (attack == ATTACK_3) return FirePulses(attack);
  if (attack == ATTACK_4) return Attack4();
  return attack == ATTACK_5 ? Attack5() : FireGroup(attack);
}

// --- The spiral, there and back

engine::Routine Boss2::Attack4() {
  for (const float step : {SPIRAL_STEP, -SPIRAL_STEP}) {
    if (!co_await TurningVolleys(ATTACK_4, attack4Transform, step)) co_return;
    // Called after each pass, so the shots curve the other way on the way back and as at first
    // when the next spiral begins.
    ReverseCurve();
    co_await Rest(ATTACK_4);
  }
}

void Boss2::ReverseCurve() {
  // The first part must carry a WeaponSkill: the cast to a reference throws otherwise.
  for (const auto& weapon : dynamic_cast<WeaponSkill&>(*Attackers[ATTACK_4].Parts.at(0)->Skill).Weapons)
    weapon->accelerationTurn = -weapon->accelerationTurn;
}

// --- The doors

bool Boss2::CanAttack5Spawn() const {
  // Both doors share one limit: with a limit of 4, three alive still let another out.
  return attack_5_L->CurrentNumUnits + attack_5_R->CurrentNumUnits < Attack5MaxEnemiesAtOnce;
}

engine::Routine Boss2::Attack5() {
  if (!CanAttack5Spawn()) co_return;
  // The turn runs by itself; the equal wait keeps the doors shut until it is done.
  engine::TurnTo(Transformer->transform, 180, 1.5f, engine::ETurn::Shortest).Ease(engine::EEase::Linear);
  co_await engine::Seconds(1.5f);
  // The limit is passed on as a condition, since the count changes while enemies come out.
  co_await LetOut(ATTACK_5, 1.5f, [this] { return CanAttack5Spawn(); });
}

}  // namespace ZD
