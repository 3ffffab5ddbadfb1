/*
 * Shows the player's friends as filtered rows and updates them on events while the popup is open.
 * GetDataFriendToShowPopup fetches the friends and hands them to ShowPopup, which subscribes to
 * the FriendManager events; Hide takes those subscriptions back. A changed filter, a new friend or
 * an unfriending goes through ShowFilterOnline, which fetches again and redraws by ShowDataInfor,
 * while message events only switch the dots of rows. The menu of one friend works on
 * friendCurrentChoice, so ShowOptionExtend has to run before its buttons do.
 */
#include "game/online/friends/ui_popup_friend.h"

#include "engine/ui/drop_down.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/online/friends/friend_element.h"
#include "game/online/friends/friend_manager.h"
#include "game/online/friends/ui_popup_add_friend.h"
#include "game/online/friends/ui_popup_chat_friend.h"
#include "game/online/friends/ui_popup_share_friend.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/openers.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

using namespace Friends;

static void Sample() { GetUI<UIPopupFriend>()->ShowPopup(FriendElement::Samples()); }
static const RegisteredWindow<UIPopupFriend> registered{"UI/Friend Feature/UI Popup Friend",
                                                        {.opener = GetDataFriendToShowPopup, .sample = Sample}};

static FriendManager& Manager() { return FriendManager::Instance(); }

void GetDataFriendToShowPopup() {
  // Both conditions are checked when the answer comes, not when it is asked for: by then the
  // player may have left home, or the popup may be open already.
  Manager().GetFriend([](const FriendUsers& friends) {
    if (UIManager::IsAtHome() && !FindOpen<UIPopupFriend>()) GetUI<UIPopupFriend>()->ShowPopup(friends);
  });
}

void UIPopupFriend::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("rows", rows)("CounterFriend", CounterFriend)("filterOnline", filterOnline);
  f("NotiAddfriend", NotiAddfriend)("NotiShareLink", NotiShareLink);
  f("OptionExtendBG", OptionExtendBG)("OptionExtend", OptionExtend);
  f("followButtonBG", followButtonBG)("BGFollow", BGFollow)("BGUnFollow", BGUnFollow);
  f("ShowAddFriend", &UIPopupFriend::ShowAddFriend)("ShowShareLink", &UIPopupFriend::ShowShareLink);
  f("ShowInforFriendFeature", &UIPopupFriend::ShowInforFriendFeature)("ShowUIChat", &UIPopupFriend::ShowUIChat);
  f("UnfriendCurrent", &UIPopupFriend::UnfriendCurrent)("FollowFriendCurrent", &UIPopupFriend::FollowFriendCurrent);
  f("InviteGuild", &UIPopupFriend::InviteGuild);
}

void UIPopupFriend::ShowPopup(const FriendUsers& friends) {
  Show();
  FriendManager& manager = Manager();
  manager.RequestAddFriend.Add(this, &UIPopupFriend::RequestEmitEvent);
  manager.NewMessageReceiver.Add(this, &UIPopupFriend::SendMessageEmit);
  manager.ReadMsg.Add(this, &UIPopupFriend::SetNotiId);
  manager.ReadRequestFriend.Add(this, &UIPopupFriend::SetNotiNewRequest);
  manager.AddFriendSucces.Add(this, &UIPopupFriend::ShowFilterOnline);
  // The order has to match the Filter enum, since Chosen() is compared with it: 0 is ALL, 1
  // ONLINE, 2 OFFLINE. ShowDataInfor reads the choice, so the options come first.
  filterOnline->SetOptions({engine::Translate("lb_friends_all"), engine::Translate("lb_friends_online"),
                            engine::Translate("lb_friends_offline")});
  filterOnline->OnChange.Add(this, &UIPopupFriend::ShowFilterOnline);
  ShowDataInfor(friends);
  CounterFriend->SetText(manager.Counter());
  // The label shows the count already held until this answer replaces it.
  manager.GetCounter({this, [this](const std::string& counter) { CounterFriend->SetText(counter); }});
  SetNotiNewRequest(manager.checkNewRequest);
  NotiShareLink->Set(FriendManager::checkFirstShareLink());
}

void UIPopupFriend::Hide() {
  FriendManager& manager = Manager();
  manager.RequestAddFriend.RemoveAll(this);
  manager.NewMessageReceiver.RemoveAll(this);
  manager.ReadMsg.RemoveAll(this);
  manager.ReadRequestFriend.RemoveAll(this);
  manager.AddFriendSucces.RemoveAll(this);
  UIBase::Hide();
}

// Takes the list by value, because the filter erases from it.
void UIPopupFriend::ShowDataInfor(FriendUsers friends) {
  // Chosen before filtering, so the text tells a player without friends from one whose filter
  // leaves nobody.
  const char* none = friends.empty() ? "lb_friends_none" : "lb_friends_none_so";
  // With OFFLINE the right side is false, so friends who are online are erased; with ONLINE it is
  // true and the others go.
  if (const int filter = filterOnline->Chosen(); filter != ALL)
    std::erase_if(friends, [filter](const FriendUser& user) { return user.IsOnline != (filter == ONLINE); });
  rows->Show(OnlineFirst(friends), none,
             [](FriendElement& row, const FriendUser& user) { row.Setup(user, ETypeFriend::Friend); });
  // Asked after the rows are filled, because SetNoti puts its dots on them.
  Manager().GetChatList({this, [this](const ChatList& chats) { SetNoti(chats); }});
}

void UIPopupFriend::ShowFilterOnline() {
  // The old rows go at once; with ALL chosen and no internet the list then stays empty.
  rows->ClearData();
  if (filterOnline->Chosen() == ALL && !HasInternetOrTell()) return;
  auto show = [this](const FriendUsers& friends) {
    CounterFriend->SetText(Manager().Counter());
    ShowDataInfor(friends);
  };
  Manager().GetFriend({this, show});
}

void UIPopupFriend::SetNoti(const ChatList& chats) {
  for (const chatDataGet& chat : chats.chatList) rows->SetNotiMsg(chat.other, chat.newMsg);
}

void UIPopupFriend::SetNotiId(const std::string& uid) { rows->SetNotiMsg(uid, false); }
void UIPopupFriend::SetNotiNewRequest(bool isWaiting) { NotiAddfriend->Set(isWaiting); }
void UIPopupFriend::SendMessageEmit(const MsgData& msg) { rows->SetNotiMsg(msg.uid1, true); }

void UIPopupFriend::RequestEmitEvent(const RequestFriend& request) {
  // Waiting ends for each request that is reported, but only an unfriending reloads the list, and
  // only the player whose id is uid1 sees the toast.
  StopWaiting();
  if (request.Name != Unfriend::NAME) return;
  ShowFilterOnline();
  if (IsMe(request.uid1)) ToastManager::ShowKey("tit_unfriend_request");
}

void UIPopupFriend::ShowAddFriend() { Open<UIPopupAddFriend>(); }
void UIPopupFriend::ShowInforFriendFeature() { ShowInfoContentMini(" " + engine::Translate("txt_context_friend")); }

void UIPopupFriend::ShowShareLink() {
  if (Openers::IsGuideCovering()) return;
  Open<UIPopupShareFriend>();
  NotiShareLink->Set(false);
}

// --- The menu of one friend

void UIPopupFriend::ShowOptionExtend(FriendElement& row) {
  // Copied before the picture is chosen below, which depends on its followTemp.
  friendCurrentChoice = row.friendCurrent;
  OptionExtendBG->SetActive(true);
  OptionExtend->transform.SetPosition(row.AnchorOptionButton->transform.Position());
  followButtonBG->picture = friendCurrentChoice.followTemp ? BGFollow : BGUnFollow;
}

void UIPopupFriend::ShowUIChat() { Open<UIPopupChatFriend>(friendCurrentChoice); }
// Removes no row itself: the list is fetched again when RequestEmitEvent hears of the unfriending.
void UIPopupFriend::UnfriendCurrent() { Manager().Unfriend(friendCurrentChoice.id); }

void UIPopupFriend::FollowFriendCurrent() {
  if (!Openers::IsGuideCovering()) OpenUIComingSoonName("tit_follow");
}

void UIPopupFriend::InviteGuild() {
  if (!Openers::IsGuideCovering()) OpenUIComingSoonName("tit_invite_guild");
}

}  // namespace ZD
