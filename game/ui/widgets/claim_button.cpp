/*
 * Switches between four child objects by the state of a claim, and raises an event for a claim or
 * for the way there. The time of the last claim belongs to the world and not to one button, since
 * the second click may land on another row's.
 */
#include "game/ui/widgets/claim_button.h"

#include "engine/core/object.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "game/data/offer_states.h"

namespace ZD {

static const engine::Registered<ClaimButton> registered;

struct LastClaim {
  explicit LastClaim(engine::World&) {}
  // Lets a first Go through even at time 0, as 0 - (-1) is more than 0.5.
  double time = -1;
};
static double& LastClaimed() { return engine::World::Current().Part<LastClaim>().time; }

void ClaimButton::Fields(engine::FieldList& f) {
  f("closed", closed)("go", go)("claim", claim)("claimed", claimed)("OnClaim", OnClaim)("OnGo", OnGo);
  f("Claim", &ClaimButton::Claim)("Go", &ClaimButton::Go);
}

void ClaimButton::SetState(EClaimState state, bool canGo) {
  // The unavailable state is split by canGo, so no two of these four conditions hold at once.
  closed->SetActive(state == EClaimState::Unavaiable && !canGo);
  go->SetActive(state == EClaimState::Unavaiable && canGo);
  claim->SetActive(state == EClaimState::Avaiable);
  claimed->SetActive(state == EClaimState::Claimed);
}

void ClaimButton::Claim() {
  LastClaimed() = engine::RealTime();
  OnClaim.Raise();
}

void ClaimButton::Go() {
  if (engine::RealTime() - LastClaimed() > 0.5) OnGo.Raise();
}

}  // namespace ZD
