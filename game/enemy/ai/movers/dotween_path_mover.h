// Follows a path that stands on the map.
#pragma once

#include <vector>

#include "engine/time/tween.h"
#include "game/units/base_mover.h"

namespace ZD {

// Points around its object.
class DoTweenPathX : public engine::Component {
 public:
  std::vector<engine::Vec3> Points;
  engine::EPath PathType = engine::EPath::CatmullRom;
  bool IsClosed = false;

  std::vector<engine::Vec3> Waypoints() const;  // in the world
  void Fields(engine::FieldList& f) override;
};

class DotweenPathMover : public BaseMover {
 public:
  engine::Ref<DoTweenPathX> Path;
  bool ForwardToPositionWhenMoving = true;  // looks ahead
  int Loops = 1;                            // below 0 for ever
  engine::ELoop LoopType = engine::ELoop::Restart;
  float Delay = 0;
  bool StartFromIndexZero = true;     // jumps to the path's start
  bool DestroyWhenCompleted = false;  // the unit is gone at its end

  DotweenPathMover() { moveSpeed = 3; }

  void Go(const engine::Vec3& /*position*/) override { MoveByPath(*Path, false); }
  void MoveByPath(DoTweenPathX& path, bool reverse);
  void Stop() override;
  void Pause() override { moveTweener.Pause(); }
  void Resume() override { moveTweener.Resume(); }
  float PathLength() const { return pathLength; }  // of the last one

  void Fields(engine::FieldList& f) override;

 private:
  void Arrive();
  engine::Tween moveTweener;
  float pathLength = 0;
};

}  // namespace ZD
