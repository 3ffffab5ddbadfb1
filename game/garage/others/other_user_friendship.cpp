/*
 * Shows the button that fits how the player stands to the one whose profile is open, and follows
 * changes while it is. Show asks for the relationship and listens to the friend manager; the
 * buttons only send requests. They change when the manager tells of a request, not at the tap.
 */
#include "game/garage/others/other_user_friendship.h"

#include "engine/core/object.h"
#include "game/online/friends/friend_manager.h"
#include "game/ui/toast/toast_manager.h"

namespace ZD {

using enum ETypeRelationShip;
using Friends::IsMe;

static const engine::Registered<OtherUserFriendship> registered;

void OtherUserFriendship::Fields(engine::FieldList& f) {
  f("btnAddFriend", btnAddFriend)("btnRejectFriend", btnRejectFriend)("AddFriend", &OtherUserFriendship::AddFriend);
  f("DeleteRequestFriend", &OtherUserFriendship::DeleteRequestFriend);
}

void OtherUserFriendship::Show(const std::string& userId) {
  shownId = userId;
  // Listening ends before it may begin again, so showing a second profile doesn't make one request
  // count twice. On the player's own profile it stays off.
  StopListening();
  btnAddFriend->SetActive(false);
  btnRejectFriend->SetActive(false);
  if (IsMe(userId)) return;
  FriendManager& friends = FriendManager::Instance();
  if (!friends.checkOnlineFriendLoad) friends.Awake();
  friends.CheckRelationship(userId, {this, [this](const TypeRelationGet& relation) { SetRelationship(relation); }});
  friends.RequestAddFriend.Add(this, &OtherUserFriendship::RequestSucced);
}

void OtherUserFriendship::StopListening() {
  FriendManager::Instance().RequestAddFriend.Remove(this, &OtherUserFriendship::RequestSucced);
}

void OtherUserFriendship::SetRelationship(const TypeRelationGet& relation) {
  // Both buttons stay hidden, as Show left them before asking.
  if (relation.type == Block) return;
  btnAddFriend->SetActive(relation.type == None);
  // Only the one who asked, uid1, can take the request back. Someone asked by the shown player
  // sees neither button.
  btnRejectFriend->SetActive(relation.type == Request && IsMe(relation.uid1));
}

void OtherUserFriendship::RequestSucced(const RequestFriend& request) {
  Friends::StopWaiting();
  const auto& [name, uid1, uid2] = request;
  if (name == RejectFriendRequest::NAME) {
    // The shown player may be on either side here, as the one who asked or the one who answered.
    if (uid1 == shownId || uid2 == shownId) SetRelationship({uid1, uid2, None});
    ToastManager::ShowKey("tit_reject_friend_request");
  } else if (name == AcceptFriendRequest::NAME) {
    if (uid1 == shownId || uid2 == shownId) SetRelationship({uid1, uid2, Friend});
    if (IsMe(uid1)) ToastManager::ShowKey("tit_accept_request");
  } else if (const bool isSent = name == SendFriendRequest::NAME; isSent || name == CancelFriendRequest::NAME) {
    // Sending and cancelling matter only when this player did it towards the shown one.
    if (!IsMe(uid1) || uid2 != shownId) return;
    SetRelationship({uid1, uid2, isSent ? Request : None});
    ToastManager::ShowKey(isSent ? "tit_send_request_successed" : "tit_reject_friend_request");
  }
}

void OtherUserFriendship::AddFriend() { FriendManager::Instance().AddFriendRequest(shownId); }
void OtherUserFriendship::DeleteRequestFriend() { FriendManager::Instance().CancelRequest(shownId); }

}  // namespace ZD
