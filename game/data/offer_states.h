// The states that shop, rewards and events share.
#pragma once

namespace ZD {

enum class ETimeType { WAITING, OPEN, CLOSE };             // of a timed offer, sale or event
enum class EClaimState { Unavaiable, Avaiable, Claimed };  // of a reward

constexpr EClaimState ClaimState(bool isEarned, bool isClaimed) {
  return isClaimed ? EClaimState::Claimed : isEarned ? EClaimState::Avaiable : EClaimState::Unavaiable;
}

}  // namespace ZD
