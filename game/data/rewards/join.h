#pragma once

#include "game/data/rewards/base_package.h"

namespace ZD {

// Adds to the reward of the same sort, or else a copy at the end.
void Join(PackageList& rewards, const BasePackage& more);

}  // namespace ZD
