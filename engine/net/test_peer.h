// The server's end of a WebSocket on this machine, which does only what the test says: for cuts, silence and broken
// frames. Each call waits until it is done.
#pragma once

#include <netinet/in.h>
#include <openssl/sha.h>
#include <openssl/ssl.h>
#include <poll.h>
#include <signal.h>
#include <unistd.h>

#include <string>

#include "engine/net/web_address.h"

namespace engine {

// Speaks just enough HTTP and WebSocket by hand to serve one caller at a time. Accept comes first;
// Send and Receive then use that caller until Cut or the next Accept.
class TestPeer {
 public:
  explicit TestPeer(SSL_CTX* secure = nullptr) : secure(secure) {
    // Writing to a caller that has hung up would otherwise kill the whole test process. The
    // setting holds for the process, not only for this object.
    signal(SIGPIPE, SIG_IGN);
    // The port is left at 0, so the system picks a free one, and getsockname reads it back for
    // `address`.
    sockaddr_in place{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof place;
    bind(listener, reinterpret_cast<sockaddr*>(&place), size);
    getsockname(listener, reinterpret_cast<sockaddr*>(&place), &size);
    listen(listener, 8);
    address = {secure != nullptr, "127.0.0.1", ntohs(place.sin_port)};
  }
  ~TestPeer() {
    Cut();
    close(listener);
  }
  TestPeer(const TestPeer&) = delete;

  WebAddress address;

  bool IsCalled(int milliseconds = 0) const {
    pollfd wanted{listener, POLLIN};
    return poll(&wanted, 1, milliseconds) > 0;
  }

  // False when nobody calls, or the caller hangs up.
  bool Accept() {
    Cut();
    if (!IsCalled(20'000)) return false;
    client = accept(listener, nullptr, nullptr);
    const timeval patience{.tv_sec = 20};
    // A caller that stays silent for 20 seconds makes Read fail instead of blocking the test
    // forever.
    setsockopt(client, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    if (secure && (!SSL_set_fd(session = SSL_new(secure), client) || SSL_accept(session) != 1)) return false;
    std::string request;
    // Read byte by byte, so that nothing behind the request's blank line is swallowed.
    for (std::string byte; !request.ends_with("\r\n\r\n"); request += byte)
      if ((byte = Read(1)).empty()) return false;
    // The header's name with its colon and space has 19 characters, and the key is 16 bytes in
    // Base64, which makes 24.
    const std::string key = request.substr(request.find("Sec-WebSocket-Key: ") + 19, 24);
    Write("HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: upgrade\r\nSec-WebSocket-Accept: " +
          Digest(key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11") + "\r\n\r\n");
    return true;
  }

  void Send(const std::string& text) {
    // Lengths below 126 fit into the second byte. There 126 announces two more bytes and 127
    // eight, highest first: 300 becomes 126, 1, 44.
    const int lengthBytes = text.size() < 126 ? 0 : text.size() < 65536 ? 2 : 8;
    std::string head{'\x81', static_cast<char>(lengthBytes == 0 ? text.size() : lengthBytes == 2 ? 126 : 127)};
    for (int byte = lengthBytes; byte-- > 0;) head += static_cast<char>(text.size() >> 8 * byte);
    Write(head + text);
  }

  bool HasSpoken() const {
    // Also true when the caller has hung up, in which case Receive gives an empty text.
    pollfd heard{client, POLLIN};
    return poll(&heard, 1, 1) > 0;
  }
  // A text of less than 126 bytes; empty when the caller has hung up.
  std::string Receive() {
    // A client's frame has two bytes of head and four of mask. The top bit of the second byte
    // marks the mask, the other seven are the length.
    const std::string head = Read(6);
    std::string text = head.empty() ? "" : Read(head[1] & 0x7f);
    for (size_t i = 0; i < text.size(); ++i) text[i] ^= head[2 + i % 4];
    return text;
  }

  void Cut() {
    // Ends without a closing frame or a TLS farewell, like a lost line. Both members are reset, so
    // a second call does nothing.
    SSL_free(std::exchange(session, nullptr));
    if (client >= 0) close(std::exchange(client, -1));
  }

 private:
  static std::string Digest(const std::string& text) {
    unsigned char hash[SHA_DIGEST_LENGTH], written[32];
    SHA1(reinterpret_cast<const unsigned char*>(text.data()), text.size(), hash);
    return {written, written + EVP_EncodeBlock(written, hash, sizeof hash)};
  }
  std::string Read(size_t count) {
    std::string bytes(count, 0);
    // A read may bring only a part, so it goes on until `count` bytes are there. An end, an error
    // or the time limit discards the part.
    for (ssize_t at = 0, got; at < std::ssize(bytes); at += got)
      if ((got = session ? SSL_read(session, &bytes[at], count - at) : read(client, &bytes[at], count - at)) <= 0)
        return {};
    return bytes;
  }
  void Write(const std::string& bytes) {
    session ? SSL_write(session, bytes.data(), bytes.size()) : write(client, bytes.data(), bytes.size());
  }

  // Borrowed: whoever made the context keeps it alive as long as this peer.
  SSL_CTX* secure;
  SSL* session = nullptr;
  int listener = socket(AF_INET, SOCK_STREAM, 0), client = -1;
};

}  // namespace engine
