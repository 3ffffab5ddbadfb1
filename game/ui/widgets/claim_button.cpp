#include "game/ui/widgets/claim_button.h"

#include "engine/core/object.h"
#include "game/data/offer_states.h"

namespace ZD {

static const engine::Registered<ClaimButton> registered;

void ClaimButton::Fields(engine::FieldList& f) {
  f("closed", closed)("go", go)("claim", claim)("claimed", claimed)("OnClaim", OnClaim)("OnGo", OnGo);
  f("Claim", &ClaimButton::Claim)("Go", &ClaimButton::Go);
}

void ClaimButton::SetState(EClaimState state, bool canGo) {
  closed->SetActive(state == EClaimState::Unavaiable && !canGo);
  go->SetActive(state == EClaimState::Unavaiable && canGo);
  claim->SetActive(state == EClaimState::Avaiable);
  claimed->SetActive(state == EClaimState::Claimed);
}

}  // namespace ZD
