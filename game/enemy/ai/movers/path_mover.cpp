#include "game/enemy/ai/movers/path_mover.h"

#include "engine/core/object.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<PathMover> registered;

void PathMover::Fields(engine::FieldList& f) {
  EnemyMover::Fields(f);
  f("FollowPath", FollowPath);
}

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

void PathMover::Arrive() { OnDone.Raise(*Owner); }

void PathMover::Stop() {
  moveTweener.Kill();
  SetMoving(false);
  OnDone.Raise(*Owner);
}

void PathMover::Pause() { moveTweener.Pause(); }

void PathMover::Resume() {
  if (IsMoving()) moveTweener.Resume();
}

}  // namespace ZD
