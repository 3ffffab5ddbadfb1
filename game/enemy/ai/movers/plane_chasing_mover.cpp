/*
 * Steers a plane that cannot stop or turn on the spot. GoActive starts it in one of three ways:
 * along FirstPath, in laps over Path, or straight into steering. From then on OnFrame picks a
 * goal, the target or the home, and Steer turns towards it by a limited angle before moving ahead.
 * Two locks shape the turning: lockRotate forbids it, and lockStep holds it to one side.
 */
#include "game/enemy/ai/movers/plane_chasing_mover.h"

#include <algorithm>
#include <utility>

#include "engine/time/clock.h"
#include "game/core/utils/random_picks.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<PlaneChasingMover> registered;

static constexpr float STRAIGHT = 5;  // degrees to both sides

void PlaneChasingMover::Fields(engine::FieldList& f) {
  FlyingMover::Fields(f);
  f("shadowAttackingOffset", shadowAttackingOffset)("LockTime", LockTime)("closeRange", closeRange);
  f("closeTime", closeTime)("lockRotateOnStart", lockRotateOnStart)("startAtFirstPath", startAtFirstPath);
  f("FirstPath", FirstPath)("usePathMover", usePathMover)("Path", Path);
  f("UseCurvePath", UseCurvePath)("pathType", pathType)("staticDebug", staticDebug);
  f("GoActive", &PlaneChasingMover::GoActive);
}

void PlaneChasingMover::OnDisabled() {
  FlyingMover::OnDisabled();
  isActive = chasingMode = revert = attacks = lockRotate = lockStep = false;
  t = tClose = 0;
}

void PlaneChasingMover::GoActive() {
  // isActive is still false while the first path is flown, so the running tween has to be asked as
  // well.
  if (staticDebug || isActive || !moveTweener.IsDone()) return;
  // TakePath lays its points around goal, which OnFrame does not set before the plane is active.
  ChooseGoal();
  if (startAtFirstPath && !FirstPath.empty()) {
    std::vector<engine::Vec3> points = FirstPath;
    for (engine::Vec3& point : points) point += transform.Position();
    FlyThrough(std::move(points));
    // Its clock runs only in Steer, so the full LockTime is still left when the first path ends.
    LockStep();
  } else if (usePathMover) {
    TakePath();
  } else {
    isActive = true;
    if (lockRotateOnStart) LockRotate();
  }
}

void PlaneChasingMover::FlyThrough(std::vector<engine::Vec3> points) {
  Follow(points, UseCurvePath ? pathType : engine::EPath::Straight);
  moveTweener.OnComplete({this, [this] {
                            isActive = true;
                            Arrive();
                            if (usePathMover) TakePath();
                          }});
}

void PlaneChasingMover::TakePath() {
  std::vector<engine::Vec3> points = Path;
  // The goal is read once per lap; a target that moves meanwhile is followed only with the next
  // lap.
  for (engine::Vec3& point : points) point += goal;
  // The old value decides: the first lap runs forward, the second backward, and so on.
  if (std::exchange(revert, !revert)) std::ranges::reverse(points);
  if (!points.empty() && !staticDebug) FlyThrough(std::move(points));
}

void PlaneChasingMover::LockStep() {
  lockStep = true;
  tLockStep = 0;
  step = Utils::Chance(0.5f) ? 1 : -1;
}

void PlaneChasingMover::LockRotate() {
  if (!chasingMode || lockRotate) return;
  lockRotate = true;
  // Steer ends the straight run only when t has passed LockTime, so the count starts anew here.
  t = tClose = 0;
}

void PlaneChasingMover::OnFrame() {
  if (!owner) return;
  if (shadow) {
    shadow->transform.SetPosition(transform.Position() + (attacks ? shadowAttackingOffset : shadowOffset));
    shadow->transform.SetAngle(transform.Angle());
  }
  if (staticDebug || !isActive || owner->IsPausing) return;
  ChooseGoal();
  if (!usePathMover) Steer(engine::DeltaTime());
}

void PlaneChasingMover::ChooseGoal() {
  const engine::Vec2 here = transform.Position(), home = owner->StartPosition;
  const bool atHome = (here - home).Length() < owner->HoldRegionRadius;
  const engine::Object* target = owner->Target.Get();
  if (atHome && target && (here - target->transform.Position()).Length() <= owner->DetectRange) chasingMode = true;
  // DetectRange matters only for starting a chase. With a range of 5 and a hold radius of 10, a
  // target found at 4 is still chased at 7, but given up once the plane is 10 from home.
  chasingMode = chasingMode && atHome && target;
  goal = chasingMode ? target->transform.Position() : owner->StartPosition;
}

void PlaneChasingMover::Steer(float seconds) {
  const engine::Vec2 way = goal - transform.Position();
  // The plane flies along its up axis, which lies 90 degrees from the axis its angle is measured
  // on.
  const float toGoal = engine::AngleBetween(transform.Angle() + 90, engine::AngleOf(way));
  const bool isNear = way.Length() < closeRange;
  // While this holds, step is not taken from the goal, so the plane keeps turning to its side even
  // if that leads away.
  if (lockStep)
    lockStep = (tLockStep += seconds) <= LockTime;
  else
    step = toGoal >= 0 ? 1 : -1;
  t += seconds;
  if (std::abs(toGoal) > STRAIGHT && t > LockTime) {
    // Only time spent near counts, since the sum is not reached when isNear is false.
    if (isNear && (tClose += seconds) > closeTime) LockRotate();
    // A straight run that has lasted long enough gives way to a turn to a random side.
    if (std::exchange(lockRotate, false)) LockStep();
  } else if (isNear) {
    LockRotate();
  }
  if (!lockRotate) transform.Turn(rotationSpeed * step * seconds);
  transform.Move(transform.Up() * (moveSpeed * seconds));
}

}  // namespace ZD
