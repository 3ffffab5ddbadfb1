/*
 * Steers the captain through two phases that his behaviour tree walks him by. In the attack he
 * moves at firing speed between two flanks of his target until a timed routine ends it; then he
 * goes to a hiding place and rests until hideDone is cleared. The controller picks the places and
 * sets the flags, while the tasks at the end send the mover and watch attackDone and hideDone.
 * Both phases listen to the mover's OnDone, so each must take its own handler off again.
 */
#include "game/enemy/formations/captain_summoner.h"

#include "engine/ai/task.h"
#include "engine/anim/animator.h"
#include "engine/physics/query.h"
#include "engine/time/routine.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/base_mover.h"
#include "game/units/strikes/slowdown.h"

namespace ZD {

using engine::Vec3;

static const engine::Registered<CaptainSummonerAimingController> registered;

void CaptainSummonerAimingController::Fields(engine::FieldList& f) {
  f("moveSpeedOnFire", moveSpeedOnFire)("warningTime", warningTime)("timeAttack", timeAttack);
  f("deltaX", deltaX)("deltaY", deltaY)("lsHidePos", lsHidePos)("maskBlock", maskBlock);
  f("Anim", Anim)("startRest", startRest)("endRest", endRest)("S_DIRECTION", S_DIRECTION);
  f("gunTransform", gunTransform)("guns", guns)("spawnTime", spawnTime);
  f("SetFront", &CaptainSummonerAimingController::SetFront)("SetBack", &CaptainSummonerAimingController::SetBack);
}

void CaptainSummonerAimingController::OnCreated() {
  unit = Get<GroundEnemy>();
  mover = unit->Mover;
}

void CaptainSummonerAimingController::OnDisabled() {
  if (!mover) return;
  // Gives the mover its speed back, but also sets attackDone, so the flags are cleared after it.
  EndAttack();
  mover->OnDone.Remove(this, &CaptainSummonerAimingController::OnHidden);
  attackDone = hideDone = spawnDone = false;
}

void CaptainSummonerAimingController::OnFrame() {
  const auto facing = unit->Facing(unit->IsAlert);
  if (facing && Anim) Anim->Set(S_DIRECTION, facing->y);
  if (unit->IsAlert) facing->y < 0 ? SetFront() : SetBack();
}

void CaptainSummonerAimingController::SetFront() {
  if (gunTransform) gunTransform->transform.SetLocalAngle(0);
  for (const auto& gun : guns) gun->angle = 90;
}

void CaptainSummonerAimingController::SetBack() {
  if (gunTransform) gunTransform->transform.SetLocalAngle(180);
}

// With the default deltas, a target at (0, 0) and him at (1, 4), the flanks are (-2, 3) and (2,
// 3). The left one is 3.2 away and the right 1.4, so he goes left; once there, the right is the
// farther, which makes him cross over and over. Without a target he stays where he is.
Vec3 CaptainSummonerAimingController::GetPosToMove() const {
  if (!unit->Target) return transform.Position();
  const Vec3 target = unit->Target->transform.Position(), here = transform.Position();
  const float side = target.y > here.y ? -deltaY : deltaY;  // he stays on his side of it
  const Vec3 left = target + Vec3(-deltaX, side), right = target + Vec3(deltaX, side);
  return (left - here).Length() > (right - here).Length() ? left : right;
}

void CaptainSummonerAimingController::StartAttack() {
  // An attack still running must give back the speed first, or Attack would save the firing speed
  // as his own.
  EndAttack();
  window = Run(Attack());
}

engine::Routine CaptainSummonerAimingController::Attack() {
  attackDone = false;
  savedSpeed = Slowdown::OwnSpeed(*mover);
  mover->SetMoveSpeed(moveSpeedOnFire);
  // Sets the first goal; from then on each finished move picks the next.
  ChangeFlank();
  mover->OnDone.Add(this, &CaptainSummonerAimingController::ChangeFlank);
  co_await engine::Seconds(warningTime + timeAttack);
  EndAttack();
}

void CaptainSummonerAimingController::EndAttack() {
  // A saved speed means that an attack is running. It is emptied below, so a second call does
  // nothing.
  if (!savedSpeed) return;
  window.Stop();
  attackDone = true;
  Slowdown::SetOwnSpeed(*mover, *std::exchange(savedSpeed, {}));
  mover->OnDone.Remove(this, &CaptainSummonerAimingController::ChangeFlank);
}

Vec3 CaptainSummonerAimingController::GetHidePos() const {
  constexpr float SIGHT = 5;
  if (!unit->Target) return GetClosetPos(lsHidePos);
  std::vector<Vec3> screened;
  // A place is screened when a ray from it towards the target meets something of maskBlock within
  // SIGHT. If none is, the nearest of them all must do.
  for (const Vec3& place : lsHidePos)
    if (engine::CastRay(place, unit->Target->transform.Position() - place, SIGHT, maskBlock)) screened.push_back(place);
  return GetClosetPos(screened.empty() ? lsHidePos : screened);
}

Vec3 CaptainSummonerAimingController::GetClosetPos(const std::vector<Vec3>& places) const {
  Vec3 best;
  // Also the limit: places 100 or more away are passed over, and if nothing is left the result is
  // a default Vec3. Of two equally near, the earlier wins.
  float nearest = 100;
  for (const Vec3& place : places) {
    const float distance = (place - transform.Position()).Length();
    if (distance >= nearest) continue;
    nearest = distance;
    best = place;
  }
  return best;
}

void CaptainSummonerAimingController::StartHide() {
  hidePos = GetHidePos();
  hideDone = false;
  // Taken off before the Raise below, which would otherwise pass for his arrival in cover.
  mover->OnDone.Remove(this, &CaptainSummonerAimingController::OnHidden);
  mover->OnDone.Raise(*unit);  // whoever waits for a move goes on
  mover->OnDone.Add(this, &CaptainSummonerAimingController::OnHidden);
}

void CaptainSummonerAimingController::OnHidden() {
  mover->OnDone.Remove(this, &CaptainSummonerAimingController::OnHidden);
  hideDone = true;
  if (Anim) Anim->Trigger(startRest);
  Run(Rest());
}

engine::Routine CaptainSummonerAimingController::Rest() {
  // OnHidden sets hideDone before it starts this routine, else the wait would be over at once.
  // LeaveCover or a new StartHide clears it.
  co_await engine::Until([this] { return !hideDone; });
  if (Anim) Anim->Trigger(endRest);
}

// --- What his behaviour tree walks him by. With Begin the task opens the phase, else a skill has.

namespace {

struct SummonerTask : engine::TaskOf<CaptainSummonerAimingController> {
  bool Begin = false;
  void Fields(engine::FieldList& f) override { f("Begin", Begin); }
  BaseMover& Mover() const { return *object->Need<Enemy>().Mover; }
};

struct CrossFlanks : SummonerTask {
  void OnStart() override {
    if (Begin) agent->StartAttack();
  }
  void OnTick() override {
    if (agent->attackDone) return End();
    // Sends him again when he has stopped or when a finished move has changed the goal.
    if (!Mover().IsMoving() || Mover().ToPosition != agent->posToGo) Mover().Go(agent->posToGo);
  }
};
const engine::RegisteredLeaf<CrossFlanks> crossFlanks;

// Fails on a map that has no hiding places for him.
struct TakeCover : SummonerTask {
  void OnStart() override {
    if (agent->lsHidePos.empty()) return End(false);
    // Must come before Go, since it chooses hidePos and puts the handler for his arrival in place.
    if (Begin) agent->StartHide();
    Mover().Go(agent->hidePos);
  }
  void OnTick() override {
    if (agent->hideDone) End();
  }
};
const engine::RegisteredLeaf<TakeCover> takeCover;

struct LeaveCover : SummonerTask {
  void OnStart() override {
    agent->hideDone = false;
    End();
  }
};
const engine::RegisteredLeaf<LeaveCover> leaveCover;

}  // namespace

}  // namespace ZD
