// The states that shop, rewards and events share.
#pragma once

#include "game/core/clock/time_type.h"

namespace ZD {

enum class EClaimState { Unavaiable, Avaiable, Claimed };  // of a reward

constexpr EClaimState ClaimState(bool isEarned, bool isClaimed) {
  return isClaimed ? EClaimState::Claimed : isEarned ? EClaimState::Avaiable : EClaimState::Unavaiable;
}

}  // namespace ZD
