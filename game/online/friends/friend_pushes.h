// What the server pushes on "friend", as messages of the bus.
#pragma once

#include <string>

#include "engine/core/bus.h"
#include "engine/core/fields.h"

namespace ZD {

class Connection;

// A relationship has changed: `uid1` did what the code `Name` says to `uid2`.
struct RequestFriend {
  std::string Name, uid1, uid2;
  void Fields(engine::FieldList& f);
};

struct ErrorFriendAccept {
  std::string error;  // "4003": the own list is full; "4004": the other's
};

// A private message from `uid1` to `uid2`.
struct MsgData {
  std::string uid1, uid2, msg;
  void Fields(engine::FieldList& f);
};

// For the FriendManager: screens listen to its events.
namespace Messages {
inline constexpr engine::Message<RequestFriend> FriendRelationChanged{"FriendRelationChanged"};
inline constexpr engine::Message<ErrorFriendAccept> FriendListFull{"FriendListFull"};
inline constexpr engine::Message<RequestFriend> FriendRequestWithdrawn{"FriendRequestWithdrawn"};  // after the first
inline constexpr engine::Message<MsgData> FriendWrote{"FriendWrote"};
}  // namespace Messages

void ListenToFriends(Connection& connection);

}  // namespace ZD
