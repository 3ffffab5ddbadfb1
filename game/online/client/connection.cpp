/*
 * Chooses a server, fetches its remote config and then opens the socket through which the game
 * talks to it. Start registers the first handlers and calls Connect, which settles the server and
 * its address; OpenSocket follows in the reply to the fetch. The handlers are also kept outside
 * the socket, so that a new one gets them again. PlaceOf names the secret by the identity noted
 * for a server, so that identity has to be known before a secret is shown. Post therefore meets an
 * unknown server through a guest connection first.
 */
#include "game/online/client/connection.h"

#include "engine/device/remote_config.h"
#include "engine/device/service.h"
#include "game/core/saved.h"
#include "game/online/client/login.h"
#include "game/online/client/pushes.h"
#include "game/online/cloud/device_key.h"
#include "game/online/pembrin_io.h"

namespace ZD {

static const Saved<int> SERVER_INDEX(DeviceKey("SERVER_INDEX"));
static const Saved<std::string> SERVER_TEST(DeviceKey("server_test"), "http://127.0.0.1:1169/socket.io/");
static const Saved<bool> PVP_PUBLISH(DeviceKey("pvp_pub"), true);

// A saved number other than 1 counts as Publish.
Server Connection::CurrentServer() { return SERVER_INDEX.Get() == 1 ? Server::Test : Server::Publish; }
void Connection::SetCurrentServer(Server server) { SERVER_INDEX.Set(static_cast<int>(server)); }
std::string Connection::GetIpServerTest() { return SERVER_TEST.Get(); }
void Connection::SetIpServerTest(const std::string& url) { SERVER_TEST.Set(url); }
bool Connection::PVP_Server() { return PVP_PUBLISH.Get(); }
void Connection::SetPVP_Server(bool isPublish) { PVP_PUBLISH.Set(isPublish); }
std::string Connection::GetServer(Server server) const { return server == Server::Test ? GetIpServerTest() : publish; }
void Connection::ReloadKeyServer() { PembrinIO::SendMessageAsync(MessageData::Named("RELOAD_CONFIG", {})); }

void Connection::UseServer(const std::string& url, bool isOwn) {
  publish = url;
  isPublishOwn = isOwn;
  // Before Start the address is just noted, and while testers use the Test server or have
  // disconnected, a new one must not disturb that.
  if (isStarted && !isClosed && CurrentServer() == Server::Publish) Connect();
}

void Connection::Start() {
  isStarted = true;
  On("connect", [this](const auto&) {
    state = ConnectState::ACTION_CONNECTED;
    Login::Current().OnConnect();
  });
  for (const char* loss : {"disconnect", "connect_error"})
    On(loss, [this](const auto&) { identities.erase(inUse); });  // the next to answer may be another server
  On("disconnect", [this](const auto&) {
    state = ConnectState::ACTION_DISCONNECTED;
    Login::Current().OnDisconnect();
  });
  On("disconnect_reason", [this](const engine::Data::List& values) {
    state = ConnectState::ACTION_DISCONNECTED;
    Login::Current().OnDisconnectReason(engine::SocketIo::Nth(values, 0));
  });
  On("reconnecting", [this](const auto&) { state = ConnectState::ACTION_RESCONNECTING; });
  ListenToPushes(*this);
  Connect();
}

void Connection::Connect() {
  if (socket) std::exchange(socket, nullptr)->Close();
  identities.clear();
  // inUse is settled here for the whole connection: a later SetCurrentServer changes the saved
  // choice, but secrets and posts still go to the server that was connected.
  const std::string url = GetServer(inUse = CurrentServer());
  if (url.empty()) return;
  address = engine::WebAddress::Parse(url);
  if (!address || !address->IsSafeForSecrets()) {
    // Without an address no socket is opened, and a Post to this server is answered with an error.
    address.reset();
    return engine::LogError(
        "a server's address begins with https://, or with http:// and a number of the local network");
  }
  ServerSession::Current().IsServerOnDevice = address->IsLoopback();

  // The remote values come first, because features read their schedules from them at the login.
  engine::RemoteConfig& remote = engine::Service<engine::RemoteConfig>();
  remote.UsePage(address->Root() + "/config");
  remote.Fetch(0, [this, &remote](bool worked) {
    if (worked) remote.Activate();
    // A failed fetch opens the socket too, with the values there were. By the time of the reply,
    // DisconnectServer may have been called, or the reply to another Connect may have opened a
    // socket already, hence the checks.
    if (!isClosed && !socket && address) OpenSocket();
  });
}

void Connection::OpenSocket() {
  socket = std::make_unique<engine::SocketIo>(*SocketOptions());
  for (const auto& [event, handler] : handlers) socket->On(event, handler);
  socket->Open();
}

// The server in use keeps the address that Connect accepted, even if the saved one has changed
// since. Another server's is parsed at each call and has to pass the same test.
std::optional<engine::WebAddress> Connection::AddressOf(Server server) const {
  if (server == inUse) return address;
  const std::optional<engine::WebAddress> other = engine::WebAddress::Parse(GetServer(server));
  return other && other->IsSafeForSecrets() ? other : std::nullopt;
}

AccountSecrets::Place Connection::PlaceOf(Server server) const {
  // The identity must be in the map, or at() throws. An empty one is fine: Place then goes by the
  // address, which is the fixed word "own" for the game's own server, so that its secret is found
  // again after a move to another host.
  const bool isOwn = isPublishOwn && server == Server::Publish;
  const engine::WebAddress at = AddressOf(server).value_or(engine::WebAddress());
  return {identities.at(server), isOwn ? "own" : at.host + "_" + std::to_string(at.port)};
}

std::optional<std::string> Connection::Identity() const {
  const auto known = identities.find(inUse);
  return known == identities.end() ? std::nullopt : std::optional(known->second);
}

void Connection::KeepSecret(const std::string& issued) { secrets.Keep(PlaceOf(inUse), issued); }

std::optional<engine::SocketIo::Options> Connection::SocketOptions(std::optional<Server> server) {
  const Server to = server.value_or(inUse);
  const std::optional<engine::WebAddress> at = AddressOf(to);
  if (!at) return {};
  auto auth = [this, to](const std::string& identity) {
    // This must come first, as PlaceOf looks the identity up to find the secret.
    identities[to] = identity;
    return engine::Data::Members{{"secret", secrets.Of(PlaceOf(to))}};
  };
  return {{.address = *at, .auth = auth}};
}

// A connection that only learns who the server is.
void Connection::Meet(Server server, engine::Reply<bool> done) {
  engine::SocketIo::Options options = *SocketOptions(server);
  options.reconnects = false;
  // In a list, the iterator stays valid while other guests are added and erased.
  const auto guest = guests.emplace(guests.end(), std::move(options));
  const auto end = [this, guest, done](bool isMet) {
    guests.erase(guest);
    done(isMet);
  };
  guest->On("connect", [end](const auto&) { end(true); });
  guest->On("connect_error", [end](const auto&) { end(false); });
  guest->Open();
}

void Connection::Reconnect() {
  // The same socket is opened again, so its handlers stay and the remote config isn't fetched
  // anew.
  if (!socket) return;
  socket->Close();
  socket->Open();
}

void Connection::DisconnectServer() {
  // A toggle: the first call disconnects, the second connects. While it is set, UseServer doesn't
  // connect and a pending config reply opens no socket.
  isClosed = !isClosed;
  if (!isClosed) return Connect();
  Login::Current().ForgetProfile();
  if (socket) std::exchange(socket, nullptr)->Close();
}

void Connection::On(const std::string& event, engine::SocketIo::Handler handler) {
  if (socket) socket->On(event, handler);
  // The list comes last because it takes the handler over; the socket got a copy.
  handlers.emplace_back(event, std::move(handler));
}

bool Connection::Emit(const std::string& event, engine::Data value,
                      std::function<void(const engine::Data&)> acknowledged) {
  engine::SocketIo::Handler first;
  if (acknowledged) first = [acknowledged](const auto& values) { acknowledged(engine::SocketIo::Nth(values, 0)); };
  engine::Data::List values;
  values.push_back(std::move(value));
  return socket && socket->Emit(event, std::move(values), std::move(first));
}

void Connection::Post(const std::string& path, engine::WebRequest::Pairs form,
                      engine::Reply<const engine::WebAnswer&> reply, std::optional<Server> server) {
  engine::World& world = engine::World::Current();
  // Settled before the meeting, so that the second try goes to the same server even if inUse
  // changes while the guest connects.
  const Server to = server.value_or(inUse);
  const std::optional<engine::WebAddress> at = AddressOf(to);
  if (!at) return world.Part<engine::Answers>().Post([reply] { reply({.error = "the game has no server"}); });
  if (!identities.contains(to))
    return Meet(to, [=, this](bool isMet) {
      isMet ? Post(path, form, reply, to) : reply({.error = "the server doesn't answer"});
    });
  // The header below carries the account's secret, and a redirect could take it to another server.
  engine::WebRequest request{
      .url = at->Root() + path, .form = std::move(form), .followsRedirects = false, .warns = false};
  if (request.form.empty()) request.body = "&";  // or it would be no post
  request.headers.emplace_back("Authorization", "Bearer " + secrets.Of(PlaceOf(to)));
  world.Part<engine::Web>().Ask(std::move(request), std::move(reply));
}

}  // namespace ZD
