// Movers that make new ways around their target again and again, until they are stopped.
#pragma once

#include <vector>

#include "game/enemy/ai/movers/path_mover.h"

namespace ZD {

class RingPathMover : public PathMover {
 public:
  float pathDistance = 3;  // of the ring from the target

  void Go(const engine::Vec3& position) override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;

 protected:
  virtual std::vector<engine::Vec3> Plan() = 0;
  void NextLap();
};

// A bike that circles its target, and turns round each time it comes too near.
class MotoBikePathMover : public RingPathMover {
 public:
  int pathNumb = 6;  // corners of a lap

  void Fields(engine::FieldList& f) override;

 protected:
  std::vector<engine::Vec3> Plan() override;

 private:
  float side = 1;
};

// A car that drives at its target, past it, and around.
class ChasePlayerPathMover : public RingPathMover {
 public:
  float clampDistance = 2;                                // so many times nearer is its first corner
  float revokeDistance = 2, revokeTime = 3;               // away from the target for that long, it thinks again
  engine::Vec2 bottomLeft{-3, -1e6f}, topRight{3, 1e6f};  // it stays between these

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 protected:
  std::vector<engine::Vec3> Plan() override;

 private:
  float t = 0;
};

}  // namespace ZD
