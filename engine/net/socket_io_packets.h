// The network thread's half of SocketIo: reads frames, answers pings, and keeps the rest for the game's thread.
#pragma once

#include <chrono>
#include <condition_variable>
#include <mutex>
#include <vector>

#include "engine/core/data.h"
#include "engine/net/web_socket.h"

namespace engine {

struct SocketIoPacket {
  // The first five as the wire numbers them. Opened comes before them all, with the peer's identity.
  enum class EKind { Connected, SentAway, Event, Acknowledgement, Refused, Unreadable, Closed, Opened };
  EKind kind = EKind::Unreadable;
  int number = -1;  // of the request
  Data values;
};

class SocketIoInbox : public WebSocket::Listener {
 public:
  // `prefix` is what stands for the namespace in a frame: nothing, or like "/rooms,".
  explicit SocketIoInbox(std::string prefix) : prefix(std::move(prefix)) {}

  std::vector<SocketIoPacket> Take();
  bool AwaitPacket(std::chrono::steady_clock::time_point latest);

  void OnText(WebSocket::Line& line, std::string_view text) override;
  void OnClosed(const std::string& why) override;

 private:
  void OnOpened(WebSocket::Line& line, std::string_view json);
  SocketIoPacket Read(std::string_view text) const;
  bool Keep(SocketIoPacket packet, size_t bytes);

  const std::string prefix;
  std::mutex mutex;
  std::condition_variable arrived;
  std::vector<SocketIoPacket> waiting;
  size_t waitingBytes = 0;
};

}  // namespace engine
