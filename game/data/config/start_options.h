// What who starts the game asks of it: main by its arguments, tests and tools in their worlds.
#pragma once

#include <string_view>

#include "engine/core/world.h"
#include "game/core/game_mode.h"

namespace ZD {

struct StartOptions {
  explicit StartOptions(engine::World&) {}
  static StartOptions& Current() { return engine::World::Current().Part<StartOptions>(); }

  bool SetLevel(std::string_view text);          // "3-10"; false when the campaign has no such level
  int zone = 0, level = 0;                       // this level at once, in place of home
  EModeGamePlay mode = EModeGamePlay::CAMPAIGN;  // or a battle of another mode, with the level chosen
  bool isTester = false;                         // one's own server names the player a tester
  bool teaches = false;  // a new player gets tutorial, guided steps and welcome; tests and tools ask for them
};

}  // namespace ZD
