/*
 * Takes and gives up a seat in a room, with a new Socket.IO connection for each try. Join and
 * Rejoin go through Enter, which connects and sends the request; OnAnswer then fills in the seat.
 * Failures and departures end in End, where isJoined decides who hears of it: `entering` gets
 * false before the seat is taken, OnLeave gets the code after. The ids of room and seat survive
 * End, because Rejoin needs them.
 */
#include "engine/net/room_client.h"

#include <chrono>

#include "engine/core/world.h"

namespace engine {

static constexpr double SECONDS_TO_ENTER = 8;

namespace {
// Weak, so that this list, kept for AwaitAll, doesn't hold a connection open after its client has
// dropped it.
struct OpenRooms {
  explicit OpenRooms(World&) {}
  std::vector<std::weak_ptr<SocketIo>> sockets;
};
// A field that kept its default would pass for a score or a boss's hit points of 0.
struct RecordReader : FieldReader {
  RecordReader() : FieldReader("a message of a room", false) {}
  void Complain(const std::string& what) override {
    isSpoiled = true;
    FieldReader::Complain(what);
  }
  bool isSpoiled = false;
};

}  // namespace

// Posted instead of called, so that `done` doesn't run inside the call that failed.
static void FailLater(Reply<bool> done) {
  World::Current().Part<Answers>().Post([done] { done(false); });
}

RoomClient::RoomClient(std::function<std::optional<SocketIo::Options>()> server) : server(std::move(server)) {}

void RoomClient::Join(EJoin how, const std::string& nameOrId, Data options, Reply<bool> done) {
  // Also empties `entering`, so an earlier join still under way never answers.
  Leave(true);
  Enter("join", Data::Members{{"how", static_cast<int>(how)}, {"name", nameOrId}, {"options", std::move(options)}},
        std::move(done));
}

void RoomClient::Rejoin(Reply<bool> done) {
  // A socket exists from Enter until End, so it stands for being in the room or on the way there.
  if (socket || sessionId.empty()) return FailLater({this, [done](bool isIn) { done(isIn); }});
  Enter("rejoin", Data::Members{{"room", roomId}, {"seat", sessionId}}, std::move(done));
}

void RoomClient::Enter(const char* event, Data request, Reply<bool> done) {
  std::optional<SocketIo::Options> options = server();
  if (!options) return FailLater({this, [done](bool isIn) { done(isIn); }});
  options->space = "/rooms";
  // The seat goes with the connection; coming back is left to Rejoin.
  options->reconnects = false;
  socket = std::make_shared<SocketIo>(std::move(*options));
  auto& open = World::Current().Part<OpenRooms>().sockets;
  std::erase_if(open, [](const auto& other) { return other.expired(); });
  open.push_back(socket);

  entering = std::move(done);
  // One limit for connecting and for the server's answer together. OnAnswer and End stop it.
  patience = After(RealSeconds(SECONDS_TO_ENTER), {this, [this] { End(LOST); }});
  // The request has to wait for "connect", since Emit sends nothing before that.
  socket->On("connect", [this, event, request](const auto&) {
    socket->Emit(event, {request}, [this](const Data::List& values) { OnAnswer(SocketIo::Nth(values, 0)); });
  });
  Listen();
  socket->Open();
}

void RoomClient::Listen() {
  for (const char* event : {"connect_error", "disconnect"}) socket->On(event, [this](const auto&) { End(LOST); });
  socket->On("leave",
             [this](const Data::List& values) { End(static_cast<int>(SocketIo::Nth(values, 0).AsInt(LOST))); });
  // Only the fields that are sent are replaced; the others keep their values from the answer to
  // the join or from earlier changes.
  socket->On("state", [this](const Data::List& values) {
    for (const auto& [field, value] : SocketIo::Nth(values, 0).AsObject()) state.Set(field, value);
  });
  socket->On("message", [this](const Data::List& values) {
    const auto found = handlers.find(SocketIo::Nth(values, 0).AsText());
    // Runs a copy, because the handler may replace itself through On or destroy the client
    // together with the map.
    if (isJoined && found != handlers.end()) std::function(found->second)(SocketIo::Nth(values, 1));
  });
}

void RoomClient::OnAnswer(const Data& answer) {
  if (answer["seat"].AsText().empty()) return End(LOST);
  patience.Stop();
  roomId = answer["room"].AsText();
  sessionId = answer["seat"].AsText();
  state = answer["state"].AsObject();
  isJoined = true;
  // The seat is complete before the reply runs, so the reply can send at once. Nothing of the
  // client is touched afterwards, as it may be gone.
  std::exchange(entering, {})(true);
}

// "leave" must go out before End drops the socket. Emptying `entering` keeps End from answering a
// join that was given up.
void RoomClient::Leave(bool consented) {
  if (isJoined && consented) socket->Emit("leave", {});
  entering = {};
  End(LEFT);
}

// The state is cleared before anyone is told, so the callback may join again. OnLeave is copied
// first, since the callback may replace it or destroy the client.
void RoomClient::End(int code) {
  patience.Stop();
  socket.reset();
  if (!std::exchange(isJoined, false)) return std::exchange(entering, {})(false);
  if (const auto tell = OnLeave) tell(code);
}

void RoomClient::Send(const std::string& type, Data record) {
  if (isJoined) socket->Emit("message", {type, std::move(record)});
}

void RoomClient::Ping(Reply<int> answered) {
  using namespace std::chrono;
  if (!isJoined) return;
  socket->Emit("echo", {}, [answered, sent = steady_clock::now()](const auto&) {
    // A trip of 0.4 ms would be cut to 0, so it counts as 1.
    answered(std::max(1, static_cast<int>(duration_cast<milliseconds>(steady_clock::now() - sent).count())));
  });
}

bool RoomClient::Read(const Data& sent, const FieldType& type, void* into) {
  RecordReader reader;
  type.Read(into, sent, reader);
  return sent.IsObject() && reader.Fits() && !reader.isSpoiled;
}

// The server answers in order: behind its echo nothing is under way.
void RoomClient::AwaitAll(double seconds) {
  // A copy of the list, because handlers that run during the wait may enter rooms and change it.
  for (const std::weak_ptr<SocketIo>& open : std::vector(World::Current().Part<OpenRooms>().sockets)) {
    // The lock is released before the wait, so a handler that drops the socket really destroys it.
    // That is why the next line looks it up again.
    if (SocketIo* socket = open.lock().get()) socket->AwaitAnswers(seconds);
    if (SocketIo* socket = open.lock().get(); socket && socket->Emit("echo", {}, [](const auto&) {}))
      socket->AwaitAnswers(seconds);
  }
}

}  // namespace engine
