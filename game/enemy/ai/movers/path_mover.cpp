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
  if (IsMoving()) Go(ToPosition);
}

void PathMover::SetRotationSpeed(float speed) {
  rotationSpeed = speed;
  if (IsMoving()) Go(ToPosition);
}

void PathMover::Go(const engine::Vec3& position) {
  SetMoving(true);
  GoBy(position, engine::EEase::Linear);
}

void PathMover::GoBy(const engine::Vec3& position, const engine::Curve& ease) {
  moveTweener.Kill();
  ToPosition = position;
  if (moveSpeed > 0)
    moveTweener = engine::MoveTo(transform, position, engine::AtSpeed(moveSpeed)).Ease(ease).OnComplete({this, [this] {
                                                                                                           Arrive();
                                                                                                         }});
  OnStart.Raise(*Owner);
}

engine::Tween& PathMover::Follow(const std::vector<engine::Vec3>& points, bool curved) {
  moveTweener.Kill();
  const engine::EPath kind = curved ? engine::EPath::CatmullRom : engine::EPath::Straight;
  moveTweener = engine::MoveAlong(transform, WithoutStart(points, transform), kind, engine::AtSpeed(moveSpeed))
                    .Ease(engine::EEase::Linear);
  return FollowPath ? FaceWay(moveTweener, transform) : moveTweener;
}

std::vector<engine::Vec3> PathMover::InWorld(std::vector<engine::Vec3> points) const {
  if (AroundStart)
    for (engine::Vec3& point : points) point += originalPos;
  return points;
}

void PathMover::Arrive() { OnDone.Raise(*Owner); }

void PathMover::Stop() {
  moveTweener.Kill();
  SetMoving(false);
  OnDone.Raise(*Owner);
}

void PathMover::Pause() { moveTweener.Pause(); }

void PathMover::Resume() { moveTweener.Resume(); }

}  // namespace ZD
