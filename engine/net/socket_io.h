// A client of Socket.IO 5 over WebSocket. Events and acknowledgements arrive with the input of a frame; pings are
// answered also while the game stands still. Besides the server's events it raises "connect", "disconnect",
// "connect_error" and "reconnecting". An unreadable frame is logged and dropped.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/core/data.h"
#include "engine/net/web_address.h"

namespace engine {

class SocketIo {
 public:
  using Handler = std::function<void(const Data::List& values)>;  // Nth gives null for a value that is missing
  static const Data& Nth(const Data::List& values, size_t index);

  struct Options {
    WebAddress address;       // its path doesn't count: that is "/socket.io/"
    std::string space = "/";  // the namespace
    // What to show to the server, asked at each connect: by the identity that it proves, or empty without one.
    std::function<Data(const std::string& server)> auth;
    double connectSeconds = 60;
    // After a loss, but not after the server or Close sent it away. The wait doubles, and varies by that share.
    bool reconnects = true;
    double firstWait = 1, longestWait = 5, waitVaries = 0.5;
    size_t largestFrame = 1'000'000;  // that the server takes
  };

  explicit SocketIo(Options options);
  ~SocketIo();  // closes without an event; it may be destroyed in a handler of its own

  void Open();   // changes nothing while it is open or on its way
  void Close();  // raises "disconnect" if it was connected
  bool IsConnected() const;

  void On(const std::string& event, Handler handler);  // several run in the order added
  // False when it isn't connected or the frame is too large. An acknowledgement that the connection doesn't live to
  // see never comes.
  bool Emit(const std::string& event, Data::List values, Handler acknowledged = nullptr);
  int Emitted() const;  // so far

  // For tests and tools, whose frames outrun any server: takes what arrives until nothing is unanswered, or for that
  // many seconds of the wall's clock.
  void AwaitAnswers(double seconds);

 private:
  class Client;
  class All;
  std::shared_ptr<Client> client;
};

}  // namespace engine
