/*
 * Shows one reward of a track as claimed, locked or ready to claim.
 */
#include "game/shop/offers/track_reward.h"

#include "engine/core/object.h"
#include "game/data/offer_states.h"
#include "game/data/rewards/package.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<TrackReward> registered;

void TrackReward::Fields(engine::FieldList& f) {
  ElementSelectItemOP::Fields(f);
  f("gNotiClaim", gNotiClaim);
}

void TrackReward::Show(const Package& bundle, EClaimState state, bool isLocked) {
  // The bundle must hold at least one reward, or at(0) throws.
  item->Init(*bundle.GetAvaiablePackages().at(0));
  SetStatus(state == EClaimState::Claimed, isLocked);
  // A reward that is available on a locked track gets no mark.
  gNotiClaim->SetActive(state == EClaimState::Avaiable && !isLocked);
}

}  // namespace ZD
