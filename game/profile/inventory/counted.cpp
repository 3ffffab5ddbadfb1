/*
 * Turns a counted resource into the reward package for its kind and present quantity. AsReward
 * passes Type to RewardOf, and the enum's type picks the overload at compile time, so the numbers
 * of two enums can't be mixed up. The captain resource without a kind makes its package directly.
 */
#include "game/profile/inventory/counted.h"

#include "game/data/rewards/reward_kinds.h"

namespace ZD {

namespace {

auto RewardOf(EScroll kind, int count) { return std::make_shared<ScrollPackage>(kind, count); }
auto RewardOf(EVehicleId kind, int count) { return std::make_shared<VehicleFragmentPackage>(kind, count); }
auto RewardOf(EItem kind, int count) { return std::make_shared<ItemPackage>(kind, count); }
auto RewardOf(EItemEventGenerality kind, int count) { return std::make_shared<EventGeneralityPackage>(kind, count); }
auto RewardOf(EBonusCoinCampaign kind, int count) { return std::make_shared<CoinBonusCampaignPackage>(kind, count); }
auto RewardOf(ECaptain kind, int count) { return std::make_shared<CaptainPiecePackage>(kind, count); }
auto RewardOf(EResourceCaptain kind, int count) { return std::make_shared<ResourceCaptainPackage>(kind, count); }

}  // namespace

template <class Kind>
std::shared_ptr<BasePackage> Counted<Kind>::AsReward() const {
  return RewardOf(Type, Quantity());
}

// AsReward's body is visible only here, so a new kind needs its line in this list, besides a
// RewardOf overload above.
template class Counted<EScroll>;
template class Counted<EVehicleId>;
template class Counted<EItem>;
template class Counted<EItemEventGenerality>;
template class Counted<EBonusCoinCampaign>;
template class Counted<ECaptain>;
template class Counted<EResourceCaptain>;

std::shared_ptr<BasePackage> ADNCaptainResource::AsReward() const {
  return std::make_shared<ADNCaptainPack>(Quantity());
}

}  // namespace ZD
