// The captain of a random piece: the lower the rank at which one starts, the more often. Drawn by the captains' tables.
#pragma once

#include "game/data/ids/captain_ids.h"

namespace ZD {

ECaptain RandomCaptain();

}  // namespace ZD
