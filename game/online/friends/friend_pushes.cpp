#include "game/online/friends/friend_pushes.h"

#include "game/online/client/connection.h"
#include "game/online/friends/friend_protocol.h"

namespace ZD {

void RequestFriend::Fields(engine::FieldList& f) { f("Name", Name)("uid1", uid1)("uid2", uid2); }
void MsgData::Fields(engine::FieldList& f) { f("uid1", uid1)("uid2", uid2)("msg", msg); }

static void OnListenerFriendChat(const engine::Data& body) {
  if (MsgData message; ReadMessage(body, message)) Messages::FriendWrote.Send(message);
}

static void OnListenerFriendEmit(const std::string& code, const engine::Data& body) {
  RequestFriend change;
  if (!ReadMessage(body, change)) return;
  Messages::FriendRelationChanged.Send(change);
  if (code == CancelFriendRequest::NAME) Messages::FriendRequestWithdrawn.Send(change);
}

void ListenToFriends(Connection& connection) {
  connection.On("friend", [](const engine::Data::List& values) {
    const engine::Data& sentCode = engine::SocketIo::Nth(values, 1);
    const std::string code = sentCode.IsText() ? sentCode.AsText() : engine::ToJson(sentCode);
    engine::Data body;
    if (!ReadMessage(engine::SocketIo::Nth(values, 2), body)) return;
    const std::string& error = body["error"].AsText();
    if (error == "4003" || error == "4004") return Messages::FriendListFull.Send({error});
    code == SendChat::NAME ? OnListenerFriendChat(body) : OnListenerFriendEmit(code, body);
  });
}

}  // namespace ZD
