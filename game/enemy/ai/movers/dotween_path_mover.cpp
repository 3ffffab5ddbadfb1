/*
 * Moves a unit at an even speed along the points of a path object. MoveByPath lays the tween and
 * measures the way; Arrive and Stop both raise OnDone, so that event alone does not tell an end
 * from a stop. Go ignores its position and needs Path to be set.
 */
#include "game/enemy/ai/movers/dotween_path_mover.h"

#include <algorithm>

#include "game/enemy/ai/movers/face_way.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<DoTweenPathX> registeredPath;
static const engine::Registered<DotweenPathMover> registered;

void DoTweenPathX::Fields(engine::FieldList& f) { f("Points", Points)("PathType", PathType)("IsClosed", IsClosed); }

std::vector<engine::Vec3> DoTweenPathX::Waypoints() const {
  std::vector<engine::Vec3> places;
  for (const engine::Vec3& point : Points) places.push_back(transform.ToWorld(point));
  return places;
}

void DotweenPathMover::Fields(engine::FieldList& f) {
  BaseMover::Fields(f);
  f("Path", Path)("ForwardToPositionWhenMoving", ForwardToPositionWhenMoving)("Loops", Loops)("LoopType", LoopType);
  f("Delay", Delay)("StartFromIndexZero", StartFromIndexZero)("DestroyWhenCompleted", DestroyWhenCompleted);
}

void DotweenPathMover::MoveByPath(DoTweenPathX& path, bool reverse) {
  Path = path;
  moveTweener.Kill();
  std::vector<engine::Vec3> points = path.Waypoints();
  if (reverse) std::ranges::reverse(points);
  // An empty path counts as arrived at once, without OnStart.
  if (points.empty()) return Arrive();
  // Has to come before WithoutStart, which then drops the first point because the unit already
  // stands on it. A reversed path starts at its last point.
  if (StartFromIndexZero) transform.SetPosition(points.front());
  const engine::Waypoints way = WithoutStart(points, transform);
  // One round without its loops: straight from (0, 0) over (3, 0) to (3, 4) is 7.
  pathLength = engine::Path(transform.Position(), way, path.PathType, path.IsClosed).Length();
  moveTweener = engine::MoveAlong(transform, way, path.PathType, engine::AtSpeed(moveSpeed), path.IsClosed)
                    .Ease(engine::EEase::Linear)
                    .Delay(Delay)
                    .Loop(Loops, LoopType)
                    .OnStart({this, [this] { OnStart.Raise(*Owner); }})
                    .OnComplete({this, [this] { Arrive(); }});
  if (ForwardToPositionWhenMoving) FaceWay(moveTweener, transform);
}

void DotweenPathMover::Arrive() {
  OnDone.Raise(*Owner);
  if (DestroyWhenCompleted) Owner->Despawn();
}

void DotweenPathMover::Stop() {
  // Cleared before OnDone, so listeners find the enemy already standing.
  if (auto* enemy = dynamic_cast<Enemy*>(Owner.Get())) enemy->IsMoving = false;
  moveTweener.Kill();
  OnDone.Raise(*Owner);
}

}  // namespace ZD
