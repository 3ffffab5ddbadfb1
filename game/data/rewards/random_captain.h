// The captain of a random piece. Who knows the captains' ranks puts a draw that weighs them in its place.
#pragma once

#include "engine/time/random.h"
#include "game/data/ids/captain_ids.h"

namespace ZD {

inline ECaptain (*RandomCaptain)() = [] { return static_cast<ECaptain>(engine::RandomInt(0, 20)); };

}  // namespace ZD
