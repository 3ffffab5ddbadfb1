/*
 * Runs the tower's regular attacks beside loops that its parts start when they die. PlaySkill
 * handles the chosen group: wait, warning, attack, and then a wait until it is done. Part0Die,
 * Part1Die and Part2Die each add an endless loop through Wake, and these run next to PlaySkill and
 * one another. They share timdDelaySkillStart, so shortening it in one speeds up the others.
 */
#include "game/bosses/zone_22/miniboss_22.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/tween.h"

namespace ZD {

static const engine::Registered<Miniboss22> registered;

constexpr float BIG_GUN_RELOADS = 8, HATCHES_OPEN = 2;
constexpr float WARNING = 1.3f;  // the last seconds of a wait

void Miniboss22::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f("delayOil", delayOil)("timdDelaySkillStart", timdDelaySkillStart)("timdDelaySkillEnd", timdDelaySkillEnd);
  f.Required("mainTower", mainTower)("miniGun", miniGun)("animMiniGun", animMiniGun);
  f.Required("transformBigGun", transformBigGun).Required("animBigGun", animBigGun)("timeRotate", timeRotate);
  guide.Fields(f);
  f("Part0Die", &Miniboss22::Part0Die)("Part1Die", &Miniboss22::Part1Die)("Part2Die", &Miniboss22::Part2Die);
}

void Miniboss22::OnStarted() {
  SkillBoss::OnStarted();
  guide.Begin();
}

engine::Routine Miniboss22::FirstAttack() {
  co_await SkillBoss::FirstAttack();
  co_await engine::Seconds(delayOil);
}

engine::Routine Miniboss22::PlaySkill() {
  // Copied, so a change of AttackIndex during the waits can't make UntilDone watch another group.
  const int group = AttackIndex;
  co_await AttackAfter(timdDelaySkillStart, group);
  co_await UntilDone(group);
}

// The warning is part of the wait: of 5 seconds, 3.7 pass quietly and 1.3 with the warning. A wait
// of 1 second is all warning.
engine::Routine Miniboss22::AttackAfter(float seconds, int group) {
  co_await engine::Seconds(seconds - WARNING);
  Attackers.at(group).Warning(true);
  co_await engine::Seconds(std::min(seconds, WARNING));
  Attackers[group].Warning(false);
  Attackers[group].Attack();
}

// --- What its tanks wake

void Miniboss22::Wake(engine::Routine loop) {
  if (!HasFallen()) Run(std::move(loop));
}

engine::Routine Miniboss22::IEAttackLast() {
  animBigGun->Trigger("Go");
  const engine::Tween turn = engine::TurnTo(transformBigGun->transform, 0, timeRotate, engine::ETurn::Shortest);
  while (!turn.IsDone()) {
    guide.Lead(Target.Get());
    co_await engine::NextFrame();
  }
  guide.Hide();
  while (true) co_await AttackAfter(BIG_GUN_RELOADS, BIG_GUN);
}

engine::Routine Miniboss22::IEPart1Die() {
  for (const auto& hatch : animMiniGun) hatch->Trigger("Open");
  co_await engine::Seconds(HATCHES_OPEN);
  for (const auto& gun : miniGun) gun->object.SetActive(true);
  while (true) {
    Attackers.at(SIGHTS).Attack();
    co_await engine::Seconds(timdDelaySkillStart);
  }
}

engine::Routine Miniboss22::IEPart2Die() {
  // Also shortens the waits in PlaySkill and IEPart1Die, which read this field anew each round: 5
  // becomes 2.5.
  timdDelaySkillStart = timdDelaySkillEnd;
  while (true) {
    Attackers.at(FIREBALLS).Attack();
    co_await engine::Seconds(timdDelaySkillEnd);
  }
}

// The third fall leaves one of the DeathCount of 4, and from then on the tower's collider is on.
void Miniboss22::OnGroupFell(int count) {
  if (count == 3) mainTower->SetEnabled(true);
}

// It stays as a wreck, so what still aims or throws is switched off.
engine::Routine Miniboss22::Dying() {
  guide.Hide();
  // The turn is a tween and not a step of IEAttackLast, so it is ended by itself.
  engine::KillTweens(*transformBigGun);
  for (BossAttacker& group : Attackers) group.Show(false);
  // Skips guns that are gone, not yet woken behind their hatches, or dead already.
  for (const auto& gun : miniGun)
    if (gun && gun->object.IsActive() && gun->IsAlive()) gun->Die();
  co_await SkillBoss::Dying();
}

}  // namespace ZD
