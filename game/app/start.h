// How the game starts: main, tests and tools call it in a fresh world.
#pragma once

#include "game/data/config/start_options.h"

namespace ZD {

void StartGame();

}  // namespace ZD
