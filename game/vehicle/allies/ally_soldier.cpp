/*
 * Leads a soldier from one spot near whom he follows to the next. ResetSetup picks a spot, OnFrame
 * sends him out once, and after a walk by path Arrive waits before it picks another. The gun
 * breaks in through SetFollow, which puts him into Attack and later lets him go. All of this is
 * kept in duty, which is wiped when he is disabled, so SetTarget must be called again in each
 * life.
 */
#include "game/vehicle/allies/ally_soldier.h"

#include "engine/anim/animator.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/units/battle_targets.h"
#include "game/vehicle/allies/ally_attack.h"

namespace ZD {

using engine::Vec2;
using enum AllySoldier::StateAlly;

static const engine::Registered<AllySoldier> registered;

void AllySoldier::Fields(engine::FieldList& f) {
  Ally::Fields(f);
  f("StopRange", StopRange)("MaxRangeReset", MaxRangeReset).Required("attackWeapon", attackWeapon);
  f("minTimeWaitRandom", minTimeWaitRandom)("maxTimeWaitRandom", maxTimeWaitRandom);
  f("layer", layer)("MincheckCollider", MincheckCollider)("distanceMaxCheck", distanceMaxCheck);
  f("ResumeMove", &AllySoldier::ResumeMove)("ChangeState", &AllySoldier::ChangeState);
}

void AllySoldier::OnDisabled() {
  Ally::OnDisabled();
  duty = {};
}

// --- Orders

void AllySoldier::SetTarget(engine::Object& followed) {
  duty.TargetMove = followed;
  duty.checkInit = true;
  attackWeapon->StopAlly = false;
  ResetSetup();
}

void AllySoldier::InitData(float damage) { attackWeapon->Init(damage); }

// With checkInit off OnFrame leaves him alone, and with StopAlly set the gun can't send him
// walking through SetFollow.
void AllySoldier::StopAll() {
  StopRoutines();
  Stand();
  attackWeapon->StopAlly = true;
  duty.checkInit = false;
}

engine::Tween AllySoldier::MarchTo(Vec2 place, float seconds) {
  // Turned once here, because after StopAll OnFrame no longer turns him along his way.
  transform.SetUp(place - Place());
  return Walk(place, seconds).OnComplete({this, [this] { Stand(); }});
}

void AllySoldier::ChangeState(StateAlly state) {
  duty.state = state;
  // Clearing it makes the next OnFrame set out afresh in the new state.
  if (state != StateAlly::Attack) duty.MoveCheck = false;
}

void AllySoldier::SetFollow(bool on) {
  on ? ResumeMove() : StopMove();
  duty.IsFollow = on;
}

void AllySoldier::StopMove() {
  StopRoutines();
  Stand();
  ChangeState(StateAlly::Attack);
  duty.MoveCheck = duty.checkCallResum = true;
}

void AllySoldier::ResumeMove() {
  // The gun calls this every frame without an enemy. Only the first call after a stop may count,
  // or he would set out anew each frame.
  if (std::exchange(duty.checkCallResum, false)) ChangeState(FollowPlayerAI);
}

void AllySoldier::Recoil() { anim->Trigger("Attack"); }

// --- Each frame

// A wreck is put far away. He waits where he is, for it may come back.
static bool HasFallen(const engine::Object& followed) {
  const auto* unit = followed.Get<GameUnit>();
  return unit && !unit->IsAlive();
}

void AllySoldier::OnFrame() {
  if (!duty.TargetMove) {
    // Gives him somebody to follow but leaves checkInit as it is, so one who was never set going
    // stays idle.
    if (const auto& vehicle = BattleTargets::Current().Vehicle; vehicle && vehicle->IsAlive())
      duty.TargetMove = vehicle->object;
    return;
  }
  if (!duty.checkInit) return;
  // Comes before the look at the wreck, so that a walk still under way goes on turning him.
  ShowDirection(TurnAhead().y);
  if (HasFallen(*duty.TargetMove)) return;
  KeepOnLeash();
  if (duty.state == StateAlly::Attack)
    Linger();
  else if (!duty.MoveCheck)
    SetOut();
}

void AllySoldier::ShowDirection(float upward) {
  if (upward == 0) return;
  attackWeapon->SetWeapon(upward < 0);
  SetDirection(upward);
}

void AllySoldier::KeepOnLeash() {
  constexpr float NEAR = 2;
  const float away = (Vec2(duty.TargetMove->transform.Position()) - Place()).Length();
  // ResetSetup sets checkReset, so this happens once for each time he is left behind, not every
  // frame. At 12 away he holds his fire and takes a new spot; only nearer than 2 may he shoot
  // again and be called back anew.
  if (away > MaxRangeReset && !duty.checkReset) {
    attackWeapon->SetAttack(false);
    duty.IsFollow = true;
    ResetSetup();
  } else if (away < NEAR) {
    duty.checkReset = false;
    attackWeapon->SetAttack(true);
  }
}

// The way out of Attack when the gun has been silenced and no longer calls SetFollow. While
// IsFollow is off, the time merely starts over.
void AllySoldier::Linger() {
  duty.timeTmp += engine::DeltaTime();
  if (duty.timeTmp <= duty.timeWaitPatrol) return;
  duty.timeTmp = 0;
  if (duty.IsFollow) ChangeState(FollowPlayerAI);
}

// --- Walks

// The spot lies on a ball, so on the ground it is anywhere within its radius.
void AllySoldier::ResetSetup() {
  StopRoutines();
  Stand();
  // The height is dropped later: a direction of (0.6, 0, 0.8) times 2 gives (1.2, 0) on the
  // ground, a spot 1.2 away.
  duty.offSetPlayer = engine::RandomInSphere().Normalized() * (StopRange + engine::RandomFloat(0, 0.3f));
  duty.timeWaitPatrol = engine::RandomFloat(minTimeWaitRandom, maxTimeWaitRandom);
  duty.checkReset = true;
  duty.MoveCheck = false;
}

void AllySoldier::Replan(StateAlly next) {
  ChangeState(next);
  ResetSetup();
}

void AllySoldier::SetOut() {
  duty.targetMove = Vec2(duty.TargetMove->transform.Position()) + duty.offSetPlayer;
  // Set before FindPath, whose reply may come at once and clear it again through ResetSetup.
  duty.MoveCheck = true;
  if (duty.state == FollowPlayerDirection) return MoveNormal();
  FindPath(duty.targetMove, {this, [this](const Path& path) { DelegatePath(path); }});
}

void AllySoldier::MoveNormal() {
  const auto arrived = [this] {
    ChangeState(FollowPlayerAI);
    Run(Arrive());
  };
  Walk({duty.targetMove}).OnStep({this, [this] { MindObstacles(); }}).OnComplete({this, arrived});
}

void AllySoldier::MindObstacles() {
  const Vec2 way = duty.targetMove - Place();
  // Looks 0.4 past the spot, so that he doesn't end up against a wall. A hit 3 away is left for
  // later steps, one at 1.9 ends the straight walk by default.
  const engine::Hit hit = engine::CastRay(Place(), way.Normalized(), way.Length() + 0.4f, layer);
  if (hit && hit.distance < MincheckCollider) Replan(FollowPlayerAI);
}

void AllySoldier::DelegatePath(const Path& path) {
  if (path.empty()) return ResetSetup();
  // The grid gives the nearest it can reach. If that is more than 0.5 from the spot by default, he
  // tries a straight walk to another.
  if ((path.back() - duty.targetMove).Length() > distanceMaxCheck) return Replan(FollowPlayerDirection);
  Walk(path).OnComplete({this, [this] { Run(Arrive()); }});
}

engine::Routine AllySoldier::Arrive() {
  Stand();
  attackWeapon->SetAttack(true);
  co_await engine::Seconds(duty.timeWaitPatrol);
  // Must be last, for it stops the routines, this one among them.
  ResetSetup();
}

}  // namespace ZD
