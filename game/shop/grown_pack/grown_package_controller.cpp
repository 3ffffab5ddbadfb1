/*
 * Works out what the growth pack offers from the player's level, a saved purchase flag for a track
 * and a saved claim flag for a row in a track. States are derived anew on every call, so nothing
 * needs refreshing when the level rises. A purchase comes in through the registered grant, which
 * sets the track's flag and sends the message on which an open window redraws. Rewards leave
 * later, a row and track at a time, through Claim.
 */
#include "game/shop/grown_pack/grown_package_controller.h"

#include <ranges>

#include "game/core/saved.h"
#include "game/data/config/lever.h"
#include "game/data/offer_states.h"
#include "game/garage/profile/frame_info.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/shop/store/product_grant.h"

namespace ZD {

using enum EGrownTrack;

Table<DataRewardGrownPackage> Tables::dataRewardGrownPackage("packs/grown");

void DataElementRewardGrownPackage::Fields(engine::FieldList& f) {
  f("Level", Level)("reward", reward)("rewardVip", rewardVip);
}

void DataRewardGrownPackage::Fields(engine::FieldList& f) {
  f("totalCash", totalCash)("IdPack", IdPack)("IdPackVip", IdPackVip)("rewards", rewards);
}

namespace {

constexpr Lever<int> FROM_LEVEL{ESource::Service, "level_show_grownpack", 5};

Saved<bool> Purchased(EGrownTrack track) {
  return Saved<bool>(track == Vip ? "purchased_grownpackage_vip" : "purchased_grownpackage");
}

Saved<bool> Claimed(EGrownTrack track, int id) {
  // The key holds the row's place, so a row inserted into the table ahead of others would shift
  // their saved claims onto different rewards.
  return Saved<bool>(track == Vip ? "isClaimed_grownpackage_vip" : "isClaimed_grownpackage").Of(id);
}

const DataElementRewardGrownPackage& RowOf(int id) { return Tables::dataRewardGrownPackage->rewards.at(id); }
auto Ids() { return std::views::iota(0, static_cast<int>(Tables::dataRewardGrownPackage->rewards.size())); }
bool IsReached(int id) { return Player::Instance->Level() >= RowOf(id).Level; }

// A product other than IdPackVip counts as the normal track.
EGrownTrack TrackOf(const BoughtProduct& product) {
  return product.productId == Tables::dataRewardGrownPackage->IdPackVip ? Vip : Normal;
}

void Grant(const BoughtProduct& bought) {
  GrownPackageController::SetPurchased(TrackOf(bought));
  bought.Show({});
}

const ProductGrant grant("grown_pack", Grant, nullptr,
                         [](const BoughtProduct& product) { return Purchased(TrackOf(product)).Get(); });

}  // namespace

namespace GrownPackageController {

bool CanShow() { return Player::Instance->Level() >= FROM_LEVEL(); }

bool IsClaimedAll() {
  // An empty table counts as claimed, which also hides the button.
  for (int id : Ids())
    if (StateAll(id) != EClaimState::Claimed) return false;
  return true;
}

bool ActiveNoti() {
  for (int id : Ids())
    if (IsReached(id) && StateAll(id) == EClaimState::Avaiable) return true;
  return false;
}

bool IsPurchased(EGrownTrack track) { return Purchased(track).Get(); }

void SetPurchased(EGrownTrack track) {
  // The flag goes first, because both the quest report and the listeners of the message read it
  // back through IsPurchased.
  Purchased(track).Set(true);
  ReportFrameQuest();
  Messages::EVENT_PURCHASE_SUCCESS_GROWNPACK.Send();
}

void ReportFrameQuest() {
  if (IsPurchased(Normal) || IsPurchased(Vip))
    FrameInfo::Current().UpdateQuest(EConditionalQuestFrame::Purchase_GrownPack, 1, TypeUpdateQuest::ALL);
}

EClaimState State(EGrownTrack track, int id) { return ClaimState(IsReached(id), Claimed(track, id).Get()); }
EClaimState StateAll(int id) { return ClaimState(IsReached(id), Claimed(Normal, id).Get() && Claimed(Vip, id).Get()); }

PackageList Claim(EGrownTrack track, int id) {
  Trade trade(PlacementLog::IAP);
  // Purchase and state are required here as well as in the window, so other callers meet the same
  // rule. The claim flag is left to the trade's follow-up step and is not set ahead of it.
  trade.Require(IsPurchased(track) && State(track, id) == EClaimState::Avaiable).Give(RowOf(id).Of(track));
  trade.Then([&] { Claimed(track, id).Set(true); }).Make();
  return trade.Given();
}

}  // namespace GrownPackageController

}  // namespace ZD
