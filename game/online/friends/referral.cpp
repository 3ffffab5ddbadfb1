#include "game/online/friends/referral.h"

#include "engine/device/device.h"
#include "engine/device/service.h"
#include "game/data/config/remote_config.h"
#include "game/data/rewards/load_package.h"
#include "game/online/friends/friend_manager.h"
#include "game/profile/user_info.h"
#include "game/ui/toast/toast_manager.h"

namespace ZD {

Table<DataFriendConfig> Tables::dataFriendShare("Data Friend Share");

void DataFriendConfig::Fields(engine::FieldList& f) {
  f("PercentTrade", PercentTrade)("ShareCoin", ShareCoin)("ShareCash", ShareCash);
}

PackageList DataFriendConfig::RewardClaim() const {
  return {LoadPackage::LoadBasePackage("Gold", std::to_string(ShareCoin))};
}

bool AreReferralsPaid() { return PembrinRemoteConfig::PlayfabBoolConfig("active_referral", false); }

// The other applications may cover the game, so the toast is drawn first.
static engine::Routine OfferToOthers(std::string text) {
  co_await engine::EndOfFrame();
  engine::Service<engine::Device>().Share("THE BEST GAME", text);
}

// Without the service that tells who came by it the link leads nowhere. Friends find each other by their IDs then.
void ShareReferralLink() {
  const std::string way = AreReferralsPaid() ? FriendManager::LinkShareInviteFriend() : "ID: ";
  const std::string text = engine::Translate("lb_link_share_friend") + " " + way + UserInfo::GetUserId();
  engine::Service<engine::Device>().CopyText(text);
  ToastManager::ShowKey("lb_copy_success");
  engine::RunApart(OfferToOthers(text));
}

}  // namespace ZD
