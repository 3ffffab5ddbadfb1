// Goes straight, with an ease, and turns its unit to where it goes or to its target.
#pragma once

#include "game/enemy/ai/movers/path_mover.h"

namespace ZD {

class GroundEnemyPathMover : public PathMover {
 public:
  engine::Curve smoothMode, chasehMode;  // of Go and of Chase
  bool IsFacingTarget = false;

  void Go(const engine::Vec3& position) override;
  virtual void Chase(const engine::Vec3& position);  // rushes there without turning

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
};

}  // namespace ZD
