#include "game/online/friends/friend_element.h"

#include <algorithm>

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/scroll.h"
#include "game/core/clock/timer_system.h"
#include "game/garage/others/other_user_info_context.h"
#include "game/online/friends/friend_manager.h"
#include "game/online/friends/ui_popup_chat_friend.h"
#include "game/online/friends/ui_popup_friend.h"
#include "game/online/net_work_helper.h"
#include "game/online/player_text.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

using namespace Friends;

static const engine::Registered<FriendElement> registeredRow;
static const engine::Registered<FriendRows> registeredRows;

static std::string OnlineText() { return "<color=#2FE515> " + engine::Translate("lb_friend_online") + " </color>"; }
static std::string OfflineText() { return "<color=#FF8B00> " + engine::Translate("lb_friend_offline") + " </color>"; }

static FriendManager& Manager() { return FriendManager::Instance(); }

void FriendElement::Fields(engine::FieldList& f) {
  f("_avatar", _avatar)("_frame", _frame)("_name", _name)("_iconOnline", _iconOnline)("_sttOnline", _sttOnline);
  f("Online", Online)("Offline", Offline)("TypeOption", TypeOption)("notiMsg", notiMsg);
  f("sttRelationShip", sttRelationShip)("AnchorOptionButton", AnchorOptionButton);
  f("addFriendButton", addFriendButton)("cancelFriendButton", cancelFriendButton);
  f("AddFriend", &FriendElement::AddFriend)("CancelRequestFriend", &FriendElement::CancelRequestFriend);
  f("AcceptRequestFriend", &FriendElement::AcceptRequestFriend);
  f("DeleteRequestFriend", &FriendElement::DeleteRequestFriend)("ShowOptionClick", &FriendElement::ShowOptionClick);
  f("ShowUIInforUser", &FriendElement::ShowUIInforUser)("ShowUIChatFriend", &FriendElement::ShowUIChatFriend);
}

void FriendElement::OnEnabled() { Manager().RequestAddFriend.Add(this, &FriendElement::RequestSucced); }

void FriendElement::OnDisabled() {
  if (!object.world.HasQuit()) Manager().RequestAddFriend.RemoveAll(this);
}

FriendUsers FriendElement::Samples() {
  const int64_t now = TimerSystem::Instance->UTCNowServer().UnixSeconds() * 1000, day = 86'400'000;
  return {{"SAMPLE222222", "Postmaster Ada", "ae1|fe1", "UN", true},
          {"SAMPLE333333", "ساعي البريد", "ae2|fe2", "UN", false, now - 3 * day},
          {"SAMPLE444444", "ゆうびん屋さん", "ae3|fe3", "UN", true},
          {"SAMPLE555555", "<b>{0}</b> with a very long name", "", "UN", false, now}};
}

std::string FriendElement::LastSeenText(const FriendUser& player) {
  if (player.IsOnline) return OnlineText();
  const int64_t hours = (TimerSystem::Instance->UTCNowServer().UnixSeconds() - player.LastOnline / 1000) / 3600;
  const int64_t days = hours / 24;
  if (days > 365) return OfflineText();
  const std::string span =
      hours < 1 ? engine::Translate("lb_hours_ago", 1) : engine::Translate("lb_days_ago", std::max<int64_t>(days, 1));
  return "<color=#FF8B00>" + engine::Translate("lb_last_online", span) + "</color>";
}

void FriendElement::Fill(const FriendUser& player, const std::string& status) {
  friendCurrent = player;
  checkRelationshipTmp = false;
  _name->SetText(PlayerText::Name(player.DisplayName));
  _avatar->picture = player.Avatar();
  _frame->picture = player.Frame();
  _iconOnline->picture = player.IsOnline ? Online : Offline;
  _sttOnline->SetMarkup(status);
  sttRelationShip->SetActive(false);
  ShowGroup({});
}

void FriendElement::ShowGroup(std::optional<ETypeFriend> type) {
  for (size_t i = 0; i < TypeOption.size(); ++i) TypeOption[i]->SetActive(type == static_cast<ETypeFriend>(i));
}

void FriendElement::Setup(const FriendUser& player, ETypeFriend type, bool checkRelationship) {
  const bool isFriend = type == ETypeFriend::Friend || type == ETypeFriend::FriendToChat;
  Fill(player, isFriend || player.IsOnline ? LastSeenText(player) : OfflineText());
  ShowGroup(type);
  SetNotiMsg(isFriend && Manager().HasNewMessage(player.id));
  addFriendButton->SetActive(!checkRelationship);
  cancelFriendButton->SetActive(false);
  checkRelationshipTmp = checkRelationship;
  CheckRelationship();
}

void FriendElement::SetupShareFriend(const FriendUser& player) { Fill(player, LastSeenText(player)); }

void FriendElement::Setup(const Person& person) {
  Fill({person.id, person.name}, "");
  auto show = [this, id = person.id](const engine::Asset<engine::Picture>& picture) {
    if (friendCurrent.id == id) _avatar->picture = picture;
  };
  if (!person.avatar.empty()) NetWorkHelper::DownloadOrCache(person.avatar, {this, show});
}

void FriendElement::SetNotiMsg(bool isUnread) {
  for (const auto& marker : notiMsg) marker->Set(isUnread);
}

// The row may show another player by the time of the answer.
void FriendElement::CheckRelationship() {
  auto take = [this, id = friendCurrent.id](const TypeRelationGet& relation) {
    if (checkRelationshipTmp && friendCurrent.id == id) SetRelationship(relation);
  };
  if (checkRelationshipTmp) Manager().CheckRelationship(friendCurrent.id, {this, take});
}

void FriendElement::SetRelationship(const TypeRelationGet& relation) {
  using enum ETypeRelationShip;
  const bool isAsked = relation.type == Request;
  addFriendButton->SetActive(!isAsked && relation.type != Friend && relation.type != Block);
  cancelFriendButton->SetActive(isAsked && IsMe(relation.uid1));
  sttRelationShip->SetActive(relation.type == Block);
  if (isAsked && !IsMe(relation.uid1)) ShowGroup(ETypeFriend::FriendRequest);
  if (relation.type == Friend) ShowGroup(ETypeFriend::FriendToChat);
}

void FriendElement::RequestSucced(const RequestFriend& request) {
  StopWaiting();
  const bool isAnswer = request.Name == RejectFriendRequest::NAME || request.Name == AcceptFriendRequest::NAME;
  if (isAnswer && request.uid1 == friendCurrent.id) return CheckRelationship();
  const bool isSent = request.Name == SendFriendRequest::NAME;
  if (!isSent && request.Name != CancelFriendRequest::NAME) return;
  if (!IsMe(request.uid1) || request.uid2 != friendCurrent.id) return;
  CheckRelationship();
  ToastManager::ShowKey(isSent ? "tit_send_request_successed" : "tit_reject_friend_request");
}

static bool HasRoomOrTell() {
  if (Manager().CheckMaxFriend()) return true;
  ToastManager::ShowKey("tit_max_friend_noti_self");
  return false;
}

void FriendElement::AddFriend() {
  if (HasRoomOrTell()) Manager().AddFriendRequest(friendCurrent.id);
}

void FriendElement::AcceptRequestFriend() {
  if (HasRoomOrTell()) Manager().AcceptRequest(friendCurrent);
}

void FriendElement::DeleteRequestFriend() { Manager().DeleteFriendRequest(friendCurrent.id); }
void FriendElement::CancelRequestFriend() { Manager().CancelRequest(friendCurrent.id); }

void FriendElement::ShowOptionClick() {
  if (auto* popup = object.GetInParents<UIPopupFriend>()) popup->ShowOptionExtend(*this);
}

void FriendElement::ShowUIInforUser() { OtherUserInfoContext::Current().GetOtherUserInfo(friendCurrent.id); }

// Only the list of friends stays below a chat.
void FriendElement::ShowUIChatFriend() {
  Open<UIPopupChatFriend>(friendCurrent);
  if (!object.GetInParents<UIPopupFriend>()) object.GetInParents<UIBase>()->Hide();
}

void FriendRows::Fields(engine::FieldList& f) {
  f("ElementFriend", ElementFriend)("LoadElement", LoadElement)("note", note)("noteText", noteText);
}

void FriendRows::Show(const FriendUsers& players, std::string_view emptyKey, const SetUp& setUp) {
  if (players.empty()) return Say(emptyKey);
  ClearData();
  for (size_t i = 0; i < players.size(); ++i) {
    if (i == lstFriendElement.size()) {
      lstFriendElement.emplace_back(object.world.Copy(ElementFriend->object, LoadElement.Get()).Need<FriendElement>());
      lstFriendElement[i]->object.SetName("Player" + std::to_string(i));
    }
    lstFriendElement[i]->object.SetActive(true);
    setUp(*lstFriendElement[i], players[i]);
  }
  object.Need<engine::Scroll>().SetPart({});
}

void FriendRows::Say(std::string_view key) {
  ClearData();
  note->SetActive(true);
  noteText->SetKey(key);
}

void FriendRows::ClearData() {
  note->SetActive(false);
  for (const auto& row : lstFriendElement) row->object.SetActive(false);
}

void FriendRows::SetNotiMsg(const std::string& uid, bool isUnread) {
  for (const auto& row : lstFriendElement)
    if (row->friendCurrent.id == uid) row->SetNotiMsg(isUnread);
}

}  // namespace ZD
