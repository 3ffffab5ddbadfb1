#include "engine/net/web.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <functional>
#include <optional>
#include <thread>

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/net/web_pictures.h"
#include "engine/store/test_folder.h"

namespace engine {
namespace {

// A web server on this machine that answers every request with what `answer` makes of it.
class Server {
 public:
  explicit Server(std::function<std::string(const std::string&)> answer) : answer(std::move(answer)) {
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    bind(listener, reinterpret_cast<sockaddr*>(&address), size);
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    listen(listener, 8);
    url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    thread = std::thread([this] { Serve(); });
  }
  ~Server() {
    shutdown(listener, SHUT_RDWR);
    thread.join();
    close(listener);
  }
  std::string url;

 private:
  void Serve() {
    for (int client; (client = accept(listener, nullptr, nullptr)) >= 0; close(client)) {
      std::string reply = answer(ReadRequest(client));
      send(client, reply.data(), reply.size(), MSG_NOSIGNAL);
    }
  }
  static std::string ReadRequest(int client) {
    std::string text;
    char bytes[4096];
    for (size_t wanted = std::string::npos; text.size() < wanted;) {
      ssize_t count = recv(client, bytes, sizeof bytes, 0);
      if (count <= 0) break;
      text.append(bytes, static_cast<size_t>(count));
      size_t head = text.find("\r\n\r\n"), length = text.find("Content-Length: ");
      if (head != text.npos) wanted = head + 4 + (length < head ? std::stoul(text.substr(length + 16)) : 0);
    }
    return text;
  }

  std::function<std::string(const std::string&)> answer;
  int listener = socket(AF_INET, SOCK_STREAM, 0);
  std::thread thread;
};

std::string Page(const std::string& body, const std::string& status = "200 OK", const std::string& headers = "") {
  return "HTTP/1.1 " + status + "\r\n" + headers +
         "Connection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
}

struct WebTest : testing::Test {
  World world;
  Web& web = world.Part<Web>();
  std::string log;
  LogListener listener{[this](ELog, std::string_view text) { (log += text) += "\n"; }};

  WebAnswer Get(WebRequest request) {
    std::optional<WebAnswer> got;
    web.Ask(std::move(request), [&](const WebAnswer& answer) { got = answer; });
    EXPECT_FALSE(got);  // never inside the call
    for (int i = 0; !got && i < 5000; ++i) {
      usleep(1000);
      world.Frame(0);
    }
    return got.value_or(WebAnswer{.error = "never answered"});
  }
};

TEST_F(WebTest, FormsArriveAndAnswersComeBack) {
  Server server([](const std::string& request) { return Page(request); });
  WebAnswer answer = Get({.url = server.url + "/api/match", .form = {{"room", "pvp"}, {"Atk", "1,5 & ü"}}});
  EXPECT_TRUE(answer.IsGood()) << answer.error;
  EXPECT_EQ(answer.body.find("POST /api/match "), 0u);
  EXPECT_TRUE(answer.body.ends_with("\r\n\r\nroom=pvp&Atk=1%2C5%20%26%20%C3%BC")) << answer.body;
}

TEST_F(WebTest, BadAnswersSayWhyAndTheLogKeepsSecrets) {
  Server server([](const std::string& request) {
    if (request.find("/file") != request.npos) return Page("", "302 Found", "Location: file:///etc/passwd\r\n");
    if (request.find("/large") != request.npos) return Page(std::string(5000, 'x'));
    if (request.find("/slow") != request.npos) usleep(100'000);
    return Page("no such page", "404 Not Found");
  });
  struct {
    std::string url;
    int status;
    double seconds = 15;
  } cases[] = {
      {server.url + "/slow?token=secret", 0, 0.02},
      {server.url + "/none?token=secret", 404},
      {server.url + "/large?token=secret", 200},
      {server.url + "/file?token=secret", 302},
      {"file:///etc/passwd?secret", 0},
      {"http://player:secret@127.0.0.1:1/secret", 0},
  };
  for (const auto& c : cases) {
    WebAnswer answer = Get({.url = c.url, .seconds = c.seconds, .size = 1000});
    EXPECT_FALSE(answer.IsGood()) << c.url;
    EXPECT_EQ(answer.status, c.status) << c.url;
    EXPECT_EQ(answer.body.find("root:"), std::string::npos);
  }
  EXPECT_NE(log.find("127.0.0.1"), std::string::npos);
  EXPECT_EQ(log.find("secret"), std::string::npos) << log;
}

TEST_F(WebTest, PicturesAreKeptForTheNextTimeAndForTimesWithoutANetwork) {
  TestDataFolder folder;
  std::string sent;  // the last answer's
  int asked = 0;
  Server server([&](const std::string&) {
    ++asked;
    return Page(sent);
  });
  struct Case {
    std::string sends;
    double maxAge;
    float width;  // 0 for no picture
    int asked;
  };
  auto square = [](int size) { return "<svg viewBox='0 0 " + std::to_string(size) + " 9'/>"; };
  for (const Case& c : {Case{"", 100, 0, 1}, Case{square(20), 100, 20, 2}, Case{square(30), 100, 20, 2},
                        Case{"no picture", 0, 20, 3}, Case{square(30), 0, 30, 4}}) {
    sent = c.sends;
    std::optional<Asset<Picture>> got;
    AskPicture(
        server.url + "/face", [&](const Asset<Picture>& picture) { got = picture; }, c.maxAge);
    EXPECT_FALSE(got);
    for (int i = 0; !got && i < 5000; ++i) {
      usleep(1000);
      world.Frame(0);
    }
    ASSERT_TRUE(got);
    EXPECT_EQ(*got ? (*got)->Size().x : 0, c.width);
    EXPECT_EQ(asked, c.asked);
  }
}

TEST_F(WebTest, AnswersForADestroyedAskerAreDropped) {
  Server server([](const std::string&) { return Page("late"); });
  struct Asker : Referable {};
  auto asker = std::make_unique<Asker>();
  bool answered = false;
  web.Ask({.url = server.url}, {asker.get(), [&](const WebAnswer&) { answered = true; }});
  asker.reset();
  Get({.url = server.url});  // by now the first would have come
  EXPECT_FALSE(answered);
}

}  // namespace
}  // namespace engine
