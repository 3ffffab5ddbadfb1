/*
 * Gives the structs of the friends feature their keys, for the requests that go out and the
 * answers that come in. A struct with a list names only the list, and the entries bring their own
 * Fields. Requests built on AboutPlayer or on a page inherit its keys, and add their own where
 * they have more to say. The keys are literals, so renaming a member leaves the message as it is,
 * while changing a key alters it.
 */
#include "game/online/friends/friend_protocol.h"

#include "engine/render/picture.h"
#include "game/data/items/avatars.h"

namespace ZD {

using engine::FieldList;

// Avatar and Frame pass the same string, which holds both parts.
engine::Asset<engine::Picture> FriendUser::Avatar() const { return Helper::GetAvatarLocal(AvatarUrl); }
engine::Asset<engine::Picture> FriendUser::Frame() const { return Helper::GetFrameLocal(AvatarUrl); }

// followTemp is left out because it does not come with the player; FriendManager fills it from the
// friendships.
void FriendUser::Fields(FieldList& f) {
  f("id", id)("DisplayName", DisplayName)("AvatarUrl", AvatarUrl)("CountryCode", CountryCode);
  f("IsOnline", IsOnline)("LastOnline", LastOnline);
}

// One id per chat, in the order of the chats, ready for GetUserBaseInfor.
std::vector<std::string> ChatList::GetID() const {
  std::vector<std::string> ids;
  for (const chatDataGet& chat : chatList) ids.push_back(chat.other);
  return ids;
}

void ObjectId::Fields(FieldList& f) { f("uid1", uid1); }
void ListFriendRecommendID::Fields(FieldList& f) { f("list", list); }
void RequestListID::Fields(FieldList& f) { f("list", list); }
void FriendRealationShip::Fields(FieldList& f) {
  f("uid1", uid1)("uid2", uid2)("User1FollowUser2", User1FollowUser2)("User2FollowUser1", User2FollowUser1);
}
void ListFriendRelationship::Fields(FieldList& f) { f("list", list); }
void chatDataGet::Fields(FieldList& f) { f("newMsg", newMsg)("other", other); }
void ChatList::Fields(FieldList& f) { f("chatList", chatList); }
void DataChatFriend::Fields(FieldList& f) { f("chatHistory", chatHistory); }
void MessageDataFriend::Fields(FieldList& f) { f("typeMessage", typeMessage)("msg", msg); }
void TypeRelationGet::Fields(FieldList& f) { f("uid1", uid1)("uid2", uid2)("type", type); }
void ListFriendSearch::Fields(FieldList& f) { f("users", users); }
void CountFriend::Fields(FieldList& f) {
  f("currentFriend", currentFriend)("maxFriend", maxFriend)("friendStep", friendStep);
}
void ChangeStageFollow::Fields(FieldList& f) { f("Status", Status); }
void NumberMess::Fields(FieldList& f) { f("newMessage", newMessage); }
void UserShareFriend::Fields(FieldList& f) { f("_id", _id)("DisplayName", DisplayName)("AvatarUrl", AvatarUrl); }
void ListShareFriendSuccessed::Fields(FieldList& f) { f("listReferrer", listReferrer); }

void AboutPlayer::Fields(FieldList& f) { f("uid", uid); }
void FriendPage::Fields(FieldList& f) { f("skip", skip)("limit", limit); }
void RejectFriendRequest::Fields(FieldList& f) { f("uid", uid)("isMulti", isMulti); }
void SendChat::Fields(FieldList& f) { f("uid", uid)("message", message); }
// The call on `f` yields the list again, so the page's skip and limit land beside uid in the same
// object, not in a nested one.
void GetChatHistory::Fields(FieldList& f) { FriendPage::Fields(f("uid", uid)); }
void SearchFriend::Fields(FieldList& f) { FriendPage::Fields(f("text", text)); }
void ChangeFollowState::Fields(FieldList& f) { f("uid", uid)("isFollow", isFollow); }
void GetUserBaseInfor::Fields(FieldList& f) { f("lsUserID", lsUserID); }

}  // namespace ZD
