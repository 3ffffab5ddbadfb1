// Shuttles along its rail for ever.
#pragma once

#include <vector>

#include "engine/time/tween.h"
#include "game/enemy/ai/base_mover.h"

namespace ZD {

class TrapPathMover : public BaseMover {
 public:
  std::vector<engine::Vec3> Path;  // from where it stands at first
  bool isConectPath = false;       // round and round, else to and fro

  TrapPathMover() { moveSpeed = 2.5f; }

  void Go(const engine::Vec3& position) override;
  void Stop() override { moveTweener.Kill(); }
  void Pause() override { moveTweener.Pause(); }
  void Resume() override { moveTweener.Resume(); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Tween moveTweener;
};

}  // namespace ZD
