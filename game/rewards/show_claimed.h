// Presents what a claim has answered. One that was refused has nothing to show.
#pragma once

#include "game/ui/rewards/show_rewards.h"

namespace ZD {

inline void ShowClaimed(const PackageList& given, Presentation how = {}) {
  if (!given.empty()) Utils::ShowRewardBasePackage(given, std::move(how));
}

}  // namespace ZD
