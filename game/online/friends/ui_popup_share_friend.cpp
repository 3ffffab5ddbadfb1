/*
 * Runs two popups: one offers the referral link with its rewards, the other lists the friends who
 * joined through it. The first fills its labels from the friend table and adapts them to whether
 * referrals are paid; its list button fetches the joined friends and opens the second with the
 * answer.
 */
#include "game/online/friends/ui_popup_share_friend.h"

#include "engine/ui/label.h"
#include "game/data/rewards/reward_type.h"
#include "game/online/friends/friend_element.h"
#include "game/online/friends/friend_manager.h"
#include "game/online/friends/referral.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UIPopupShareFriend> registeredShare{"UI/Friend Feature/UI Popup Share Friend"};
static const RegisteredWindow<UIPopupFriendFromShare> registeredList{
    "UI/Friend Feature/UI Popup Friend Share Successed",
    {.sample = [] { Open<UIPopupFriendFromShare>(FriendElement::Samples()); }}};

void UIPopupShareFriend::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("txtDescFriendTrade", txtDescFriendTrade)("txtDescShareSuccess", txtDescShareSuccess);
  f("rewardFake1", rewardFake1)("rewardFake2", rewardFake2)("gRewards", gRewards);
  f("ShareFriend", &UIPopupShareFriend::ShareFriend)("ShowListFriendShared", &UIPopupShareFriend::ShowListFriendShared);
}

void UIPopupShareFriend::Show() {
  const DataFriendConfig& data = *Tables::dataFriendShare;
  rewardFake1->Init(ERewardType::Cash, data.ShareCash);
  rewardFake2->Init(ERewardType::Coin, data.ShareCoin);
  txtDescFriendTrade->SetKey("lb_desc_share_friend_trade", data.PercentTrade);
  txtDescShareSuccess->SetKey("lb_desc_share_friend_successed", data.ShareCash, data.ShareCoin);
  const bool isPaid = AreReferralsPaid();
  // Replaces the text set just above, which names amounts that aren't paid out in this case.
  if (!isPaid) txtDescShareSuccess->SetKey("lb_desc_share_friend_unpaid");
  gRewards->SetActive(isPaid);
  // With paid referrals and a PercentTrade of 0 the rewards show but this line doesn't.
  txtDescFriendTrade->object.SetActive(isPaid && data.PercentTrade > 0);
  FriendManager::Instance().MarkShareLinkSeen();
  UIBase::Show();
}

void UIPopupShareFriend::ShareFriend() { ShareReferralLink(); }

void UIPopupShareFriend::ShowListFriendShared() {
  // The list popup needs its friends when it opens, so it waits for the answer.
  FriendManager::Instance().GetListFriendShare(
      {this, [](const FriendUsers& joined) { Open<UIPopupFriendFromShare>(joined); }});
}

void UIPopupFriendFromShare::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("rows", rows);
}

void UIPopupFriendFromShare::Show(const FriendUsers& joined) {
  // The key is for an empty list; SetupShareFriend fills the rows here, not the Setup that
  // UIPopupFriend uses.
  rows->Show(joined, "lb_friend_no_referral", &FriendElement::SetupShareFriend);
  UIBase::Show();
}

}  // namespace ZD
