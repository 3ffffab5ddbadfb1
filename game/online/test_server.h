// The real server for a test: fresh, keeping nothing, with a clock that the test sets. It fails the test if it logs a
// fault. One Node process serves all tests of a program, one at a time.
#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <stdexcept>
#include <string>

#include "engine/core/data.h"
#include "engine/device/child_process.h"
#include "engine/time/date.h"
#include "game/online/client/own_server.h"

namespace ZD {

class TestServer {
 public:
  static inline const engine::Date NOON{2026, 3, 4, 12};  // of a Wednesday

  // The settings are laid over the server's own: R"({ "dictionary": { "active_chat": 0 } })".
  explicit TestServer(engine::Date time = NOON, const std::string& settings = "{}") : now(time) {
    address = Run("return start({ time: '" + engine::IsoText(now) + "Z', settings: " + settings + " })").AsText();
  }
  ~TestServer() { EXPECT_EQ(engine::ToJson(Run("return stop()")), "[]") << "what the server has logged"; }
  TestServer(const TestServer&) = delete;

  const std::string& Address() const { return address; }
  engine::Date Now() const { return now; }
  void SetTime(engine::Date time) {
    if (std::exchange(now, time).UnixSeconds() != time.UnixSeconds())
      Run("server.time = 1000 * " + std::to_string(time.UnixSeconds()));
  }
  void Pass(engine::TimeSpan span) { SetTime(now + span); }

  // JavaScript with `server` (server/testing/test_server.js) and `kept`, an object for later calls:
  //   Run("kept.ada = await server.player(); return kept.ada.id").AsText()
  engine::Data Run(const std::string& script) {
    static engine::ChildProcess host({"node", Program()});
    host.WriteLine(engine::ToJson(engine::Data(script)));
    const auto answer = host.ReadLine(60);
    if (!answer && runs == 0)
      throw std::runtime_error("The game's server doesn't start: is tools/install_server done?");
    engine::Data outcome;
    EXPECT_TRUE(engine::ParseJson(answer.value_or(""), outcome)) << "the server has ended";
    EXPECT_TRUE(outcome["error"].IsNull()) << script << "\n" << outcome["error"].AsText();
    ++runs;
    return outcome["value"];
  }
  int Runs() const { return runs; }

  // All connections break, and none is taken until it is up again.
  void SetDown(bool isDown) { Run(isDown ? "server.goDown()" : "server.comeUp()"); }

 private:
  static std::string Program() {
    const std::string file = OwnServer::File("testing/host.js");
    if (!std::filesystem::exists(file)) throw std::runtime_error("There is no " + file);
    return file;
  }

  engine::Date now;
  std::string address;
  int runs = 0;
};

}  // namespace ZD
