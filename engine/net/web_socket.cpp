/*
 * Runs each WebSocket on a thread of its own, which looks up the host, connects, secures the line
 * if asked, upgrades it and then reads until the end. Outside calls are posted to that thread, so
 * the connection's state needs no locks. The listener is called there too: OnText for each text,
 * and OnClosed once at the end. Every failure leads to Cut, which stops the thread's loop. During
 * the upgrade the peer may also prove an identity by signing a random challenge.
 */
#include "engine/net/web_socket.h"

#define BOOST_ASIO_DISABLE_CONCEPTS
#define BOOST_ASIO_DISABLE_CO_AWAIT
#include <atomic>
#include <boost/asio/connect.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/websocket/stream.hpp>
#include <deque>
#include <functional>
#include <optional>
#include <random>

namespace engine {

namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
using asio::ip::tcp;
using Error = boost::system::error_code;

// A socket with or without TLS as one type, because Beast takes many seconds to compile for each.
class Wire {
 public:
  using executor_type = tcp::socket::executor_type;
  using Done = std::function<void(const Error&, size_t)>;

  explicit Wire(asio::io_context& context) : socket(context) {}

  void Secure(const std::string& host, std::function<void(const Error&)> done) {
    // May be local, because the session holds its own reference to the underlying context.
    asio::ssl::context rules(asio::ssl::context::tls_client);
    rules.set_default_verify_paths();
    rules.set_verify_mode(asio::ssl::verify_peer);
    SSL* session = tls.emplace(socket, rules).native_handle();
    SSL_set_min_proto_version(session, TLS1_2_VERSION);
    // Succeeds only for a numeric host, which the certificate must then name as such. Any other
    // host is checked as a name and also announced to the server, for which numbers are not
    // allowed.
    if (X509_VERIFY_PARAM_set1_ip_asc(SSL_get0_param(session), host.c_str()) != 1) {
      SSL_set1_host(session, host.c_str());
      SSL_set_tlsext_host_name(session, host.c_str());
    }
    tls->async_handshake(asio::ssl::stream_base::client, std::move(done));
  }

  // What Beast asks of a stream.
  executor_type get_executor() { return socket.get_executor(); }
  template <class Buffers, class Handler>
  void async_read_some(const Buffers& buffers, Handler handler) {
    // One call fills only the first buffer that has room. A stream may read less than asked, and
    // Beast calls again for the rest.
    Read(FirstOf<asio::mutable_buffer>(buffers), Erased(std::move(handler)));
  }
  template <class Buffers, class Handler>
  void async_write_some(const Buffers& buffers, Handler handler) {
    // The copy must outlive the asynchronous write, so it is a member. One is enough, as Beast has
    // one write under way at a time.
    outgoing.resize(asio::buffer_size(buffers));  // head and text of a frame leave as one packet
    asio::buffer_copy(asio::buffer(outgoing), buffers);
    Write(Erased(std::move(handler)));
  }
  // Beast finds this and the next function by the type of the stream. The handler is posted,
  // because it must not run inside the call that starts the operation.
  template <class Handler>
  friend void async_teardown(beast::role_type, Wire& wire, Handler handler) {
    beast_close_socket(wire);
    asio::post(wire.get_executor(), [handler = std::move(handler)]() mutable { handler(Error()); });
  }
  friend void beast_close_socket(Wire& wire) {
    Error ignored;
    wire.socket.close(ignored);
  }

  tcp::socket socket;

 private:
  template <class Buffer, class Buffers>
  static Buffer FirstOf(const Buffers& buffers) {
    for (auto at = asio::buffer_sequence_begin(buffers); at != asio::buffer_sequence_end(buffers); ++at)
      if (Buffer(*at).size() > 0) return *at;
    return {};
  }
  template <class Handler>
  static Done Erased(Handler handler) {
    // std::function demands something copyable, but Beast's handlers can only be moved. A shared
    // pointer to the handler can be copied.
    return [kept = std::make_shared<Handler>(std::move(handler))](const Error& error, size_t count) {
      (*kept)(error, count);
    };
  }
  void Read(asio::mutable_buffer into, Done done) {
    tls ? tls->async_read_some(into, std::move(done)) : socket.async_read_some(into, std::move(done));
  }
  void Write(Done done) {
    const asio::const_buffer bytes = asio::buffer(outgoing);
    tls ? tls->async_write_some(bytes, std::move(done)) : socket.async_write_some(bytes, std::move(done));
  }

  // Empty until Secure. It only refers to `socket`, which carries the bytes either way.
  std::optional<asio::ssl::stream<tcp::socket&>> tls;
  std::string outgoing;
};

// Fresh for each connection, so a signature recorded from an earlier one does not fit.
std::string NewChallenge() {
  std::random_device chance;
  std::string challenge;
  for (int part = 0; part < 4; ++part) challenge += std::to_string(chance()) + ".";
  return challenge;
}

std::basic_string<unsigned char> BytesOf(const std::string& digits) {
  std::basic_string<unsigned char> bytes(digits.size(), 0);
  size_t count = 0;
  // Digits that are not proper hexadecimal give no bytes at all, rather than those before the
  // mistake.
  if (!OPENSSL_hexstr2buf_ex(bytes.data(), bytes.size(), &count, digits.c_str(), 0)) count = 0;
  return bytes.substr(0, count);
}

// The answer is "KEY SIGNATURE", in hexadecimal digits. Empty when it proves nothing.
std::string ProvenIdentity(const std::string& answer, const std::string& challenge) {
  const std::string name = answer.substr(0, answer.find(' '));
  // Without a space the name is the whole answer; the minimum then keeps the start within the
  // text, and the signature is empty.
  const auto key = BytesOf(name), signature = BytesOf(answer.substr(std::min(name.size() + 1, answer.size())));
  const std::unique_ptr<EVP_PKEY, void (*)(EVP_PKEY*)> peer(
      EVP_PKEY_new_raw_public_key(EVP_PKEY_ED25519, nullptr, key.data(), key.size()), EVP_PKEY_free);
  const std::unique_ptr<EVP_MD_CTX, void (*)(EVP_MD_CTX*)> check(EVP_MD_CTX_new(), EVP_MD_CTX_free);
  const auto* signedText = reinterpret_cast<const unsigned char*>(challenge.data());
  // A key of the wrong length gives no `peer`. The name must also consist of just the key's
  // digits, two for each byte, because it is what counts as the identity afterwards.
  const bool isProven =
      peer && name.size() == 2 * key.size() &&
      EVP_DigestVerifyInit(check.get(), nullptr, nullptr, nullptr, peer.get()) == 1 &&
      EVP_DigestVerify(check.get(), signature.data(), signature.size(), signedText, challenge.size()) == 1;
  return isProven ? name : "";
}

}  // namespace

// All but Post and `isLookingUp` belongs to the thread in Run. Each step starts the next from its
// completion handler.
class WebSocket::Connection final : public Line {
 public:
  Connection(WebAddress address, double seconds, std::shared_ptr<Listener> listener)
      : address(std::move(address)), listener(std::move(listener)), silence(seconds) {}

  // The thread's work, until the connection has ended.
  void Run() try {
    Error error;
    // This lookup blocks and can't be interrupted, and the silence limit does not cover it.
    // `isLookingUp` tells the destructor so.
    const auto places = tcp::resolver(context).resolve(address.host, std::to_string(address.port), error);
    isLookingUp = false;
    if (Failed(error)) return;
    // One limit covers connecting, TLS and the upgrade together, since the first renewal comes
    // with the first message.
    Watch();
    asio::async_connect(Socket(), places, [this](const Error& error, const tcp::endpoint&) {
      if (!Failed(error)) OnConnected();
    });
    // Returns after Cut has stopped the context. An exception from a handler also comes out here
    // and ends the connection below.
    context.run();
  } catch (const std::exception& trouble) {
    Cut(trouble.what());
  }

  // From any thread.
  void Post(std::function<void()> work) { asio::post(context, std::move(work)); }
  std::atomic<bool> isLookingUp = true;

  const std::string& Identity() const override { return identity; }
  void Send(std::string text) override {
    outbox.push_back(std::move(text));
    // With more than one text in the outbox a write is already running, and its handler goes on
    // with the next. Before the upgrade, texts just gather.
    if (isOpen && outbox.size() == 1) Write();
  }
  void AllowSilence(double seconds) override {
    silence = seconds;
    Watch();
  }
  void Cut(const std::string& why) override {
    // Only the first call counts, so the listener hears of one end with its first reason. The flag
    // is set before anything else, in case the listener calls back.
    if (std::exchange(hasEnded, true)) return;
    beast_close_socket(stream.next_layer());
    context.stop();
    listener->OnClosed(why);
  }
  void Finish() {
    // With nothing left to write, or no open line to write to, it ends at once. Otherwise the
    // outbox has a tenth of a second to empty.
    if (!isOpen || outbox.empty()) return Cut("closed");
    AllowSilence(0.1);
    // Set after AllowSilence, because Watch does nothing from here on. So messages that still
    // arrive can't extend the last tenth.
    isFinishing = true;
  }

 private:
  tcp::socket& Socket() { return stream.next_layer().socket; }

  bool Failed(const Error& error) {
    if (error) Cut(error.message());
    // Also true after an end without an error of its own, so a handler that still runs stops
    // there.
    return hasEnded;
  }

  void Watch() {
    if (isFinishing) return;
    // A new deadline cancels the wait before it, whose handler then gets an error and does
    // nothing.
    watch.expires_after(std::chrono::milliseconds(static_cast<int64_t>(silence * 1000)));
    watch.async_wait([this](const Error& replaced) {
      if (!replaced) Cut("the peer is silent");
    });
  }

  void OnConnected() {
    Error ignored;
    // Small frames leave at once instead of waiting to be joined with later ones.
    Socket().set_option(tcp::no_delay(true), ignored);
    if (!address.isSecure) return Upgrade();
    stream.next_layer().Secure(address.host, [this](const Error& error) {
      if (!Failed(error)) Upgrade();
    });
  }

  void Upgrade() {
    // A longer message makes the read fail, which ends the connection.
    stream.read_message_max(LARGEST_TEXT);
    stream.auto_fragment(false);
    stream.set_option(beast::websocket::stream_base::decorator(
        [this](beast::websocket::request_type& request) { request.set("Peer-Challenge", challenge); }));
    stream.async_handshake(answer, address.HostAndPort(), address.path, [this](const Error& error) {
      if (Failed(error)) return;
      // Known before the first read, so the listener can ask for it from its first text on. It
      // stays empty when the peer proves nothing.
      identity = ProvenIdentity(std::string(answer["Peer-Identity"]), challenge);
      isOpen = true;
      if (!outbox.empty()) Write();
      Read();
    });
  }

  void Read() {
    stream.async_read(inbox, [this](const Error& error, size_t count) {
      if (Failed(error)) return;
      // Only a complete message renews the limit, not the WebSocket's own pings.
      Watch();
      // The text is a view into `inbox`, gone after the call, so a listener must copy what it
      // keeps. Binary messages are passed over.
      if (stream.got_text()) listener->OnText(*this, {static_cast<const char*>(inbox.data().data()), count});
      inbox.clear();
      // The listener may have cut the line in OnText.
      if (!hasEnded) Read();
    });
  }

  void Write() {
    // The front stays in place until it is written. Appending to a deque doesn't move its
    // elements, so Send may go on meanwhile.
    stream.async_write(asio::buffer(outbox.front()), [this](const Error& error, size_t) {
      if (Failed(error)) return;
      outbox.pop_front();
      if (!outbox.empty())
        Write();
      else if (isFinishing)
        Cut("closed");
    });
  }

  const WebAddress address;
  const std::shared_ptr<Listener> listener;
  // Stands before the stream and the timer, which are built on it. The 1 tells Asio that a single
  // thread runs it.
  asio::io_context context{1};
  beast::websocket::stream<Wire, false> stream{context};
  asio::steady_timer watch{context};
  const std::string challenge = NewChallenge();
  beast::websocket::response_type answer;
  std::string identity;
  beast::flat_buffer inbox;
  std::deque<std::string> outbox;  // the first is being written
  double silence;
  bool isOpen = false, isFinishing = false, hasEnded = false;
};

WebSocket::WebSocket(WebAddress address, double seconds, std::shared_ptr<Listener> listener) {
  // Asked first, because the address is moved away in the next line.
  const bool needsNameServer = !address.IsNearby();
  connection = std::make_shared<Connection>(std::move(address), seconds, std::move(listener));
  connection->isLookingUp = needsNameServer;
  // The thread holds its own share of the connection, so it can finish after the WebSocket is
  // gone.
  thread = std::thread([own = connection] { own->Run(); });
}

WebSocket::~WebSocket() {
  // A plain pointer will do, as the work lies in the connection's own context. A shared one there
  // would keep the connection alive through itself.
  connection->Post([own = connection.get()] { own->Finish(); });
  connection->isLookingUp ? thread.detach() : thread.join();  // no frame waits for a name server
}

void WebSocket::Send(std::string text) {
  connection->Post([own = connection.get(), text = std::move(text)]() mutable { own->Send(std::move(text)); });
}

}  // namespace engine
