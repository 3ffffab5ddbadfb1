// A player in a world of its own, for tests. Its profile is kept in memory and can be loaded again, as after a restart.
#pragma once

#include "engine/core/world.h"
#include "game/profile/player.h"

namespace ZD {

struct TestPlayer {
  engine::World world;
  Player& player = world.Create("Player").Add<Player>();

  TestPlayer() { Load(); }
  void Load() { player.InitData(); }
};

}  // namespace ZD
