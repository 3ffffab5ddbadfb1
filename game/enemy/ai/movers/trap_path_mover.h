// Shuttles along its rail for ever, at a speed of its own, and hurts by its kill zone.
#pragma once

#include "game/enemy/ai/movers/path_mover.h"

namespace ZD {

class BossKillZone;

class TrapPathMover : public PathMover {
 public:
  std::vector<engine::Vec3> Path;
  bool isConectPath = false;  // round and round, else to and fro
  float Damage = 100;
  engine::Ref<BossKillZone> KillZone;

  TrapPathMover();

  void SetMoveSpeed(float /*speed*/) override {}  // no frost slows it
  void Go(const engine::Vec3& position) override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 protected:
  void TakeSpeeds() override {}  // not its owner's

 private:
  void TakePath();
  bool isOnEnd = false;
};

}  // namespace ZD
