// One WebSocket connection for texts, on a thread of its own. A secure one checks certificate and name. A peer can
// prove who it is, at whatever address: it signs the handshake's "Peer-Challenge" with its key.
#pragma once

#include <memory>
#include <string>
#include <thread>

#include "engine/net/web_address.h"

namespace engine {

class WebSocket {
 public:
  static constexpr size_t LARGEST_TEXT = 4 * 1024 * 1024;  // a larger one from the peer ends the connection

  // The connection as its own thread sees it.
  class Line {
   public:
    virtual const std::string& Identity() const = 0;  // the key that the peer has proved to hold; empty without one
    virtual void Send(std::string text) = 0;
    virtual void AllowSilence(double seconds) = 0;  // from now on, between two texts of the peer
    virtual void Cut(const std::string& why) = 0;

   protected:
    ~Line() = default;
  };

  // Called on that thread, also while the game stands still.
  class Listener {
   public:
    virtual ~Listener() = default;
    virtual void OnText(Line& line, std::string_view text) = 0;
    virtual void OnClosed(const std::string& why) = 0;  // once, also when it never opened
  };

  // It is given up when the peer's first text isn't there after that many seconds.
  WebSocket(WebAddress address, double seconds, std::shared_ptr<Listener> listener);
  ~WebSocket();  // what was sent still leaves, if the peer takes it at once

  void Send(std::string text);  // well-formed UTF-8

 private:
  class Connection;
  std::shared_ptr<Connection> connection;
  std::thread thread;
};

}  // namespace engine
