/*
 * Runs a boss fight in two stages, divided by whether the SWEEP group can still attack.
 * FindAttackIndex draws from the weighted list of Candidates, and Perform turns the number into
 * the routine that plays the attack. A charge also depends on events: EndGore starts Slam, whose
 * flag lets the waiting Charge go on. Tweens and the reach of the kill zone outlive a stopped
 * routine, so StopAttackCoroutine and Dying put them back themselves.
 */
#include "game/bosses/zone_06/boss_6.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "game/core/utils/random_picks.h"
#include "game/core/utils/turning.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/ai/skills/charges/gore_skills.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"
#include "game/enemy/ai/skills/runs/fire_trail_skills.h"
#include "game/enemy/zones/kill_zone.h"

namespace ZD {

using engine::Routine;
using engine::Seconds;

static const engine::Registered<Boss6> registered;

constexpr float CHAFF_SPEED = 2.6f, CHAFF_RATE = 0.22f;
constexpr float LOWEST_ROUND = 4.4f;  // below its first place: it stays on the field

void Boss6::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f.Required("BossAnim", BossAnim).Required("CircleGunAnim", CircleGunAnim).Required("RollShortAnim", RollShortAnim);
  f.Required("goreSkill", goreSkill).Required("moveSkill", moveSkill).Required("MainGun", MainGun);
  f.Required("field", field).Required("chaff", chaff);
  f.Require("KillZone");
  f("listSawAnim", listSawAnim)("attack2or3delay1time", attack2or3delay1time)("attack4shoot1time", attack4shoot1time);
  f("angleRotate", angleRotate)("numOfWave", numOfWave)("rateBetweenSaw", rateBetweenSaw);
  f("BlowChaff", &Boss6::BlowChaff)("EndGore", &Boss6::EndGore);
  f("Skill_4_and_5_activate_trigger", &Boss6::Skill_4_and_5_activate_trigger);
  f("Phase1Die", &Boss6::Phase1Die)("StopAttackCoroutine", &Boss6::StopAttackCoroutine);
}

// The reel and the circle gun's first barrel need not be shot down, so the bar does without them.
void Boss6::Init() {
  if (IsInitialize) return;
  TimedBoss::Init();
  for (const int group : {CIRCLE, REEL}) LeaveOut(*Attackers.at(group).Parts.at(0));
}

void Boss6::OnStarted() {
  TimedBoss::OnStarted();
  // The field's first place is kept before LayFire moves it, as the limits of its rows are
  // measured from here.
  home = field->transform.Position();
  const BossPartStats& header = Attackers.at(CHARGE).Parts.at(0)->Stats;
  chaff->SetStats({"Chaff", header.BulletDamage, CHAFF_SPEED}, GameMultiplier::GetInstance());
  Attackers.at(CIRCLE).Show(false);
  CircleGunAnim->object.SetActive(false);
}

// The circle gun's active state is the memory that the change has happened, so later falls do
// nothing. It relies on OnStarted having switched that object off.
void Boss6::OnGroupFell(int /*count*/) {
  if (CanAttack(SWEEP) || CircleGunAnim->object.IsActive()) return;
  BossAnim->Trigger("DoubleGunDie");
  Attackers.at(CIRCLE).Show(true);
  CircleGunAnim->object.SetActive(true);
  for (const auto& mount : listSawAnim) engine::MoveLocalXTo(mount->transform, 0.25f, 1);
}

void Boss6::StopAttackCoroutine() {
  if (HasFallen()) return;  // its death goes on
  StopRoutines();
  // The tween is no routine and would go on turning the gun. Slam may have been cut between its
  // two calls of Reach, so the short reach is restored too.
  sweep.Kill();
  Reach(false);
}

// This is a plain function that hands on the base routine, so both steps happen at the call
// itself.
Routine Boss6::Dying() {
  sweep.Kill();
  Reach(false);
  return TimedBoss::Dying();
}

// --- Its choice

std::vector<int> Boss6::PossibleAttacks() const {
  std::vector<int> possible = TimedBoss::PossibleAttacks();
  if (CanAttack(SWEEP)) std::erase_if(possible, [](int attack) { return attack != SWEEP && attack != CHARGE; });
  return possible;
}

// Each entry is one chance.
std::vector<int> Boss6::Candidates() {
  std::vector<int> chances;
  const auto isDue = [this](int attack) { return attack != AttackIndex && CanAttack(attack); };
  if (isDue(SWEEP)) chances.push_back(SWEEP);
  if (isDue(CHARGE)) chances.push_back(CHARGE);
  if (!CanAttack(SWEEP)) {
    // The flag is spent only by a weapon that is due. With both due in the first draw the circle
    // gun sits out and the saws, which then find the flag cleared, get their chance. Calling this
    // method therefore changes later draws.
    if (isDue(CIRCLE) && !std::exchange(attack2or3delay1time, false)) chances.insert(chances.end(), 2, CIRCLE);
    if (isDue(SAWS) && !std::exchange(attack2or3delay1time, false)) chances.push_back(SAWS);
    if (isDue(FIRE_RUN)) chances.push_back(FIRE_RUN);
  }
  // These two chances ignore which attack came last, so a charge may follow a charge. After a fire
  // run with circle gun and saws due, it has 3 chances of 6.
  if (CanAttack(CHARGE) && !CanAttack(REEL)) chances.insert(chances.end(), 2, CHARGE);
  return chances;
}

void Boss6::FindAttackIndex() {
  const std::vector<int> chances = Candidates();
  // A wanted reel goes before the draw, and the request is used up. With no chances at all the
  // last attack stays chosen.
  if (std::exchange(attack4shoot1time, false))
    AttackIndex = REEL;
  else if (!chances.empty())
    AttackIndex = chances.size() == 1 ? chances[0] : Utils::Random(chances);
}

Routine Boss6::Perform(int attack) {
  switch (attack) {
    case SWEEP:
      return Sweep();
    case CIRCLE:
      return FireCircleGun();
    case SAWS:
      return ThrowSaws();
    case CHARGE:
      return Charge();
    case REEL:
      return ThrowReel();
    default:
      return LayFire();
  }
}

// --- Guns

// It begins half the angle to one side, and so crosses the vehicle in its middle.
Routine Boss6::Sweep() {
  // The way back from the last sweep may still be running and would turn the gun against this one.
  gunReturn.Stop();
  if (Target) co_await Helper::RotateTo(Target->transform.Position(), MainGun, 6 * RotateSpeed, angleRotate / 2 - 180);
  BossAttacker& gun = Attackers.at(SWEEP);
  gun.Active(true);
  // With an angle of 180 the gun starts 90 degrees to one side and ends 90 to the other. One
  // crossing takes Rate times Loops, and the tween makes as many crossings as there are volleys
  // below.
  sweep = engine::TurnBy(MainGun->transform, -angleRotate, gun.Rate * static_cast<float>(gun.Loops))
              .Ease(engine::EEase::Linear)
              .Loop(numOfWave, engine::ELoop::BackAndForth);
  for (int wave = 0; wave < numOfWave; ++wave) co_await Volleys(SWEEP);
  sweep.Kill();
  MainGunReturnDirection();
  gun.Active(false);
}

void Boss6::MainGunReturnDirection() { gunReturn = Run(Helper::FollowParent(object, MainGun, 3 * RotateSpeed)); }

Routine Boss6::FireCircleGun() {
  CircleGunAnim->Trigger("Open");
  co_await Seconds(0.5f);
  BossAttacker& gun = Attackers.at(CIRCLE);
  gun.Active(true);
  const engine::Ref<BossPart> barrel = Utils::Random(gun.Parts);
  for (int i = 0; i < gun.Loops; ++i) {
    if (!barrel->CanAttack()) co_return;
    barrel->Attack();
    co_await Seconds(gun.Rate);
  }
  gun.Active(false);
  co_await Rest(CIRCLE);
}

// --- What it throws

Routine Boss6::FaceTarget() { co_await Helper::FollowPlayer(Target, Transformer, 4 * RotateSpeed, 180); }

Routine Boss6::ThrowSaws() {
  co_await FaceTarget();
  BossAttacker& saws = Attackers.at(SAWS);
  saws.Active(true);
  for (int i = 0; i < saws.Loops; ++i) {
    if (!saws.CanAttack()) co_return saws.Active(false);
    co_await ThrowPair(0, 2);
    co_await ThrowPair(1, 3);
    co_await Seconds(saws.Rate);
  }
  saws.Active(false);
  co_await Rest(SAWS);
}

Routine Boss6::ThrowPair(int first, int second) {
  const std::array pair{Attackers.at(SAWS).Parts.at(first), Attackers.at(SAWS).Parts.at(second)};
  // A pair that is wholly gone costs no time. Otherwise it takes 0.6 seconds of swing and then
  // rateBetweenSaw, 1.1 with the default.
  if (!pair[0]->CanAttack() && !pair[1]->CanAttack()) co_return;
  for (const auto& saw : pair)
    if (saw->CanAttack() && saw->Anim) saw->Anim->Trigger("Attack");
  co_await Seconds(0.6f);
  // A saw may have fallen during the swing, so it is asked again.
  for (const auto& saw : pair)
    if (saw->CanAttack()) saw->Attack();
  co_await Seconds(rateBetweenSaw);
}

Routine Boss6::ThrowReel() {
  co_await FaceTarget();
  BossAttacker& reel = Attackers.at(REEL);
  reel.Warning(true);
  co_await Seconds(1);
  reel.Attack();
  RollShortAnim->Trigger("Die");
  reel.Parts.at(0)->Die();
  co_await Rest(REEL);
}

// --- Runs. A skill whose part falls, or that finds no target, never sets its flag: its end counts too.

Routine Boss6::Charge() {
  co_await Seconds(0.5f);
  BossAttacker& header = Attackers.at(CHARGE);
  header.Active(true);
  if (!header.CanAttack()) co_return;
  goreSkill->isEndGore = false;
  header.Attack();
  // The second way out also waits for slam, since the skill can stop playing while the blow is
  // still in its 0.75 seconds.
  co_await engine::Until([this] { return goreSkill->isEndGore || (!goreSkill->IsPlaying() && slam.IsDone()); });
  goreSkill->isEndGore = false;
  header.Active(false);
  co_await Rest(CHARGE);
}

Routine Boss6::Blow() {
  while (goreSkill->IsPlaying()) {
    chaff->UseWeapons();
    co_await Seconds(CHAFF_RATE);
  }
}

Routine Boss6::Slam() {
  Reach(true);
  if (goreSkill->MyAnim) goreSkill->MyAnim->Trigger("AttackMaxRange");
  co_await Seconds(0.75f);
  Reach(false);
  goreSkill->isEndGore = true;
}

void Boss6::Reach(bool far) {
  KillZone->EnableTriggerStay = KillZone->playFxIfStay = far;
  KillZone->HitInterval = far ? 0.2f : 0.5f;
  if (!goreSkill->MyEnemyCollider2D) return;
  goreSkill->MyEnemyCollider2D->SetOffset({0, far ? 0.6f : 0.15f});
  goreSkill->MyEnemyCollider2D->SetSize({1.6f, far ? 3.8f : 2.8f});
}

Routine Boss6::LayFire() {
  BossAttacker& tank = Attackers.at(FIRE_RUN);
  tank.Active(true);
  if (!tank.CanAttack()) co_return;
  if (Target) {
    // Only the height follows the target. With home at height 0, a target at -6 gives -4.4 and one
    // at 3 gives 0.
    const float row = std::clamp(Target->transform.Position().y, home.y - LOWEST_ROUND, home.y);
    field->transform.SetPosition({home.x, row});
  }
  tank.Attack();
  co_await engine::Until([this] { return moveSkill->raiLuaEnd || !moveSkill->IsPlaying(); });
  // Left raised, the flag would end the wait of the next run at once.
  moveSkill->raiLuaEnd = false;
  tank.Active(false);
  co_await Rest(FIRE_RUN);
}

}  // namespace ZD
