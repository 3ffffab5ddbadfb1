// So many of one kind of a thing that the player collects.
#pragma once

#include "game/data/ids/captain_ids.h"
#include "game/data/ids/equipment_ids.h"
#include "game/data/ids/item_ids.h"
#include "game/data/ids/vehicle_ids.h"
#include "game/profile/user_resources.h"

namespace ZD {

// The enum's type tells what sort of thing is counted, and Type which one of it. The quantity
// lives in UserResources.
template <class Kind>
class Counted : public UserResources {
 public:
  Counted(Kind type, int quantity) : UserResources(quantity), Type(type) {}
  std::shared_ptr<BasePackage> AsReward() const override;

  Kind Type;
};

using ScrollResources = Counted<EScroll>;  // blueprints
using VehicleFragmentResources = Counted<EVehicleId>;
using ItemResource = Counted<EItem>;
using ItemEventGeneralityResource = Counted<EItemEventGenerality>;
using ItemCoinBonusCampaignResource = Counted<EBonusCoinCampaign>;
using CaptainPieceResource = Counted<ECaptain>;
using CaptainResource = Counted<EResourceCaptain>;

// There is just one sort of this, so it has no Type and isn't a Counted: the inherited
// constructors take all it needs.
class ADNCaptainResource : public UserResources {
 public:
  using UserResources::UserResources;
  std::shared_ptr<BasePackage> AsReward() const override;
};

}  // namespace ZD
