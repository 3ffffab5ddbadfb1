// All that the game knows of the player's friends, and the only sender of their requests. It covers the screen while
// one is under way and tells of a failure itself, so an action runs only with an answer. A cloud save makes it anew.
#pragma once

#include <set>
#include <string>

#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"
#include "game/online/friends/friend_protocol.h"

namespace ZD {

struct DataFriendUser {
  FriendUsers ListFriendUser;   // those with whom the player has written
  FriendUsers ListFriendUser2;  // the friends
  FriendUsers ListRequestAddfriend, ListRecommend;
};

class FriendManager : public TimedController {
 public:
  using OnUsers = engine::Reply<const FriendUsers&>;
  static constexpr int LimitChatMsg = 100;

  FriendManager();
  static FriendManager& Instance();
  void Awake();  // loads what the badge needs, once and unnoticed

  DataFriendUser dataFriend;
  int CouterFriend = 0, MaxFriendOfUser = 0, StepFriend = 2;
  bool checkOnlineFriendLoad = false;  // the list of friends has come

  // What the server pushes.
  engine::Event<const RequestFriend&> RequestAddFriend;
  engine::Event<const ErrorFriendAccept&> AcceptError;
  engine::Event<const MsgData&> NewMessageReceiver;
  engine::Event<> AddFriendSucces;

  // --- What waits for the player
  engine::Event<const std::string&> ReadMsg;  // the partner whose messages were read
  engine::Event<bool> ReadRequestFriend, CheckAllMessage, ShowIconNoti;
  bool checkNewRequest = false;
  bool HasNewMessage(const std::string& uid) const { return checkNotiMsgNew.contains(uid); }
  bool CheckNewMessage() const { return !checkNotiMsgNew.empty(); }
  bool CheckNotiButtonFriend() const { return checkNewRequest || CheckNewMessage(); }
  void SetNotiButtonFriend() { ShowIconNoti.Raise(CheckNotiButtonFriend()); }
  void ReadOrReceiverMsg() { CheckAllMessage.Raise(CheckNewMessage()); }
  void ReadNewRequestFriend(bool isWaiting);

  // --- Lists
  void GetFriend(OnUsers loaded, bool showsWaiting = true);  // without a network, nothing
  void GetListRequestAddFriend(OnUsers loaded, int limit = 0);
  void RecommendData(OnUsers loaded);
  void ShowDataSearch(OnUsers found, const std::string& text);
  void GetListFriendShare(OnUsers loaded);
  bool CheckMaxFriend();        // there is room for one more
  std::string Counter() const;  // "12/24"
  void GetCounter(engine::Reply<const std::string&> counted);

  // --- Relationships. Changes come back by RequestAddFriend, whose listener takes the cover away.
  void CheckRelationship(const std::string& uid, engine::Reply<const TypeRelationGet&> known);
  void AddFriendRequest(const std::string& uid);
  void CancelRequest(const std::string& uid);
  void AcceptRequest(const FriendUser& player);
  void DeleteFriendRequest(std::optional<std::string> uid);  // none: all
  void Unfriend(const std::string& uid);
  void FollowFriend(const FriendUser& player, engine::Reply<const ChangeStageFollow&> changed);

  // --- Private chat
  void GetChatList(engine::Reply<const ChatList&> loaded);  // and with it, who has unread messages
  void GetChatPartners(OnUsers loaded);
  void GetChatHistory(engine::Reply<const DataChatFriend&> loaded, const std::string& uid);
  // It comes back by NewMessageReceiver. False without a network.
  bool SendMessage(const std::string& uid, MessageDataFriend message);
  void ReadMessageFriendId(const std::string& uid);

  // --- Referrals
  static std::string LinkShareInviteFriend();  // the player's id belongs behind it
  static bool checkFirstShareLink();           // the window for sharing has never been opened
  void MarkShareLinkSeen();

 private:
  void EventEmitFromRequestAddFriend(const RequestFriend& request);
  void OnListFull(const ErrorFriendAccept& error);
  void CancelRequestNotiSet(const RequestFriend& request);
  void SendMessageServer(const MsgData& msg);
  void AddFriendSuccesed(const std::string& uid);
  void UnFriendUpdate(const std::string& uid);

  void TakeFriendships(const ListFriendRelationship& friendships, OnUsers loaded, bool isQuiet);
  void TakeChatList(const ChatList& chats);
  void GetNotiNewMessage();
  void ShowDataInfor(std::vector<std::string> ids, OnUsers loaded, FriendUsers* cache = nullptr);

  std::set<std::string> checkNotiMsgNew;  // the partners with unread messages
  FriendUser tmpAdd;                      // whose request the player accepted last
  bool checkLoadDataSuccessed = false;
};

// What the screens of the feature share.
namespace Friends {
void StopWaiting();
bool HasInternetOrTell();
bool IsMe(const std::string& uid);
FriendUsers OnlineFirst(FriendUsers users);
}  // namespace Friends

}  // namespace ZD
