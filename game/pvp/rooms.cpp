/*
 * Chooses the server for matches and passes socket options and posts for it to the shared
 * connection.
 */
#include "game/pvp/rooms.h"

#include "engine/language/language.h"
#include "game/core/game_manager.h"
#include "game/online/client/connection.h"

namespace ZD {

// Worked out anew on each call, so the socket and the posts agree only while the tester's setting
// stays the same.
static Server Chosen() {
  return GameManager::IsTesterVarlok() && !Connection::PVP_Server() ? Server::Test : Server::Publish;
}

std::optional<engine::SocketIo::Options> MatchServer::SocketOptions() {
  return Connection::Current().SocketOptions(Chosen());
}

void MatchServer::Post(const std::string& path, engine::WebRequest::Pairs form,
                       engine::Reply<const engine::WebAnswer&> reply) {
  Connection::Current().Post(path, std::move(form), std::move(reply), Chosen());
}

engine::EJoin MatchServer::JoinOfType(int type) {
  // Type 1 joins by id and 2 creates; any other number, 0 included, joins or creates.
  return type == 1 ? engine::EJoin::ById : type == 2 ? engine::EJoin::Create : engine::EJoin::JoinOrCreate;
}

ErrorMatching ErrorMatching::OfJoin() { return {1000, engine::Translate("lb_join_room_error")}; }

void BaseRoomState::Fields(engine::FieldList& f) { f("Time", Time); }

}  // namespace ZD
