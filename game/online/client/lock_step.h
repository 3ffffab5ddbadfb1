// For tests and tools, whose frames outrun any server: each frame begins by waiting for the answers to all that was
// sent, and for the pushes that follow from it. So they play the same on a busy machine.
#pragma once

#include "engine/core/world.h"

namespace ZD {

class LockStep {
 public:
  explicit LockStep(engine::World& world);
  static LockStep& Current() { return engine::World::Current().Part<LockStep>(); }

  bool isOn = false;
  void ExpectPushes() { settled = -1; }  // that something else than this game has caused

 private:
  void AwaitServer();
  int settled = 0;  // the count of the socket's emits
};

}  // namespace ZD
