/*
 * Works out tiers, prices and claims from the saved points, purchase flags and claim flags, and
 * from the configured table. State decides whether a reward can be taken, and Claim relies on it.
 * Claiming and unlocking go through a Trade, so that the saved change happens together with the
 * payment or the reward.
 */
#include "game/shop/battle_pass/battle_pass.h"

#include "engine/core/by_enum.h"
#include "game/data/offer_states.h"
#include "game/data/tables/battle_pass.h"
#include "game/profile/messages.h"
#include "game/profile/player_data_manager.h"
#include "game/profile/trade.h"
#include "game/profile/user_info.h"

namespace ZD::BattlePass {

using namespace PlayerDataManager;
using enum EPassTrack;

namespace {

constexpr EPassTrack TRACKS[] = {Free, Normal, Vip};

struct ClaimsOfTrack {
  bool (*get)(int id);
  void (*set)(int id, bool isClaimed);
};
// Looked up by track, so the order has to be that of EPassTrack.
constexpr engine::ByEnum<EPassTrack, ClaimsOfTrack> CLAIMS(
    {{GetClaimStateBattlePassFree, SetClaimStateBattlePassFree},
     {GetClaimStateBattlePassPurchased, SetClaimStateBattlePassPurchased},
     {GetClaimStateBattlePassPurchasedVip, SetClaimStateBattlePassPurchasedVip}});

const auto& Claims(EPassTrack track) { return CLAIMS[track]; }
const DataBattlePass& Config() { return *Tables::dataBattlePass; }
// From 1 to PointBase, never 0: with a base of 100, 250 points lack 50, and 300 lack 100.
int MissingPoints() { return Config().PointBase - GetPointBattlePass() % Config().PointBase; }

}  // namespace

Progress GetProgress() {
  const int tier = GetProgressBattlePass(), needed = Config().PointBase;
  if (tier >= Config().CountReward()) return {Config().CountReward(), needed, needed};
  return {tier, GetPointBattlePass() % needed, needed};
}

const std::string& ProductOf(EPassTrack track) { return track == Vip ? Config().ProductIdVip : Config().ProductId; }

bool Owns(EPassTrack track) {
  return track == Free || (track == Vip ? GetBattlePassPackPurchasedVip() : GetBattlePassPackPurchased());
}

// Meant for the two paid tracks: Free would set the Normal flag.
void SetPurchased(EPassTrack track) {
  (track == Vip ? SetBattlePassPackPurchasedVip : SetBattlePassPackPurchased)(true);
}

const Package& RewardOf(EPassTrack track, int id) {
  if (track == Free) return Config().ListRewardFree.at(id);
  // The saved season value, 0 or 1, picks the list of paid rewards; ResetBattlePass flips it.
  return Config().GetListRewardPurchase(track == Vip ? 1 : 0, UserInfo::GetSeasonDataBattlePass()).at(id);
}

EClaimState State(EPassTrack track, int id) {
  if (!Owns(track) || id >= GetProgressBattlePass()) return EClaimState::Unavaiable;
  return ClaimState(true, Claims(track).get(id));
}

bool HasRewardWaiting() {
  // The capped tier keeps ids within the table even when points run far past the end.
  const int reached = GetProgress().tier;
  for (EPassTrack track : TRACKS)
    for (int id = 0; Owns(track) && id < reached; ++id)
      if (!Claims(track).get(id)) return true;
  return false;
}

PackageList Claim(EPassTrack track, int id) {
  Trade trade(PlacementLog::BattlePass);
  // A second claim fails this condition, and then nothing is given and the returned list is empty.
  trade.Require(State(track, id) == EClaimState::Avaiable).Give(RewardOf(track, id));
  if (trade.Then([&] { Claims(track).set(id, true); }).Make()) Messages::EVENT_CHECK_NOTI_BATTLEPASS.Send();
  return trade.Given();
}

int UnlockPrice() { return Config().CashBase * MissingPoints(); }

// Returns the trade unmade, so that the caller can add conditions. The points are worked out when
// it is made: 250 becomes 300.
Trade UnlockNext() {
  Trade trade(PlacementLog::BattlePass);
  trade.Require(GetProgressBattlePass() < Config().CountReward()).Take(ECurrency::Cash, UnlockPrice());
  trade.Then([] { SetPointBattlePass(GetPointBattlePass() + MissingPoints()); });
  return trade;
}

void ResetBattlePass() {
  SetBattlePassPackPurchased(false);
  SetBattlePassPackPurchasedVip(false);
  for (EPassTrack track : TRACKS)
    for (int id = 0; id < Config().CountReward(); ++id)
      if (Claims(track).get(id)) Claims(track).set(id, false);
  UserInfo::SetSeasonDataBattlePass(UserInfo::GetSeasonDataBattlePass() == 0 ? 1 : 0);
  SetPointBattlePass(0);
}

}  // namespace ZD::BattlePass
