/*
 * Runs a boss's four attacks and decides when each is over. Three of them go through PlayGroup,
 * which starts a group and polls its skill for the end; the spin instead fires its guns beside a
 * turn of the whole object. The drift guns are driven by a separate pair of methods, registered by
 * name in Fields. Routines and the turn are stopped separately, so Stop has to deal with both.
 */
#include "game/bosses/zone_12/boss_12_new.h"

#include <utility>

#include "engine/anim/animator.h"
#include "game/bosses/zone_12/boss_12_fire_arrow_weapon.h"
#include "game/bosses/zone_12/circle_drift_skill.h"
#include "game/core/utils/turning.h"
#include "game/enemy/ai/skills/charges/gore_skills.h"

namespace ZD {

using engine::Routine;

static const engine::Registered<Boss_12_new> registered;

void Boss_12_new::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f.Required("MainGun", MainGun).Required("BodyAnim", BodyAnim).Required("goreSkill", goreSkill);
  f.Required("circleSkill", circleSkill).Required("fireArrow", fireArrow);
  spin.Fields(f);
  f("StartAttackGunDrift", &Boss_12_new::StartAttackGunDrift)("EndAttackGunDrift", &Boss_12_new::EndAttackGunDrift);
  f("CantShotBoss", &Boss_12_new::CantShotBoss)("StopAttackCoroutine", &Boss_12_new::StopAttackCoroutine);
}

void Boss_12_new::OnStarted() {
  TimedBoss::OnStarted();
  for (const int group : {DRIFT_GUNS, SPIN_GUNS, HOOK, BOW}) Attackers.at(group).SetCanHit(false);
}

std::vector<TimedBoss::Choice> Boss_12_new::Choices() const {
  return {{ATTACK_DRIFT, {BODY}}, {ATTACK_ROTATE, {SPIN_GUNS}}, {ATTACK_FIRE_DRIFT, {HOOK}}, {ATTACK_ARROW, {BOW}}};
}

// An attack that it is told doesn't count as its last.
Routine Boss_12_new::IEAttack(int level) { return level < 0 ? TimedBoss::IEAttack(level) : Perform(level); }

// A skill that couldn't begin never tells of its end.
Routine Boss_12_new::Perform(int attack) {
  // The end flags are read and cleared in one step, so one attack's end can't finish the next.
  if (attack == ATTACK_DRIFT)
    co_await PlayGroup(BODY, [this] { return std::exchange(goreSkill->isEndGore, false) || !goreSkill->IsPlaying(); });
  else if (attack == ATTACK_ROTATE)
    co_await QuayVong();
  else if (attack == ATTACK_FIRE_DRIFT)
    co_await PlayGroup(HOOK,
                       [this] { return std::exchange(circleSkill->isEndDrift, false) || !circleSkill->IsPlaying(); });
  else if (attack == ATTACK_ARROW)
    co_await PlayGroup(BOW, [this] { return std::exchange(fireArrow->attackComplete, false); });
}

Routine Boss_12_new::PlayGroup(int group, std::function<bool()> isOver) {
  Attackers.at(group).Active(true);
  Attackers[group].Attack();
  co_await engine::Until(isOver);
  // Not awaited, so it goes on during the group's rest.
  if (group == HOOK) Run(Helper::FollowParent(object, MainGun, 3 * RotateSpeed));
  co_await engine::Seconds(Attackers[group].Rest);
  Attackers[group].Active(false);
}

Routine Boss_12_new::QuayVong() {
  co_await spin.Announce(object);
  Run(FireBeside(SPIN_GUNS));
  BodyAnim->Trigger("DripL");
  // Kept as a member so that Stop can reach it.
  turn = spin.Turn(object);
  co_await engine::Until([this] { return turn.IsDone(); });
  BodyAnim->Trigger("Idle");
  spin.ShowMarks(true);
}

Routine Boss_12_new::FireBeside(int group) {
  BossAttacker& guns = Attackers.at(group);
  guns.Active(true);
  // Without a pause after the last volley the group is switched off as soon as it has fired.
  co_await Volleys(group, {.pausesAfterLast = false});
  guns.Active(false);
}

void Boss_12_new::StartAttackGunDrift() {
  // A second start replaces the running volleys, so that two don't fire the same guns together.
  gunDrift.Stop();
  gunDrift = Run(FireBeside(DRIFT_GUNS));
}

void Boss_12_new::EndAttackGunDrift() {
  // Volleys that ran to their end have switched the group off themselves. Stopped ones don't get
  // that far, so it is done here.
  if (gunDrift.IsDone()) return;
  gunDrift.Stop();
  Attackers.at(DRIFT_GUNS).Active(false);
}

void Boss_12_new::StopAttackCoroutine() {
  if (!HasFallen()) StopRoutines();  // its death is one of them
}

void Boss_12_new::Stop() {
  TimedBoss::Stop();
  // The turn is a tween, not a routine, and is ended by its own handle.
  turn.Kill();
}

void Boss_12_new::ReallyDie() {
  // Death can come in the middle of a spin, with this effect still showing.
  spin.FxQuay->SetActive(false);
  TimedBoss::ReallyDie();
}

}  // namespace ZD
