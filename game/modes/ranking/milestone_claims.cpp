#include "game/modes/ranking/milestone_claims.h"

#include <algorithm>

#include "game/profile/player.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

using enum EClaimState;

void MilestoneClaims::Include(const RewardRows& rows) {
  offered.clear();
  for (const RewardsModeSurvival& row : rows) {
    offered.push_back(row.Score());
    if (!states.Has(row.Score())) SetState(row.Score(), Unavaiable);
  }
}

void MilestoneClaims::Reset() {
  for (auto& [score, state] : states) state = Unavaiable;
  saved.Set(states);
}

EClaimState MilestoneClaims::State(int score) const {
  const EClaimState* state = states.Find(score);
  return state ? *state : Unavaiable;
}

void MilestoneClaims::SetState(int score, EClaimState state) {
  states.Set(score, state);
  saved.Set(states);
  if (state == Claimed) Messages::RECEIVE_REWARDS_SURVIVAL.Send();
}

void MilestoneClaims::Reach(int score) {
  for (const auto& [needed, state] : states)
    if (needed <= score && state == Unavaiable) SetState(needed, Avaiable);
}

bool MilestoneClaims::CanClaim() const {
  return std::ranges::any_of(offered, [this](int score) { return State(score) == Avaiable; });
}

bool MilestoneClaims::Give(int score, const PackageList& rewards) {
  if (State(score) != Avaiable) return false;
  for (const auto& reward : rewards) Utils::ReceiveBasePackage(reward.get(), placement);
  Player::Instance->SaveData();
  SetState(score, Claimed);
  return true;
}

PackageList MilestoneClaims::Claim(const RewardsModeSurvival& row) {
  const PackageList rewards = row.FirstRewards();
  return Give(row.Score(), rewards) ? rewards : PackageList();
}

PackageList MilestoneClaims::ClaimAll(const RewardRows& rows) {
  PackageList given;
  for (const RewardsModeSurvival& row : rows)
    if (const PackageList rewards = row.AllRewards(); Give(row.Score(), rewards))
      given.insert(given.end(), rewards.begin(), rewards.end());
  return given;
}

}  // namespace ZD
