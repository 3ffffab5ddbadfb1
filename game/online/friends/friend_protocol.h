// The requests of the friends feature, with their answers. Those without one come back as pushes (friend_pushes.h).
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "game/online/friends/friend_pushes.h"
#include "game/online/messages.h"

namespace engine {
class Picture;
}

namespace ZD {

// Request alone does not say who asked whom; that is read from the order of the ids in
// TypeRelationGet.
enum class ETypeRelationShip { None, Request, Friend, Block };

// What anybody may know of a player.
struct FriendUser {
  // `id` has to stay the first member: FriendUser{uid} in FriendManager fills it by position.
  std::string id, DisplayName;
  std::string AvatarUrl;  // "avatar|frame"
  std::string CountryCode;
  bool IsOnline = false;
  int64_t LastOnline = 0;   // milliseconds since 1970
  // Not part of Fields, so it is false in each fresh answer until TakeFriendships sets it.
  bool followTemp = false;  // the player here follows them

  engine::Asset<engine::Picture> Avatar() const;
  engine::Asset<engine::Picture> Frame() const;
  void Fields(engine::FieldList& f);
};
using FriendUsers = std::vector<FriendUser>;

// A player of a social network, whose avatar is the address of a picture.
struct Person {
  std::string id, name, avatar;
};

// --- Answers

struct ObjectId {
  std::string uid1;
  void Fields(engine::FieldList& f);
};
// Bare ids, which FriendManager exchanges for players with a second request.
struct ListFriendRecommendID {
  std::vector<std::string> list;
  void Fields(engine::FieldList& f);
};
// Here each id is wrapped in an object; uid1 is the player who sent the request.
struct RequestListID {
  std::vector<ObjectId> list;
  void Fields(engine::FieldList& f);
};
// The player here may be either of the two, so both the friend and the follow mark must be picked
// by comparing ids.
struct FriendRealationShip {
  std::string uid1, uid2;
  bool User1FollowUser2 = false, User2FollowUser1 = false;
  void Fields(engine::FieldList& f);
};
struct ListFriendRelationship {
  std::vector<FriendRealationShip> list;
  void Fields(engine::FieldList& f);
};
// `other` is the partner's id, and newMsg puts it among the unread ones.
struct chatDataGet {
  bool newMsg = false;
  std::string other;
  void Fields(engine::FieldList& f);
};
struct ChatList {
  std::vector<chatDataGet> chatList;
  std::vector<std::string> GetID() const;
  void Fields(engine::FieldList& f);
};
struct DataChatFriend {
  std::vector<MsgData> chatHistory;  // the newest first
  void Fields(engine::FieldList& f);
};
// As JSON, the `msg` of a MsgData.
struct MessageDataFriend {
  int typeMessage = 0;  // a ChatType
  std::string msg;
  void Fields(engine::FieldList& f);
};
struct TypeRelationGet {
  std::string uid1, uid2;  // of a request, the first has sent it
  ETypeRelationShip type = ETypeRelationShip::None;
  void Fields(engine::FieldList& f);
};
// Unlike the lists of ids, this brings whole players.
struct ListFriendSearch {
  FriendUsers users;
  void Fields(engine::FieldList& f);
};
// friendStep is how many more friends each unlocked zone after the first allows.
struct CountFriend {
  int currentFriend = 0, maxFriend = 0, friendStep = 0;
  void Fields(engine::FieldList& f);
};
struct ChangeStageFollow {
  int Status = 0;  // 1: it has changed
  void Fields(engine::FieldList& f);
};
struct NumberMess {
  int newMessage = 0;
  void Fields(engine::FieldList& f);
};
// FriendManager uses only _id and fetches the name and avatar anew with the player.
struct UserShareFriend {
  std::string _id, DisplayName, AvatarUrl;
  void Fields(engine::FieldList& f);
};
struct ListShareFriendSuccessed {
  std::vector<UserShareFriend> listReferrer;
  void Fields(engine::FieldList& f);
};

// --- Requests

struct AboutPlayer {
  std::string uid;
  void Fields(engine::FieldList& f);
};
// The game asks only for first pages.
struct FriendPage {
  // The limit holds unless the sender sets another, as FriendManager does for the chat history
  // with 100.
  int skip = 0, limit = 50;
  void Fields(engine::FieldList& f);
};

// `Answer` is the type that Ask hands to its callback, so a request without one cannot be sent
// through Ask.
struct GetRecommendationList {
  static constexpr const char* NAME = "6001";
  using Answer = ListFriendRecommendID;
};
// NAME serves twice: it names the request, and FriendManager compares it with the Name of a push
// to learn what has changed. The same holds for accepting, rejecting and unfriending.
struct SendFriendRequest : AboutPlayer {
  static constexpr const char* NAME = "6002";
};
struct CancelFriendRequest : AboutPlayer {
  static constexpr const char* NAME = "6003";
};
struct AcceptFriendRequest : AboutPlayer {
  static constexpr const char* NAME = "6004";
};
struct RejectFriendRequest {
  static constexpr const char* NAME = "6005";
  // Filled by position together with isMulti, so the order of the two members matters.
  std::optional<std::string> uid;  // none with isMulti, which rejects all
  bool isMulti = false;
  void Fields(engine::FieldList& f);
};
struct GetRequestList : FriendPage {
  static constexpr const char* NAME = "6006";
  using Answer = RequestListID;
};
struct GetFriendList : FriendPage {
  static constexpr const char* NAME = "6007";
  using Answer = ListFriendRelationship;
};
struct SendChat {
  static constexpr const char* NAME = "6008";
  // `message` is a MessageDataFriend written as JSON.
  std::string uid, message;
  void Fields(engine::FieldList& f);
};
struct GetChatList : FriendPage {
  static constexpr const char* NAME = "6009";
  using Answer = ChatList;
};
struct GetChatHistory : FriendPage {
  static constexpr const char* NAME = "6010";
  using Answer = DataChatFriend;
  // The partner's id. The page is the base and comes first when the request is built: {{.limit =
  // 100}, uid}.
  std::string uid;
  void Fields(engine::FieldList& f);
};
struct Unfriend : AboutPlayer {
  static constexpr const char* NAME = "6011";
};
struct GetRelationship : AboutPlayer {
  static constexpr const char* NAME = "6013";
  using Answer = TypeRelationGet;
};
struct SearchFriend : FriendPage {
  static constexpr const char* NAME = "6014";
  using Answer = ListFriendSearch;
  std::string text;
  void Fields(engine::FieldList& f);
};
struct GetNumberFriend {
  static constexpr const char* NAME = "6015";
  using Answer = CountFriend;
};
// isFollow is the state wanted, not a command to switch: a player not yet followed is sent with
// true.
struct ChangeFollowState {
  static constexpr const char* NAME = "6017";
  using Answer = ChangeStageFollow;
  std::string uid;
  bool isFollow = false;
  void Fields(engine::FieldList& f);
};
// Has no Answer; the unread mark is cleared locally without waiting.
struct ReadMessageRequest : AboutPlayer {
  static constexpr const char* NAME = "6018";
};
struct GetNumberNewMessage {
  static constexpr const char* NAME = "6019";
  using Answer = NumberMess;
};
struct GetListReferrer : FriendPage {
  static constexpr const char* NAME = "6021";
  using Answer = ListShareFriendSuccessed;
};

// This one travels on "msg".
struct GetUserBaseInfor {
  static constexpr const char* NAME = "GET_BASE_INFO";
  using Answer = FriendUsers;
  // All ids go in one request, so a list of 20 players costs one trip and not 20.
  std::vector<std::string> lsUserID;
  void Fields(engine::FieldList& f);
};

}  // namespace ZD
