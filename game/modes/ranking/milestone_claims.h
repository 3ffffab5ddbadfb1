// Which of a mode's score milestones are reached, and which are claimed. Each change is saved.
#pragma once

#include "engine/core/bus.h"
#include "engine/core/map.h"
#include "game/core/saved_record.h"
#include "game/data/offer_states.h"
#include "game/modes/ranking/reward_rows.h"

namespace ZD {

namespace Messages {
inline constexpr engine::Message<> RECEIVE_REWARDS_SURVIVAL{"RECEIVE_REWARDS_SURVIVAL"};  // a milestone was claimed
}

class MilestoneClaims {
 public:
  MilestoneClaims(const char* key, PlacementLog placement) : saved(key), placement(placement) {}

  void Load() { states = saved.Get(); }
  void Include(const RewardRows& rows);  // those that there are now; new ones aren't reached yet
  void Reset();                          // none is reached

  EClaimState State(int score) const;
  void SetState(int score, EClaimState state);
  void Reach(int score);  // and with it all below
  bool CanClaim() const;

  // Each gives what is reached and not yet claimed, and answers it. One alone gives the first reward of each package.
  PackageList Claim(const RewardsModeSurvival& row);
  PackageList ClaimAll(const RewardRows& rows);

 private:
  bool Give(int score, const PackageList& rewards);

  SavedRecord<engine::Map<int, EClaimState>> saved;
  PlacementLog placement;
  engine::Map<int, EClaimState> states;  // by score, also those of earlier versions
  std::vector<int> offered;
};

}  // namespace ZD
