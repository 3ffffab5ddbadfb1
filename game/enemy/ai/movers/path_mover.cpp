/*
 * Moves its object with a single tween, moveTweener, either straight to a point through Go or
 * along points through Follow, which derived movers use. Each start kills the tween before it, so
 * two never pull at the same transform. A change of speed reaches the two kinds differently: a
 * followed way has its rate changed, a straight one is started again from where the object is now.
 */
#include "game/enemy/ai/movers/path_mover.h"

#include "engine/core/object.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<PathMover> registered;

void PathMover::Fields(engine::FieldList& f) {
  EnemyMover::Fields(f);
  f("FollowPath", FollowPath)("AroundStart", AroundStart);
}

void PathMover::OnEnabled() { originalPos = transform.Position(); }

void PathMover::OnDisabled() { moveTweener.Kill(); }

void PathMover::SetMoveSpeed(float speed) {
  moveSpeed = speed;
  KeepPace();
  GoOnAnew();
}

void PathMover::SetRotationSpeed(float speed) {
  rotationSpeed = speed;
  GoOnAnew();
}

void PathMover::GoOnAnew() {
  // A mover at rest must not set off just because its speed was changed.
  if (!IsMoving()) return;
  Go(ToPosition);
  // Go has made a fresh tween, which knows nothing of the pause that held the old one.
  if (Owner->IsPausing) Pause();
}

void PathMover::Go(const engine::Vec3& position) {
  SetMoving(true);
  GoBy(position, engine::EEase::Linear);
}

void PathMover::GoBy(const engine::Vec3& position, const engine::Curve& ease) {
  moveTweener.Kill();
  // Kept even when there is no speed to move with, so that GoOnAnew can take up the same goal
  // later.
  ToPosition = position;
  if (moveSpeed > 0) moveTweener = engine::MoveTo(transform, position, engine::AtSpeed(moveSpeed)).Ease(ease);
  moveTweener.OnComplete({this, [this] { Arrive(); }});
  OnStart.Raise(*Owner);
}

engine::Tween& PathMover::Follow(const std::vector<engine::Vec3>& points, bool curved) {
  return Follow(points, curved ? engine::EPath::CatmullRom : engine::EPath::Straight);
}

engine::Tween& PathMover::Follow(const std::vector<engine::Vec3>& points, engine::EPath kind, float lookAhead) {
  moveTweener.Kill();
  plannedSpeed = moveSpeed > 0 ? moveSpeed : 1;  // a way that is planned at no speed would be over at once
  moveTweener = engine::MoveAlong(transform, WithoutStart(points, transform), kind, engine::AtSpeed(plannedSpeed))
                    .Ease(engine::EEase::Linear);
  followed = moveTweener;
  KeepPace();
  if (!FollowPath) return moveTweener;
  return lookAhead > 0 ? FaceAhead(moveTweener, transform, lookAhead) : FaceWay(moveTweener, transform);
}

// Planned at 4 and now at 2, the rate is 0.5. A way begun at speed 0 is planned at 1 and stands at
// rate 0; a later speed of 3 runs it at rate 3.
void PathMover::KeepPace() { followed.SetRate(moveSpeed / plannedSpeed); }

std::vector<engine::Vec3> PathMover::InWorld(std::vector<engine::Vec3> points) const {
  // The points came by value, so the shift leaves the caller's list as it was.
  if (AroundStart)
    for (engine::Vec3& point : points) point += originalPos;
  return points;
}

void PathMover::Arrive() { OnDone.Raise(*Owner); }

void PathMover::Stop() {
  moveTweener.Kill();
  SetMoving(false);
  // A stop is reported like an arrival, so who waits for OnDone is not left waiting.
  OnDone.Raise(*Owner);
}

void PathMover::Pause() { moveTweener.Pause(); }

void PathMover::Resume() { moveTweener.Resume(); }

}  // namespace ZD
