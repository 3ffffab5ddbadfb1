/*
 * Drives a real SocketIo client against a scripted peer on this machine and checks both what goes
 * over the wire and what the game hears. A test lets the peer speak, then runs the world's frames
 * until a handler has added its event to one shared string, which it compares and empties. Further
 * tests cover certificates and which addresses may carry secrets.
 */
#include "engine/net/socket_io.h"

#include <gtest/gtest.h>
#include <openssl/pem.h>

#include <random>
#include <thread>

#include "engine/core/test_complaints.h"
#include "engine/core/world.h"
#include "engine/net/test_peer.h"
#include "engine/net/web_socket.h"
#include "engine/store/test_folder.h"

namespace engine {
namespace {

// A client together with the server's end it talks to. The constructor already opens the socket,
// but the peer must accept before the handshake can go on, which Welcome does.
struct Call {
  explicit Call(SSL_CTX* secure = nullptr, std::string space = "/", const char* host = "127.0.0.1") : peer(secure) {
    peer.address.host = host;
    socket.emplace(SocketIo::Options{.address = peer.address, .space = space, .auth = [](const auto&) {
                                       return Data::Members{{"a", 1}};
                                     }});
    for (const char* event : {"connect", "disconnect", "connect_error", "reconnecting"})
      socket->On(event, [this, event](const Data::List&) { (heard += event) += ";"; });
    socket->On("news", [this](const Data::List& values) { heard += ToJson(Data(values)) + ";"; });
    socket->Open();
  }

  // Answers the client's first frame.
  std::string Welcome(const std::string& prefix = "", const std::string& terms = "{}") {
    // The order is that of the protocol: the WebSocket handshake, the server's opening with its
    // terms, the client's request for its namespace, the server's consent. Frames must run in
    // between, or the client would not react to the opening.
    EXPECT_TRUE(peer.Accept());
    peer.Send("0" + terms);
    while (!peer.HasSpoken()) world.Frame(0);
    const std::string first = peer.Receive();
    peer.Send("40" + prefix + "{}");
    EXPECT_TRUE(Hear().starts_with("connect;"));
    return first;
  }

  // The next that the game hears, while its clock stands still.
  std::string Hear() {
    // Gives up after 20,000 rounds of at least a millisecond each, so a missing event fails the
    // test instead of hanging it.
    for (int waited = 0; heard.empty() && waited < 20'000; ++waited) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      world.Frame(0);
    }
    return std::exchange(heard, "");
  }

  // Members are destroyed from the last to the first, so the socket goes while its peer and the
  // world still exist.
  World world;
  TestPeer peer;
  std::optional<SocketIo> socket;
  std::string heard;
};

TEST(SocketIo, SpeaksInItsNamespaceAndAnswersPingsWithoutAFrame) {
  for (const auto& [space, prefix] : {std::pair<std::string, std::string>{"/", ""}, {"/rooms", "/rooms,"}}) {
    Call call(nullptr, space);
    // Refused before the connection stands. The next line also proves that nothing of it was kept,
    // because the first frame to arrive is the request for the namespace.
    EXPECT_FALSE(call.socket->Emit("early", {}));
    EXPECT_EQ(call.Welcome(prefix), "40" + prefix + R"({"a":1})");
    // No frame of the world runs between the ping and its answer, so the answer can only come from
    // the network thread.
    call.peer.Send("2");
    EXPECT_EQ(call.peer.Receive(), "3");

    call.socket->Emit("ask", {5}, [&](const Data::List& values) { call.heard += ToJson(SocketIo::Nth(values, 0)); });
    EXPECT_EQ(call.peer.Receive(), "42" + prefix + R"(1["ask",5])");
    // The request had the number 1. An answer to the unknown 9 and a second answer to 1 must both
    // be ignored, so "6" is heard and the next Hear finds only the news.
    for (const char* answer : {"9[0]", "1[6]", "1[7]"}) call.peer.Send("43" + prefix + answer);
    EXPECT_EQ(call.Hear(), "6");
    call.peer.Send("42" + prefix + R"(["news",1,"ä"])");
    EXPECT_EQ(call.Hear(), R"([1,"ä"];)");

    // What was sent just before the socket's end still arrives, followed by the goodbye to the
    // namespace.
    call.socket->Emit("bye", {});
    call.socket.reset();
    EXPECT_EQ(call.peer.Receive(), "42" + prefix + R"(["bye"])");
    EXPECT_EQ(call.peer.Receive(), "41" + prefix);
  }
}

TEST(SocketIo, ComesBackAfterALossButNotAfterBeingSentAway) {
  Call call;
  call.Welcome();
  // The new attempt must come later than 0.49 and no later than 0.49 + 1.02 = 1.51 seconds after
  // the loss, in the world's time.
  auto expectReturn = [&](const std::string& terms = "{}") {
    call.world.Frame(0.49);
    EXPECT_EQ(call.heard, "");
    call.world.Frame(1.02);
    EXPECT_EQ(call.Hear(), "reconnecting;");
    call.Welcome("", terms);
  };
  call.peer.Cut();
  EXPECT_EQ(call.Hear(), "disconnect;");
  expectReturn();

  // 30 + 30 milliseconds allow 0.06 seconds of silence, just above the lowest limit of 0.05. The
  // peer then says nothing more, and the client ends the connection itself.
  call.peer.Send(R"(0{"pingInterval":30,"pingTimeout":30})");
  EXPECT_EQ(call.Hear(), "disconnect;") << "silence";
  expectReturn();

  call.peer.Send(std::string(WebSocket::LARGEST_TEXT + 1, 'x'));
  call.peer.Cut();
  EXPECT_EQ(call.Hear(), "disconnect;");
  expectReturn();

  // Here the server ends the namespace on purpose, so no "reconnecting" may follow, however long
  // the frames run.
  call.peer.Send("41");
  EXPECT_EQ(call.Hear(), "disconnect;");
  call.world.Frames(3, 60);
  EXPECT_EQ(call.heard, "");
}

TEST(SocketIo, SpoiledFramesAreDropped) {
  Call call;
  ExpectComplaint("sent an unreadable frame");
  call.Welcome();
  // Seeds for the spoiling, some of which are unwelcome even when whole: a number that overflows,
  // a foreign namespace, an event named like one of the socket's own, a kind above 4, and lists
  // nested 300 deep.
  const std::string GOOD[] = {R"(42["other",{"a":[1,2.5e3,"b"]}])",
                              R"(4399999999999999999999[null])",
                              R"(42/x,["news"])",
                              R"(42["disconnect"])",
                              R"(451-["news",{"_placeholder":true}])",
                              "42" + std::string(300, '[')};
  // The generator has its default seed, so each run sends the same frames.
  std::minstd_rand chance;
  for (int sent = 0; sent < 10'000; ++sent) {
    std::string frame = GOOD[chance() % std::size(GOOD)];
    // The first two characters stay as they are. Otherwise a frame could turn into "41" and end
    // the session that the test needs to survive.
    frame[2 + chance() % (frame.size() - 2)] = "[]{}\"\\-9"[chance() % 8];
    call.peer.Send(chance() % 2 ? frame : frame.substr(0, chance() % frame.size()));
  }
  // The first thing heard after the whole flood must be this, which shows both that the connection
  // lives and that no spoiled frame reached a handler.
  call.peer.Send(R"(42["news","still here"])");
  EXPECT_EQ(call.Hear(), R"(["still here"];)");
}

// A server's context with a certificate for "localhost" that signs itself, which is also written to the file.
std::shared_ptr<SSL_CTX> Certified(const std::string& file) {
  const std::shared_ptr<EVP_PKEY> key(EVP_EC_gen("P-256"), EVP_PKEY_free);
  const std::shared_ptr<X509> certificate(X509_new(), X509_free);
  X509_NAME* name = X509_get_subject_name(certificate.get());
  // The certificate has no alternative names, and OpenSSL then compares the host with this common
  // name.
  X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("localhost"), -1, -1, 0);
  X509_set_issuer_name(certificate.get(), name);
  X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -3600);
  X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
  X509_set_pubkey(certificate.get(), key.get());
  // Signing comes last because the signature covers all the fields set above.
  X509_sign(certificate.get(), key.get(), EVP_sha256());
  PEM_write_X509(std::shared_ptr<FILE>(fopen(file.c_str(), "w"), fclose).get(), certificate.get());
  const std::shared_ptr<SSL_CTX> context(SSL_CTX_new(TLS_server_method()), SSL_CTX_free);
  // The context takes its own references, so the key and the certificate may be released when this
  // function returns.
  SSL_CTX_use_certificate(context.get(), certificate.get());
  SSL_CTX_use_PrivateKey(context.get(), key.get());
  return context;
}

TEST(SocketIo, OverTlsOnlyATrustedCertificateOfThatNameIsTaken) {
  TestFolder folder;
  const auto trusted = Certified(folder / "trusted.pem"), forged = Certified(folder / "forged.pem");
  // OpenSSL looks here for its default trusted certificates, which makes the first certificate the
  // only one trusted from a file.
  setenv("SSL_CERT_FILE", (folder / "trusted.pem").c_str(), true);
  Call(trusted.get(), "/", "localhost").Welcome();
  // The first pair has the right name but an unknown signer, the second a known signer but a
  // numeric host that the certificate does not name.
  for (const auto& [context, host] : {std::pair{forged, "localhost"}, {trusted, "127.0.0.1"}}) {
    Call call(context.get(), "/", host);
    EXPECT_FALSE(call.peer.Accept());
    EXPECT_EQ(call.Hear(), "connect_error;");
  }
  unsetenv("SSL_CERT_FILE");
}

TEST(WebAddress, SecretsGoInTheClearOnlyNearby) {
  for (const char* url : {"http://127.0.0.1:1168/socket.io/", "ws://LocalHost", "http://[::1]:80", "http://172.31.0.9",
                          "http://192.168.1.20:1168", "https://example.org"})
    EXPECT_TRUE(WebAddress::Parse(url).value().IsSafeForSecrets()) << url;
  for (const char* url :
       {"http://example.org", "http://172.32.0.9", "http://127.0.0.1.example.org", "http://[2001:db8::1]"})
    EXPECT_FALSE(WebAddress::Parse(url).value().IsSafeForSecrets()) << url;
  // None of these is an address at all: a wrong scheme, no host, something other than a number as
  // port, port 0, or a bracket left open.
  for (const char* url : {"", "file:///etc", "http://", "http://127.0.0.1:80@example.org", "http://a:0", "http://[::1"})
    EXPECT_FALSE(WebAddress::Parse(url)) << url;
}

}  // namespace
}  // namespace engine
