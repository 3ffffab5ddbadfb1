// Loading takes as many frames as the machine needs. A run that must repeat exactly has each load done in one.
#pragma once

#include "engine/core/world.h"

namespace engine {

struct LoadPace {
  explicit LoadPace(World&) {}
  static LoadPace& Current() { return World::Current().Part<LoadPace>(); }

  bool isAtOnce = false;
};

}  // namespace engine
