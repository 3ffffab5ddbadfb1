/*
 * Runs Socket.IO's protocol on top of a WebSocket. The connection's packets gather in an inbox,
 * and the world's input phase polls the clients, which take them out and run the handlers there.
 * Client is the state machine: Open starts a connection, End tears it down, and OnEnded decides
 * between giving up and waiting for another try. SocketIo owns its Client through a shared
 * pointer, so that a handler can destroy the SocketIo while the Client is still at work.
 */
#include "engine/net/socket_io.h"

#include <algorithm>
#include <map>
#include <random>

#include "engine/core/log.h"
#include "engine/core/utf8.h"
#include "engine/core/world.h"
#include "engine/net/socket_io_packets.h"
#include "engine/time/clock.h"

namespace engine {

class SocketIo::Client {
 public:
  enum class EState { Closed, Waiting, Connecting, Connected };

  // The prefix names the namespace in each frame: "/rooms" gives "/rooms,", and the default "/"
  // gives nothing. It is built from `options`, which must therefore be declared before it.
  explicit Client(Options given) : options(std::move(given)), prefix(options.space == "/" ? "" : options.space + ",") {}

  void Open() {
    // While waiting for a retry the call goes on, and so cuts the wait short.
    if (state == EState::Connecting || state == EState::Connected) return;
    state = EState::Connecting;
    WebAddress address = options.address;
    address.path = "/socket.io/?EIO=4&transport=websocket";
    inbox = std::make_shared<SocketIoInbox>(prefix);
    socket = std::make_unique<WebSocket>(std::move(address), options.connectSeconds, inbox);
  }

  void Close() {
    // The farewell needs the socket, which End resets.
    if (state == EState::Connected) socket->Send("41" + prefix);
    if (End(EState::Closed)) Raise("disconnect");
  }

  bool Emit(const std::string& event, Data::List values, Handler acknowledged) {
    if (state != EState::Connected) return false;
    values.insert(values.begin(), event);
    // The count goes up for events without an acknowledgement too, but only those with one carry
    // the number. A third event "join" in "/rooms" starts with 42/rooms,3["join" and without a
    // handler with 42/rooms,["join".
    const int number = ++emitted;
    std::string frame =
        "42" + prefix + (acknowledged ? std::to_string(number) : "") + WellFormed(ToJson(Data(std::move(values))));
    if (frame.size() > options.largestFrame) return LogError("too large to send: '" + event + "'"), false;
    if (acknowledged) unanswered[number] = std::move(acknowledged);
    socket->Send(std::move(frame));
    return true;
  }

  void Poll() {
    if (state == EState::Waiting && RealTime() >= retryAt) {
      Open();
      Raise("reconnecting");
    }
    // Each connection has an inbox of its own. Holding this one keeps it alive and shows, by
    // comparison, when a handler has closed or replaced the connection; the packets left over are
    // then skipped.
    const std::shared_ptr<SocketIoInbox> polled = inbox;
    if (!polled) return;
    for (const SocketIoPacket& packet : polled->Take())
      if (inbox == polled) Take(packet);  // unless a handler has ended that connection
  }

  void AwaitAnswers(double seconds) {
    const auto latest = std::chrono::steady_clock::now() + std::chrono::milliseconds(int64_t(seconds * 1000));
    // The inbox exists whenever the loop's body runs: Connecting has one, and End clears the
    // unanswered ones along with it. A client that waits for its retry ends the loop.
    for (Poll(); state == EState::Connecting || !unanswered.empty(); Poll())
      if (!inbox->AwaitPacket(latest)) return;
  }

  const Options options;
  EState state = EState::Closed;
  std::multimap<std::string, Handler> handlers;
  int emitted = 0;

 private:
  void Take(const SocketIoPacket& packet) {
    using EKind = SocketIoPacket::EKind;
    switch (packet.kind) {
      case EKind::Opened:
        return socket->Send("40" + prefix +
                            (options.auth ? WellFormed(ToJson(options.auth(packet.values.AsText()))) : ""));
      case EKind::Connected:
        return OnConnected();
      case EKind::Event:
        return OnEvent(packet.values.AsList());
      case EKind::Acknowledgement:
        // Taken out of the map before it runs, so the handler may emit or close without disturbing
        // it. An unknown number is ignored.
        if (auto asked = unanswered.extract(packet.number)) Run(asked.mapped(), packet.values.AsList());
        return;
      case EKind::SentAway:
      case EKind::Refused:
        return OnEnded(EState::Closed, packet.values);
      case EKind::Closed:
        return OnEnded(options.reconnects ? EState::Waiting : EState::Closed, packet.values);
      case EKind::Unreadable:
        return LogOnce(ELog::Warning, options.address.Root() + " sent an unreadable frame");
    }
  }

  void OnConnected() {
    // A connect packet in another state would otherwise raise "connect" a second time.
    if (state != EState::Connecting) return;
    state = EState::Connected;
    failures = 0;
    Raise("connect");
  }

  void OnEvent(const Data::List& values) {
    const std::string& event = values[0].AsText();
    // A server's event with one of these names is dropped, so that handlers hear them only for
    // changes of the connection itself.
    const bool isOurs =
        event == "connect" || event == "disconnect" || event == "connect_error" || event == "reconnecting";
    if (state == EState::Connected && !isOurs) Raise(event, {values.begin() + 1, values.end()});
  }

  void OnEnded(EState next, const Data& why) {
    std::uniform_real_distribution<double> varied(1 - options.waitVaries, 1 + options.waitVaries);
    // With the defaults the waits are 1, 2 and 4 seconds, each times 0.5 to 1.5, and the limit of
    // 5 applies after that: the third lies between 2 and 5. The exponent stops at 16, however long
    // the failures go on. The variation spreads out clients that lost the same server together.
    const double wait = std::ldexp(options.firstWait, std::min(failures++, 16)) * varied(chance);
    retryAt = RealTime() + std::min(wait, options.longestWait);
    // End runs before the event is raised, so a handler may call Open right away.
    Raise(End(next) ? "disconnect" : "connect_error", {why});
  }

  // Answers whether it was connected.
  bool End(EState next) {
    socket.reset();
    inbox.reset();
    // These handlers are dropped without being run, as their answers can't come over another
    // connection.
    unanswered.clear();
    return std::exchange(state, next) == EState::Connected;
  }

  void Raise(const std::string& event, const Data::List& values = {}) {
    // Copies, because a handler may add others or destroy the SocketIo. Its destructor empties
    // `handlers`, and the check in the loop then stops the rest.
    std::vector<Handler> now;
    for (auto [at, end] = handlers.equal_range(event); at != end; ++at) now.push_back(at->second);
    for (const Handler& handler : now)
      if (!handlers.empty()) Run(handler, values);
  }

  // Whatever a handler throws is logged here, so the remaining handlers and packets still get
  // their turn.
  static void Run(const Handler& handler, const Data::List& values) try { handler(values); } catch (...) {
    LogException("a socket's handler");
  }

  const std::string prefix;
  std::shared_ptr<SocketIoInbox> inbox;
  std::unique_ptr<WebSocket> socket;
  std::map<int, Handler> unanswered;
  int failures = 0;  // since the last connect
  double retryAt = 0;
  std::minstd_rand chance{std::random_device()()};  // not the game's, whose draws must not depend on the network
};

// The sockets of a world.
class SocketIo::All {
 public:
  explicit All(World& world) {
    world.At(EPhase::Input, [this] {
      std::erase_if(clients, [](const auto& client) { return client.expired(); });
      // Goes by index because a handler may create a SocketIo, which adds to this vector and could
      // invalidate iterators. The locked pointer keeps the client alive through its Poll.
      for (size_t i = 0; i < clients.size(); ++i)
        if (const std::shared_ptr<Client> client = clients[i].lock()) client->Poll();
    });
  }
  std::vector<std::weak_ptr<Client>> clients;
};

const Data& SocketIo::Nth(const Data::List& values, size_t index) {
  // Static, so that the reference stays valid after the call.
  static const Data none;
  return index < values.size() ? values[index] : none;
}

SocketIo::SocketIo(Options options) : client(std::make_shared<Client>(std::move(options))) {
  World::Current().Part<All>().clients.push_back(client);
}

SocketIo::~SocketIo() {
  // Cleared first, so that Close finds nobody to tell of "disconnect".
  client->handlers.clear();
  client->Close();
}

void SocketIo::Open() { client->Open(); }
// The copy keeps the client alive if its "disconnect" handler destroys this SocketIo. AwaitAnswers
// below does the same.
void SocketIo::Close() { std::shared_ptr(client)->Close(); }
bool SocketIo::IsConnected() const { return client->state == Client::EState::Connected; }
void SocketIo::On(const std::string& event, Handler handler) { client->handlers.emplace(event, std::move(handler)); }
int SocketIo::Emitted() const { return client->emitted; }
void SocketIo::AwaitAnswers(double seconds) { std::shared_ptr(client)->AwaitAnswers(seconds); }

bool SocketIo::Emit(const std::string& event, Data::List values, Handler acknowledged) {
  return client->Emit(event, std::move(values), std::move(acknowledged));
}

}  // namespace engine
