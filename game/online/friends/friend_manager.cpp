/*
 * Keeps the player's friends, requests, unread marks and friend count in memory, and sends the
 * requests that read or change them. Reads end in a lambda that stores the answer and then calls
 * the caller's reply; where the answer holds only ids, a second request through ShowDataInfor
 * turns them into players. Changes go through Change, which handles only refusal: their success
 * arrives as a push, taken by the listeners set in the constructor. The request flag and the set
 * of unread partners together decide the badge, so code that alters them raises ShowIconNoti
 * afterwards where the badge must follow.
 */
#include "game/online/friends/friend_manager.h"

#include <algorithm>

#include "engine/language/language.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/saved.h"
#include "game/data/config/pembrin_config.h"
#include "game/online/context.h"
#include "game/online/pembrin_io.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/ui/home/arrival.h"
#include "game/ui/loading/waiting_canvas.h"
#include "game/ui/toast/toast_manager.h"

namespace ZD {

using namespace Friends;

static const Timed<FriendManager> registered;
// The manager is looked up when the step runs, not held from here, so the step reaches the one
// that exists by then.
static const HomeStep start{EHomeStep::StartFriends, [] { FriendManager::Instance().Awake(); }};
static const Saved<int> FIRST_SHARE_LINK("FIRST_SHARE_LINK");

// Bounds of the limit worked out in CheckMaxFriend. The limit that GetCounter takes from the
// server is not clamped to them.
constexpr int LEAST_FRIENDS = 20, MOST_FRIENDS = 50;

void Friends::StopWaiting() { WaitingCanvas::Instance()->Hide(); }
bool Friends::IsMe(const std::string& uid) { return uid == UserInfo::GetUserId(); }

// Hands its argument back, so a caller can test the network and tell the player in one expression.
static bool SoOrTell(bool isConnected) {
  if (!isConnected) ToastManager::ShowKey("lb_check_network");
  return isConnected;
}
bool Friends::HasInternetOrTell() { return SoOrTell(PembrinIO::IntenetAvaiable()); }
// The manager's own sends ask Context, while the public check above asks PembrinIO.
static bool HasNetworkOrTell() { return SoOrTell(Context::CheckNetwork()); }

// Takes a copy, so the caller's list keeps its order. The partition is stable: offline A, online
// B, offline C, online D become B, D, A, C.
FriendUsers Friends::OnlineFirst(FriendUsers users) {
  std::ranges::stable_partition(users, &FriendUser::IsOnline);
  return users;
}

static void Wait() {
  WaitingCanvas::Instance()->Show(15, [] { ToastManager::ShowKey("lb_check_network"); });
}

// Takes the cover away before the toast. The error itself is not looked at, so every failure
// handled here reads as a network problem.
static void Fail(const PembrinError&) {
  StopWaiting();
  ToastManager::ShowKey("lb_check_network");
}

// The cover goes with the answer, whoever has put it up.
template <class R>
static void Ask(const R& request, OnAnswer<R> take) {
  // The cover must go before `take` runs, because `take` may start a second request that puts it
  // up again. In the other order the cover of that second request would be lost.
  auto answered = [take](const typename R::Answer& answer) {
    StopWaiting();
    take(answer);
  };
  PembrinIO::SendRequestFriend(request, answered, Fail);
}

// For requests the player waits on. GetCounter and CheckRelationship use Ask directly and so put
// up no cover of their own.
template <class R>
static void AskWaiting(const R& request, OnAnswer<R> take) {
  Wait();
  Ask(request, take);
}

// The server refuses when the other player was quicker: has withdrawn, answered or parted. One who has just been asked
// a few times is left alone for a while.
template <class R>
static bool Change(const R& request) {
  // Leaves before Wait(), since without a request nothing would come to take the cover away.
  if (!HasNetworkOrTell()) return false;
  Wait();
  // The empty second argument means success does nothing here, and the cover stays up until a
  // listener of the resulting push hides it.
  PembrinIO::SendRequestFriendFeature(MessageData::Of(request), {}, [](const PembrinError& error) {
    StopWaiting();
    // A refusal with 30 seconds shows the ask-later text with 30 in it; with 0 it shows the
    // too-late text.
    const int64_t seconds = error.CustomData["Seconds"].AsInt();
    seconds > 0 ? ToastManager::ShowMessage(engine::Translate("lb_friend_ask_later", seconds))
                : ToastManager::ShowKey("lb_friend_too_late");
  });
  // True means that the request was sent, not that the server agreed.
  return true;
}

// For the player "a", both the pair (a, b) and the pair (b, a) give "b". The result refers into
// `pair` and must not outlive it.
static const std::string& OtherOf(const auto& pair) { return IsMe(pair.uid1) ? pair.uid2 : pair.uid1; }

// Through std::invoke `idOf` may be a member pointer, as with ObjectId::uid1, or a function, as
// with OtherOf. The ids keep the order of the entries.
static std::vector<std::string> IdsOf(const auto& entries, auto idOf) {
  std::vector<std::string> ids;
  for (const auto& entry : entries) ids.push_back(std::invoke(idOf, entry));
  return ids;
}

// Subscribing here and not in Awake, which runs after every login, keeps it to one subscription
// per manager.
FriendManager::FriendManager() {
  Messages::FriendRelationChanged.Listen(this, &FriendManager::EventEmitFromRequestAddFriend);
  Messages::FriendListFull.Listen(this, &FriendManager::OnListFull);
  Messages::FriendRequestWithdrawn.Listen(this, &FriendManager::CancelRequestNotiSet);
  Messages::FriendWrote.Listen(this, &FriendManager::SendMessageServer);
}

FriendManager& FriendManager::Instance() { return TimedControllers::Get<FriendManager>(); }

void FriendManager::Awake() {
  // Written only when absent, so a stored 1 survives later logins.
  if (!FIRST_SHARE_LINK.Exists()) FIRST_SHARE_LINK.Set(0);
  // The flag turns true only when an answer comes, so a first load that failed is tried again at
  // the next call.
  if (!checkLoadDataSuccessed) GetFriend({}, false);
  // After every login: what was written while the connection was cut has not been pushed.
  PembrinIO::SendRequestFriend(ZD::GetChatList{}, {this, [this](const ChatList& chats) { TakeChatList(chats); }});
  GetNotiNewMessage();
}

// The flag is set before the events go out, because SetNotiButtonFriend reads it. With false the
// badge can still stay lit, for unread messages.
void FriendManager::ReadNewRequestFriend(bool isWaiting) {
  checkNewRequest = isWaiting;
  ReadRequestFriend.Raise(isWaiting);
  SetNotiButtonFriend();
}

// --- Lists

void FriendManager::GetFriend(OnUsers loaded, bool showsWaiting) {
  // The reply is not called here. The friends already held stay, only the mark that they have come
  // is taken back.
  if (!Context::CheckNetwork()) {
    checkOnlineFriendLoad = false;
    return;
  }
  const OnAnswer<GetFriendList> take{this, [=, this](const ListFriendRelationship& friendships) {
                                       TakeFriendships(friendships, loaded, !showsWaiting);
                                     }};
  // The quiet way has neither cover nor failure toast, and TakeFriendships is told to keep its
  // second request quiet too.
  showsWaiting ? AskWaiting(GetFriendList{}, take) : PembrinIO::SendRequestFriend(GetFriendList{}, take);
}

// Second half of GetFriend: the friendships give only ids and follow marks, so the players are
// fetched by id and the two answers joined.
void FriendManager::TakeFriendships(const ListFriendRelationship& friendships, OnUsers loaded, bool isQuiet) {
  checkLoadDataSuccessed = checkOnlineFriendLoad = true;
  // The friendships are copied into the lambda, as they are needed again when the second answer
  // comes.
  auto keep = [this, friendships, loaded](const FriendUsers& users) {
    dataFriend.ListFriendUser2 = users;
    // followTemp means that the player here follows the friend. If the friend is uid1, the player
    // is uid2 and User2FollowUser1 tells it; otherwise it is User1FollowUser2.
    for (FriendUser& user : dataFriend.ListFriendUser2)
      for (const FriendRealationShip& both : friendships.list)
        if (OtherOf(both) == user.id)
          user.followTemp = both.uid1 == user.id ? both.User2FollowUser1 : both.User1FollowUser2;
    loaded(dataFriend.ListFriendUser2);
  };
  auto ids = IdsOf(friendships.list, OtherOf<FriendRealationShip>);
  isQuiet ? PembrinIO::SendMessage(GetUserBaseInfor{ids}, {this, keep}) : ShowDataInfor(ids, {this, keep});
}

// Turns ids into players under the cover. `cache` is written when the answer comes, so it must
// live until then; callers pass members of dataFriend, or nothing to keep no copy.
void FriendManager::ShowDataInfor(std::vector<std::string> ids, OnUsers loaded, FriendUsers* cache) {
  auto take = [loaded, cache](const FriendUsers& users) {
    StopWaiting();
    // Stored before the reply runs, so the reply can already read the new list from dataFriend.
    if (cache) *cache = users;
    loaded(users);
  };
  // Needed even after AskWaiting, whose answer has just hidden the cover.
  Wait();
  PembrinIO::SendMessage(GetUserBaseInfor{std::move(ids)}, {this, take}, Fail);
}

void FriendManager::GetListRequestAddFriend(OnUsers loaded, int limit) {
  GetRequestList request;
  // Zero keeps the page size that FriendPage sets, 50.
  if (limit != 0) request.limit = limit;
  auto take = [this, loaded](const RequestListID& requests) {
    ShowDataInfor(IdsOf(requests.list, &ObjectId::uid1), loaded, &dataFriend.ListRequestAddfriend);
  };
  AskWaiting(request, {this, take});
}

void FriendManager::RecommendData(OnUsers loaded) {
  auto take = [this, loaded](const ListFriendRecommendID& ids) {
    ShowDataInfor(ids.list, loaded, &dataFriend.ListRecommend);
  };
  AskWaiting(GetRecommendationList{}, {this, take});
}

// The hits are whole players already, so no second request follows and nothing is cached. The
// empty braces keep the default page.
void FriendManager::ShowDataSearch(OnUsers found, const std::string& text) {
  AskWaiting(SearchFriend{{}, text}, [found](const ListFriendSearch& hits) { found(hits.users); });
}

void FriendManager::GetListFriendShare(OnUsers loaded) {
  auto take = [this, loaded](const ListShareFriendSuccessed& joined) {
    ShowDataInfor(IdsOf(joined.listReferrer, &UserShareFriend::_id), loaded);
  };
  AskWaiting(GetListReferrer{}, {this, take});
}

// Also refreshes MaxFriendOfUser. With a step of 2, zone 5 gives 20 + 2 * 4 = 28, zone 16 gives
// 50, and zone 30 gives 78, cut to 50. The product is made in 64 bits so that it cannot overflow
// before the clamp.
bool FriendManager::CheckMaxFriend() {
  const int64_t earned = int64_t{StepFriend} * (Player::Instance->MaxUnlockedZone - 1);
  MaxFriendOfUser = static_cast<int>(std::clamp<int64_t>(LEAST_FRIENDS + earned, LEAST_FRIENDS, MOST_FRIENDS));
  return CouterFriend < MaxFriendOfUser;
}

std::string FriendManager::Counter() const { return engine::Format("{0}/{1}", CouterFriend, MaxFriendOfUser); }

// The server's numbers replace the local ones, and its step is what CheckMaxFriend reckons with
// from then on.
void FriendManager::GetCounter(engine::Reply<const std::string&> counted) {
  auto take = [this, counted](const CountFriend& count) {
    CouterFriend = count.currentFriend;
    MaxFriendOfUser = count.maxFriend;
    StepFriend = count.friendStep;
    counted(Counter());
  };
  Ask(GetNumberFriend{}, {this, take});
}

// --- Relationships

void FriendManager::CheckRelationship(const std::string& uid, engine::Reply<const TypeRelationGet&> known) {
  Ask(GetRelationship{{uid}}, known);
}

void FriendManager::AddFriendRequest(const std::string& uid) { Change(SendFriendRequest{{uid}}); }
void FriendManager::CancelRequest(const std::string& uid) { Change(CancelFriendRequest{{uid}}); }
// With an id the request names that player and isMulti is false; without one, `!uid` makes isMulti
// true.
void FriendManager::DeleteFriendRequest(std::optional<std::string> uid) { Change(RejectFriendRequest{uid, !uid}); }
// The ZD:: is needed because inside the class the bare name means this method, not the request.
void FriendManager::Unfriend(const std::string& uid) { Change(ZD::Unfriend{{uid}}); }

void FriendManager::AcceptRequest(const FriendUser& player) {
  // Kept for AddFriendSuccesed, which gets only an id from the push and would otherwise have no
  // name or avatar to add.
  tmpAdd = player;
  Change(AcceptFriendRequest{{player.id}});
}

// Asks for the opposite of the present state. Neither `player` nor dataFriend is changed here, so
// the new state is the caller's to record.
void FriendManager::FollowFriend(const FriendUser& player, engine::Reply<const ChangeStageFollow&> changed) {
  if (HasNetworkOrTell()) AskWaiting(ChangeFollowState{player.id, !player.followTemp}, changed);
}

void FriendManager::EventEmitFromRequestAddFriend(const RequestFriend& request) {
  // Goes out first, so its listeners still see the friends and the count as they were before this
  // change.
  RequestAddFriend.Raise(request);
  if (request.Name == AcceptFriendRequest::NAME) AddFriendSuccesed(OtherOf(request));
  const bool isAnswer = request.Name == AcceptFriendRequest::NAME || request.Name == RejectFriendRequest::NAME;
  if (isAnswer && IsMe(request.uid1)) ReadNewRequestFriend(false);
  if (request.Name == SendFriendRequest::NAME) ReadNewRequestFriend(IsMe(request.uid2));
  if (request.Name == ZD::Unfriend::NAME) UnFriendUpdate(OtherOf(request));
}

// A full list is told by a push and not by the error of the request, so the cover has to be hidden
// here.
void FriendManager::OnListFull(const ErrorFriendAccept& error) {
  StopWaiting();
  AcceptError.Raise(error);
}

void FriendManager::CancelRequestNotiSet(const RequestFriend& request) {
  if (IsMe(request.uid2)) ReadNewRequestFriend(false);
}

void FriendManager::AddFriendSuccesed(const std::string& uid) {
  FriendUsers& friends = dataFriend.ListFriendUser2;
  // A repeated push neither adds the friend twice nor counts them twice.
  if (std::ranges::count(friends, uid, &FriendUser::id) == 0) {
    // If the other player accepted, tmpAdd is usually somebody else, and the new entry has only
    // its id until the friends are loaded again.
    friends.push_back(tmpAdd.id == uid ? tmpAdd : FriendUser{uid});
    ++CouterFriend;
  }
  AddFriendSucces.Raise();
}

void FriendManager::UnFriendUpdate(const std::string& uid) {
  // The count falls only if somebody was really removed, so a second push for the same player
  // changes nothing.
  if (std::erase_if(dataFriend.ListFriendUser2, [&](const FriendUser& user) { return user.id == uid; })) --CouterFriend;
  checkNotiMsgNew.erase(uid);
  StopWaiting();
  SetNotiButtonFriend();
}

// --- Private chat

void FriendManager::GetChatList(engine::Reply<const ChatList&> loaded) {
  auto take = [this, loaded](const ChatList& chats) {
    // The unread marks are renewed before the reply runs, so HasNewMessage already fits the list
    // it receives.
    TakeChatList(chats);
    loaded(chats);
  };
  HasNetworkOrTell() ? AskWaiting(ZD::GetChatList{}, {this, take}) : TakeChatList({});
}

// Rebuilds the set from nothing, which also drops partners whose messages have been read since.
void FriendManager::TakeChatList(const ChatList& chats) {
  checkNotiMsgNew.clear();
  for (const chatDataGet& chat : chats.chatList)
    if (chat.newMsg) checkNotiMsgNew.insert(chat.other);
  SetNotiButtonFriend();
}

void FriendManager::GetChatPartners(OnUsers loaded) {
  GetChatList(
      {this, [=, this](const ChatList& chats) { ShowDataInfor(chats.GetID(), loaded, &dataFriend.ListFriendUser); }});
}

void FriendManager::GetNotiNewMessage() {
  auto take = [this](const NumberMess& unread) {
    if (unread.newMessage > 0) SetNotiButtonFriend();
  };
  PembrinIO::SendRequestFriend(GetNumberNewMessage{}, {this, take});
}

void FriendManager::GetChatHistory(engine::Reply<const DataChatFriend&> loaded, const std::string& uid) {
  auto take = [this, loaded, uid](const DataChatFriend& history) {
    // Erased on the answer and not on asking, so a failed load leaves the partner marked unread.
    checkNotiMsgNew.erase(uid);
    loaded(history);
  };
  if (HasNetworkOrTell()) AskWaiting(ZD::GetChatHistory{{.limit = LimitChatMsg}, uid}, {this, take});
}

bool FriendManager::SendMessage(const std::string& uid, MessageDataFriend message) {
  // The message travels as JSON text inside the request, so a reader of the history has to parse
  // it again.
  return Change(SendChat{uid, engine::ToJson(message)});
}

void FriendManager::SendMessageServer(const MsgData& msg) {
  NewMessageReceiver.Raise(msg);
  // The player's own messages come back this way too; they reach the screens but mark nobody
  // unread.
  if (!IsMe(msg.uid2)) return;
  checkNotiMsgNew.insert(msg.uid1);
  SetNotiButtonFriend();
}

void FriendManager::ReadMessageFriendId(const std::string& uid) {
  if (!HasNetworkOrTell()) return;
  // Raised before the erase, so listeners still find the partner marked. The two events at the end
  // tell the state after it.
  ReadMsg.Raise(uid);
  checkNotiMsgNew.erase(uid);
  // Sent without cover or handlers: the local mark goes at once, whatever the server answers.
  PembrinIO::SendRequestFriendFeature(MessageData::Of(ReadMessageRequest{{uid}}));
  ReadOrReceiverMsg();
  SetNotiButtonFriend();
}

// --- Referrals

std::string FriendManager::LinkShareInviteFriend() {
  return std::string(PembrinConfig::LinkReferral) + "?pid=dirazivizoz_referral&af_sub5=";
}

bool FriendManager::checkFirstShareLink() { return FIRST_SHARE_LINK.Get() == 0; }

void FriendManager::MarkShareLinkSeen() {
  FIRST_SHARE_LINK.Set(1);
  SetNotiButtonFriend();
}

}  // namespace ZD
