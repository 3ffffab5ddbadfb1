/*
 * Fights as a rope press in two phases and as the smaller boss that it releases between them.
 * Choices offers the attacks of the current Phase, and Perform starts the routine of the one
 * chosen, which switches its attacker group on, fires it and switches it off again. When a group
 * falls, OnGroupFell breaks off the attack, moves to phase 1 and frees the child; the press fights
 * again once its effect has played out and calls Phase1.
 */
#include "game/bosses/zone_09/boss_9_new.h"

#include "engine/anim/animator.h"
#include "game/bosses/haste.h"
#include "game/core/utils/turning.h"
#include "game/effects/combo_fx.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/looks/spawn_fx_actions.h"
#include "game/enemy/weapons/throws/rope_skills.h"

namespace ZD {

using engine::Routine;

static const engine::Registered<Boss_9_new> registered;
static const engine::Registered<Boss_9_sub> registeredSub;

constexpr float FRONT = 180;                     // the turns are made for a gun's bottom, and these bodies go top first
constexpr int MOST_TOWERS = 1, MOST_DRILLS = 3;  // with more of them it brings no new ones

// The goal is a point 10 to the left of where the boss stands at the call, so the heading comes
// out the same wherever it is and does not depend on the vehicle.
static Routine FaceDown(Boss& boss, float speed) {
  return Helper::RotateTo(boss.transform.Position() - engine::Vec3(10, 0), boss.Transformer, speed, 90);
}

// While its group warns. It goes on whether it has come round or not.
static Routine FaceTarget(Boss& boss, int group) {
  boss.Attackers.at(group).Warning(true);
  co_await Helper::FollowPlayer(boss.Target, boss.Transformer, 2 * boss.RotateSpeed, FRONT);
  boss.Attackers[group].Warning(false);
}

// Lasts for one Rate of the group; the attacks hand it to Volleys as the each hook, which starts
// it afresh.
static Routine KeepFacing(Boss& boss, int group) {
  return Helper::FollowPlayerTime(boss.Target, boss.Transformer, boss.RotateSpeed, boss.Attackers.at(group).Rate,
                                  FRONT);
}

// --- The press

Boss_9_new::Boss_9_new() {
  DeathCount = 2;
  goreSpeed = 3;
}

void Boss_9_new::Fields(engine::FieldList& f) {
  MainGunBoss::Fields(f);
  f.Required("AnimTop", AnimTop).Required("comboFxPhase", comboFxPhase)("XacBoss", XacBoss);
  f.Required("boss_sub", boss_sub)("Position", Position).Required("ropeSkill", ropeSkill)("ropeSpeed", ropeSpeed);
  f.Required("ropeShock", ropeShock)("timeIdle", timeIdle)("timeUseSubAttack", timeUseSubAttack);
  f.Required("muiKhoanPrefabs1", muiKhoanPrefabs1).Required("muiKhoanPrefabs2", muiKhoanPrefabs2);
  f.Required("glowSkillPress", glowSkillPress)("timeDelaySkillPress", timeDelaySkillPress);
  f("timeFollowPlayer", timeFollowPlayer)("towerOffset", towerOffset);
}

std::vector<TimedBoss::Choice> Boss_9_new::Choices() const {
  if (Phase == 1) return {{PRESS, {PRESS}}, {GUN, {GUN}}, {SECOND_GUN, {SECOND_GUN}}};
  std::vector<Choice> choices{{HOOK, {HOOK}}, {ROPE_RING, {ROPE_RING}}};
  // With no tower or one standing the attack is on offer; with two it is not.
  if (CurrentTower <= MOST_TOWERS) choices.push_back({TOWERS, {TOWERS}});
  return choices;
}

Routine Boss_9_new::Perform(int attack) {
  switch (attack) {
    case HOOK:
      return RopeSkill_A1();
    case ROPE_RING:
      return SpanRopes();
    case TOWERS:
      return SowTowers();
    case PRESS:
      return Press();
    default:
      // GUN and SECOND_GUN both come here, since the attack's number is also its group's.
      return FireMainGun(attack);
  }
}

Routine Boss_9_new::RopeSkill_A1() {
  co_await FaceTarget(*this, HOOK);
  Attackers[HOOK].Active(true);
  if (!co_await Volleys(HOOK, {.each = [this] { Run(KeepFacing(*this, HOOK)); }})) co_return;
  // A local, so the changed speed is tied to this routine and covers the move below.
  const Haste haste(*Mover, ropeSpeed);
  co_await GoTo(InPicture(ropeSkill->lastTarget));  // or its second half would fight from inside a corner
  ropeSkill->ClearRopes();
  Idle();
  Attackers[HOOK].Active(false);
}

Routine Boss_9_new::SpanRopes() {
  co_await FaceDown(*this, 3 * RotateSpeed);
  BossAttacker& ring = Attackers.at(ROPE_RING);
  ring.Active(true);
  for (int i = 0; i < ring.Loops; ++i) {
    if (!ring.CanAttack()) co_return;
    // Nothing is awaited between the loops, so all of them go off in the same frame.
    ring.Attack();
  }
  // With the defaults it waits 3 of the 5 seconds, lets the drills out, and waits 2 more before
  // the ropes go. Were timeUseSubAttack 6, this wait would be cut to 5 and no drills would come.
  co_await engine::Seconds(std::min(timeUseSubAttack, timeIdle));
  // Both spawners are counted together, at this moment: with 3 drills left both play again, with 4
  // neither does.
  const int drills = muiKhoanPrefabs1->CurrentNumUnits + muiKhoanPrefabs2->CurrentNumUnits;
  if (timeUseSubAttack < timeIdle && drills <= MOST_DRILLS) {
    muiKhoanPrefabs1->Play();
    muiKhoanPrefabs2->Play();
  }
  co_await engine::Seconds(timeIdle - timeUseSubAttack);
  ropeShock->ClearRopes();
  ring.Active(false);
}

Routine Boss_9_new::SowTowers() {
  co_await Helper::RotateTo(towerOffset, Transformer, 3 * RotateSpeed);
  Attackers.at(TOWERS).Active(true);
  // Rest follows directly, so no pause is wanted after the last volley.
  if (!co_await Volleys(TOWERS, {.pausesAfterLast = false})) co_return;
  co_await Rest(TOWERS);
  Attackers[TOWERS].Active(false);
}

Routine Boss_9_new::Press() {
  Attackers.at(PRESS).Active(true);
  glowSkillPress->SetActive(true);
  co_await engine::Seconds(timeDelaySkillPress);
  glowSkillPress->SetActive(false);
  if (!co_await Volleys(PRESS)) co_return;
  co_await Rest(PRESS);
  Attackers[PRESS].Active(false);
}

// It is over when the gun is back; the group rests while the next attack begins.
Routine Boss_9_new::FireMainGun(int group) {
  // If the gun does not come round to the target, the boss gores it instead and the group stays
  // unused.
  if (!co_await Helper::FollowPlayer(Target, MainGun, 4 * RotateSpeed)) {
    co_await GorePlayer();
    co_return;
  }
  Attackers.at(group).Active(true);
  const auto keepAiming = [this, group] { KeepAiming(6, Attackers[group].Rate); };
  if (!co_await Volleys(group, {.pausesAfterLast = false, .each = keepAiming})) co_return;
  Run(RestBeside(group));
  co_await ReturnGun();
}

Routine Boss_9_new::ReturnGun() { return Helper::FollowParent(object, MainGun, 4 * RotateSpeed); }

// Started with Run, so it can outlive the FireMainGun that began it; that is why it takes the
// group by value and switches it off itself.
Routine Boss_9_new::RestBeside(int group) {
  co_await Rest(group);
  Attackers[group].Active(false);
}

void Boss_9_new::OnGroupFell(int /*count*/) {
  GoDisable();
  // The routine that was cut off can no longer switch off its own warning and group, so it is done
  // here for the two rope attacks.
  if (AttackIndex == HOOK || AttackIndex == ROPE_RING) {
    EndAttack();
    Attackers[AttackIndex].Warning(false);
    Attackers[AttackIndex].Active(false);
  }
  Stop();
  Phase = 1;
  // Listens before the effect starts, so that its end cannot be missed; without that call the boss
  // would stay disabled.
  comboFxPhase->OnAnimationFxCompleted.Add(this, &Boss_9_new::Phase1);
  comboFxPhase->PlayAnimationEffects();
  ropeShock->ClearRopes();
  ropeSkill->ClearRopes();
  AnimTop->Trigger("Phase");
  ReleaseChild();
}

// Position is in the boss's own space and is turned into a world place first. The child gets its
// patrol box before it goes active, and grows from 0.7 to full size in 0.8 seconds while it
// begins.
void Boss_9_new::ReleaseChild() {
  engine::Transform& child = boss_sub->transform;
  child.SetPosition(transform.ToWorld(Position));
  child.SetAngle(transform.Angle());
  child.SetLocalScale({0.7f, 0.7f, 0.7f});
  boss_sub->object.SetActive(true);
  boss_sub->PatrolBox = PatrolBox;
  engine::ScaleTo(child, 1, 0.8f);
  boss_sub->GoActive(RELEASE);
}

void Boss_9_new::Phase1() {
  // The boss may have fallen while the effect played, and must not be woken then.
  if (!HasFallen()) GoActive();
}

Routine Boss_9_new::Dying() {
  // Death can cut Press off during its warning, which would leave the glow on.
  glowSkillPress->SetActive(false);
  co_await Bursts();
  if (XacBoss) XacBoss->Play();
  ReallyDie();
}

// --- Its child

void Boss_9_sub::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f.Required("ropeShock", ropeShock)("timeIdle", timeIdle);
}

Routine Boss_9_sub::FireAtTarget() {
  co_await FaceTarget(*this, VOLLEYS);
  Attackers[VOLLEYS].Active(true);
  if (!co_await Volleys(VOLLEYS, {.each = [this] { Run(KeepFacing(*this, VOLLEYS)); }})) co_return;
  co_await Rest(VOLLEYS);
  Attackers[VOLLEYS].Active(false);
}

Routine Boss_9_sub::SpanRopes() {
  co_await FaceDown(*this, 2 * RotateSpeed);
  Attackers.at(ROPE_RING).Active(true);
  if (!co_await Volleys(ROPE_RING)) co_return;
  // The ropes stay for timeIdle after the volleys, and the group's rest comes on top of that.
  co_await engine::Seconds(timeIdle);
  ropeShock->ClearRopes();
  co_await Rest(ROPE_RING);
  Attackers[ROPE_RING].Active(false);
}

Routine Boss_9_sub::Dying() {
  // This is a plain function and not a coroutine, so the ropes go at the call itself, before the
  // base's routine is made.
  ropeShock->ClearRopes();
  return TimedBoss::Dying();
}

}  // namespace ZD
