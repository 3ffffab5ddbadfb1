// The rewards of a calendar's day, in cells of the template Rewards/Login/Gift, which have a tick.
#pragma once

#include "engine/core/object.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

inline void TickGifts(const RewardRow& gifts, bool isClaimed) {
  for (const auto& cell : gifts.Cells()) cell->object.Child("Tick")->SetActive(isClaimed);
}

}  // namespace ZD
