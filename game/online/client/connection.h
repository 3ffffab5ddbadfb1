// The connection to the game server: which server it is, the socket, and who listens on it. It comes back by itself
// after a loss.
#pragma once

#include <functional>
#include <list>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/world.h"
#include "engine/net/socket_io.h"
#include "engine/net/web.h"
#include "game/online/client/account_secrets.h"

namespace ZD {

enum class ConnectState { INITIAL, ACTION_CONNECTED, ACTION_DISCONNECTED, ACTION_RECONNECTED, ACTION_RESCONNECTING };
enum class Server { Publish, Test };

class Connection {
 public:
  explicit Connection(engine::World&) {}
  static Connection& Current() { return engine::World::Current().Part<Connection>(); }

  // Names the Publish server, before or after Start; until then the game has none. The game's own is the same server
  // at any address.
  void UseServer(const std::string& url, bool isOwn);
  void Start();
  ConnectState State() const { return state; }

  // A push of the server, or an event of the socket. Handlers stay for the whole run, over all connections.
  void On(const std::string& event, engine::SocketIo::Handler handler);
  // False when it isn't sent. `acknowledged` gets the first value of the acknowledgement.
  bool Emit(const std::string& event, engine::Data value, std::function<void(const engine::Data&)> acknowledged = {});
  // A form for the mail or match service, from the player who logged in last: Post("/api/match", {{"type", "0"}}, ...).
  void Post(const std::string& path, engine::WebRequest::Pairs form, engine::Reply<const engine::WebAnswer&> reply,
            std::optional<Server> server = {});
  // For another connection of this player, as to a room. None while the game has no server. Both go to the server in
  // use, or to the one named, with the account that the player has there.
  std::optional<engine::SocketIo::Options> SocketOptions(std::optional<Server> server = {});

  void KeepSecret(const std::string& issued);   // after each login; empty when the server has issued none
  std::optional<std::string> Identity() const;  // of the server in use, once that has answered
  void Reconnect();
  engine::SocketIo* Socket() { return socket.get(); }

  // For testers. The choice of the server counts from the next start on.
  static Server CurrentServer();
  static void SetCurrentServer(Server server);
  static std::string GetIpServerTest();
  static void SetIpServerTest(const std::string& url);
  static bool PVP_Server();  // matches are played on the Publish server
  static void SetPVP_Server(bool isPublish);
  std::string GetServer(Server server) const;
  void DisconnectServer();        // and the next call connects again
  static void ReloadKeyServer();  // the server reads its settings anew

 private:
  std::optional<engine::WebAddress> AddressOf(Server server) const;
  AccountSecrets::Place PlaceOf(Server server) const;
  void Meet(Server server, engine::Reply<bool> done);
  void Connect();
  void OpenSocket();

  std::string publish;
  bool isPublishOwn = false;
  Server inUse = Server::Publish;
  std::optional<engine::WebAddress> address;  // of the server in use
  AccountSecrets secrets;
  std::map<Server, std::string> identities;  // as they have proved them; empty for one that can't
  std::list<engine::SocketIo> guests;
  std::vector<std::pair<std::string, engine::SocketIo::Handler>> handlers;
  std::unique_ptr<engine::SocketIo> socket;
  ConnectState state = ConnectState::INITIAL;
  bool isStarted = false, isClosed = false;
};

}  // namespace ZD
