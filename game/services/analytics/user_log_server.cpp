/*
 * Builds one chain of loggers from a set of bit flags and hands the same chain to all callers. The
 * chain is itself an IUserLog that passes each call to its members in the order they were added.
 * One kind of member sends to the analytics service, the other writes a line to the log.
 */
#include "game/services/analytics/user_log_server.h"

#include <vector>

#include "engine/core/log.h"
#include "engine/device/analytics.h"
#include "engine/device/service.h"
#include "game/services/analytics/analytics.h"

namespace ZD {

namespace {

// The types are bits and can be joined: Debug | Firebase is 3 and gives both loggers. With 0 the
// chain would be empty and its calls would do nothing.
constexpr int SERVER_TYPE = UserLogServer::Firebase;

// Owns its loggers. With the interface they share, callers needn't know how many there are.
class MultiLogServer : public IUserLog {
 public:
  void Add(std::unique_ptr<IUserLog> server) { serverList.push_back(std::move(server)); }

  void LogEvent(const std::string& name, const LogParameters& parameters) override {
    for (const auto& server : serverList) server->LogEvent(name, parameters);
  }
  void LogSelectContent(const std::string& content, const LogParameters& parameters) override {
    for (const auto& server : serverList) server->LogSelectContent(content, parameters);
  }
  void LogScene(const std::string& sceneName) override {
    for (const auto& server : serverList) server->LogScene(sceneName);
  }

 private:
  std::vector<std::unique_ptr<IUserLog>> serverList;
};

// LogEvent goes straight to the service without asking IsLog, so callers such as WatchVideo ask
// first.
class FirebaseLogServer : public IUserLog {
 public:
  void LogEvent(const std::string& name, const LogParameters& parameters) override {
    engine::Service<engine::Analytics>().Log(name, parameters);
  }
  void LogSelectContent(const std::string& content, const LogParameters& parameters) override {
    // The content type comes first, followed by the caller's own parameters.
    LogParameters all{{"content_type", content}};
    all.insert(all.end(), parameters.begin(), parameters.end());
    // These two are sent twice with the same parameters: "quest" gives select_content_quest and
    // then select_content. Other contents give only the latter.
    const bool isConversion = content == "vip_system" || content == "quest";
    if (isConversion) LogEvent("select_content_" + content, all);
    LogEvent("select_content", all);
  }
  void LogScene(const std::string& sceneName) override { Analytics::LogSceneName(sceneName); }
};

// Contents and scenes pass through LogEvent with a word in front, so "quest" is logged as "content
// quest".
class MockLogServer : public IUserLog {
 public:
  void LogEvent(const std::string& name, const LogParameters& parameters) override {
    engine::LogInfo("Mock log: " + name + " " + engine::ToJson(engine::Data(parameters)));
  }
  void LogSelectContent(const std::string& content, const LogParameters& parameters) override {
    LogEvent("content " + content, parameters);
  }
  void LogScene(const std::string& sceneName) override { LogEvent("scene " + sceneName, {}); }
};

}  // namespace

std::unique_ptr<IUserLog> UserLogServer::ServerFactory(int serverTypes) {
  auto chain = std::make_unique<MultiLogServer>();
  if (serverTypes & Debug) chain->Add(std::make_unique<MockLogServer>());
  if (serverTypes & Firebase) chain->Add(std::make_unique<FirebaseLogServer>());
  return chain;
}

IUserLog& UserLogServer::LogServer() {
  // Built on the first call and kept until the program ends, so the returned reference stays
  // valid.
  static const std::unique_ptr<IUserLog> chain = ServerFactory(SERVER_TYPE);
  return *chain;
}

}  // namespace ZD
