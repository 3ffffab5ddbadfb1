/*
 * Chooses places for the captain but does not send him there: the results go into posToGo and
 * hidePos, and the mover's OnDone tells when a move has ended. Attack() picks a flank at once and
 * again after each finished move until its time is up. StartHide() picks a cover, and on arrival
 * he rests until hideDone is cleared.
 */
#include "game/units/formations/captain_summoner.h"

#include "engine/anim/animator.h"
#include "engine/physics/query.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_mover.h"

namespace ZD {

using engine::Vec2;
using engine::Vec3;

static const engine::Registered<CaptainSummonerAimingController> registered;

void CaptainSummonerAimingController::Fields(engine::FieldList& f) {
  f("moveSpeedOnFire", moveSpeedOnFire)("warningTime", warningTime)("timeAttack", timeAttack);
  f("deltaX", deltaX)("deltaY", deltaY)("lsHidePos", lsHidePos)("maskBlock", maskBlock);
  f("Anim", Anim)("startRest", startRest)("endRest", endRest);
}

void CaptainSummonerAimingController::OnStarted() {
  unit = Get<GroundEnemy>();
  mover = unit->Mover;
}

// With the default offsets, a target at {0, 0} and the captain at {1, 3}, the flanks are {-2, 3}
// and {2, 3}. The left one is 3 away and the right one 1, so he crosses to the left.
Vec3 CaptainSummonerAimingController::GetPosToMove() const {
  const Vec3 target = unit->Target->transform.Position(), here = transform.Position();
  const float side = target.y > here.y ? -deltaY : deltaY;  // he stays on his side of it
  const Vec3 left = target + Vec3(-deltaX, side), right = target + Vec3(deltaX, side);
  return (left - here).Length() > (right - here).Length() ? left : right;
}

void CaptainSummonerAimingController::StartAttack() { Run(Attack()); }

engine::Routine CaptainSummonerAimingController::Attack() {
  attackDone = false;
  const float savedSpeed = mover->MoveSpeed();
  mover->SetMoveSpeed(moveSpeedOnFire);
  ChangeFlank();
  mover->OnDone.Add(this, &CaptainSummonerAimingController::ChangeFlank);
  co_await engine::Seconds(warningTime + timeAttack);
  attackDone = true;
  mover->SetMoveSpeed(savedSpeed);
  mover->OnDone.Remove(this, &CaptainSummonerAimingController::ChangeFlank);
}

Vec3 CaptainSummonerAimingController::GetHidePos() const {
  constexpr float SIGHT = 5;
  const Vec3 here = transform.Position();
  auto isScreened = [&](const Vec3& place) {
    const Vec2 way = unit->Target->transform.Position() - place;
    // The ray ends after 5 units, so an obstacle farther from the hiding place does not screen it.
    return static_cast<bool>(engine::CastRay(place, way, std::min(way.Length(), SIGHT), maskBlock));
  };
  Vec3 best = here;
  float bestDistance = 0;
  bool bestIsScreened = false, found = false;
  for (const Vec3& place : lsHidePos) {
    const bool screened = isScreened(place);
    const float distance = (place - here).Length();
    // A screened place beats an open one at whatever distance; between two of a kind the nearer
    // wins, and the earlier one on a tie.
    if (found && (screened == bestIsScreened ? distance >= bestDistance : !screened)) continue;
    best = place;
    bestDistance = distance;
    bestIsScreened = screened;
    found = true;
  }
  return best;
}

void CaptainSummonerAimingController::StartHide() {
  hidePos = GetHidePos();
  hideDone = false;
  mover->OnDone.Raise(*unit);  // whoever waits for a move goes on
  // Added after the raise, which would otherwise count as his arrival.
  mover->OnDone.Add(this, &CaptainSummonerAimingController::OnHidden);
}

void CaptainSummonerAimingController::OnHidden() {
  mover->OnDone.Remove(this, &CaptainSummonerAimingController::OnHidden);
  hideDone = true;
  if (Anim) Anim->Trigger(startRest);
  Run(Rest());
}

engine::Routine CaptainSummonerAimingController::Rest() {
  co_await engine::Until([this] { return !hideDone; });
  if (Anim) Anim->Trigger(endRest);
}

}  // namespace ZD
