// What the rooms of both realtime modes share. Their client is engine::RoomClient:
//   engine::RoomClient client{MatchServer::SocketOptions};
#pragma once

#include <optional>
#include <string>

#include "engine/net/room_client.h"
#include "engine/net/web.h"

namespace ZD {

// The Publish server, but for a tester who has chosen the other one for matches.
namespace MatchServer {
std::optional<engine::SocketIo::Options> SocketOptions();
void Post(const std::string& path, engine::WebRequest::Pairs form, engine::Reply<const engine::WebAnswer&> reply);
engine::EJoin JoinOfType(int type);  // by the number that matchmaking answers
}  // namespace MatchServer

struct ErrorMatching {
  int ErrorCode = 0;
  std::string Message;

  static ErrorMatching OfJoin();
};

struct BaseRoomState {
  float Time = 0;
  void Fields(engine::FieldList& f);
};

}  // namespace ZD
