// Flies along points, round and round if wanted. Planes that cross the screen are gone at the end.
#pragma once

#include <vector>

#include "engine/audio/sound.h"
#include "game/enemy/ai/movers/flying_mover.h"

namespace ZD {

class PathFlyingMover : public FlyingMover {
 public:
  std::vector<engine::Vec3> Path;  // in the world
  bool UseCurvePath = true, IsClosedPath = false;
  int Loops = engine::FOREVER;
  engine::ELoop LoopType = engine::ELoop::Restart;
  bool ForwardToTarget = false;  // looks at the target instead of ahead
  bool StartFromPath = true;     // jumps to its start, else it flies there first
  bool DestroyWhenCompleted = true;
  engine::Asset<engine::Sound> soundFly;  // while it is near the screen

  void Go(const engine::Vec3& position) override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void FlyPath();
  std::vector<engine::Vec3> points;  // of this flight
  engine::Voice voice;
};

}  // namespace ZD
