// A seat in a realtime room of a server, one at a time: a connection of its own, which never comes back by itself.
//
//   client.On<Scores>("SCORES", [this](const Scores& scores) { Show(scores); });
//   client.Join(EJoin::JoinOrCreate, "race", {}, [this](bool isIn) { if (isIn) client.Send("READY", Ready{}); });
//
// Handlers stay over all joins, and may destroy the client.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>

#include "engine/core/answer.h"
#include "engine/core/fields.h"
#include "engine/net/socket_io.h"
#include "engine/time/timer.h"

namespace engine {

enum class EJoin { JoinOrCreate, ById, Create };

class RoomClient : public Referable {
 public:
  static constexpr int LEFT = 1005, LOST = 1006;  // all other codes of leaving are the server's

  // The options are asked at each join; without any there is no server, and the join fails.
  explicit RoomClient(std::function<std::optional<SocketIo::Options>()> server);

  // Each answers once, in a later frame, unless Leave or a new Join comes first. Join gives up the seat that it has.
  void Join(EJoin how, const std::string& nameOrId, Data options, Reply<bool> done);
  // Takes the last seat again. It fails while the client is in the room, or on its way there.
  void Rejoin(Reply<bool> done);
  // With consent the seat is given up; without, the server keeps it for a while. OnLeave runs inside the call.
  void Leave(bool consented);

  bool IsJoined() const { return isJoined; }
  const std::string& RoomId() const { return roomId; }  // both of the last join
  const std::string& SessionId() const { return sessionId; }
  template <class T>
  T State() const {
    T record{};
    Read(state, FieldTypeOf<T>(), &record);
    return record;
  }

  // Outside a room nothing is sent.
  void Send(const std::string& type, Data record = Data::Members{});
  template <class T>
    requires requires { &T::Fields; }
  void Send(const std::string& type, const T& record) {
    Send(type, WriteValue(record));
  }
  // One handler a type. A record that can't be read is dropped.
  template <class T>
  void On(const std::string& type, std::function<void(const T&)> handler) {
    handlers[type] = [handler = std::move(handler)](const Data& sent) {
      if (T record{}; Read(sent, FieldTypeOf<T>(), &record)) handler(record);
    };
  }
  std::function<void(int code)> OnLeave;

  // The round trip in milliseconds, 1 at least. Outside a room, and when it is left meanwhile, no answer comes.
  void Ping(Reply<int> answered);

  // For tests and tools, whose frames outrun any server: takes all that it has sent to this world's rooms so far.
  static void AwaitAll(double seconds);

 private:
  static bool Read(const Data& sent, const FieldType& type, void* into);
  void Enter(const char* event, Data request, Reply<bool> done);
  void Listen();
  void OnAnswer(const Data& answer);
  void End(int code);

  std::function<std::optional<SocketIo::Options>()> server;
  std::shared_ptr<SocketIo> socket;
  std::map<std::string, std::function<void(const Data&)>> handlers;
  Reply<bool> entering;
  Timer patience;
  std::string roomId, sessionId;
  Data state;
  bool isJoined = false;
};

}  // namespace engine
