// How every section of the season pays.
#pragma once

#include "game/data/rewards/base_package.h"

namespace ZD {

// Gives and saves, and lets counters and dots know. Answers what the rewards came to. Mark what was used up first.
PackageList GiveForEvent(const PackageList& rewards, PlacementLog placement = PlacementLog::Event);

}  // namespace ZD
