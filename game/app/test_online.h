// The whole application, at home and logged in to a real server, in one line of a test:
//   OnlineApp app;
//   OnlineApp app({.now = Date(2026, 12, 24), .save = {{"PREF_MAX_ZONE", 5}}});
// Device and server share one clock, which goes on with the frames. What a frame sends is answered at the next one.
// For several runs of the game:  TestServer server; TestDataFolder folder; { OnlineApp app(server); ... }
// server.Pass(TimeSpan(1, 0, 0)); OnlineApp app(server);
#pragma once

#include <memory>

#include "engine/time/clock.h"
#include "game/app/test_app.h"
#include "game/core/server_session.h"
#include "game/online/client/connection.h"
#include "game/online/client/lock_step.h"
#include "game/online/test_server.h"

namespace ZD {

struct OnlineOptions {
  engine::Date now = TestServer::NOON;
  std::string settings = "{}";  // of the server
  engine::Data::Members save;   // what the store holds at the start
  bool starts = true;           // else the test calls LogIn or GoHome when it has prepared more
};

struct OnlineApp : TestApp {
  explicit OnlineApp(const OnlineOptions& options = {})
      : ownServer(std::make_unique<TestServer>(options.now, options.settings)), server(*ownServer) {
    Begin(options);
  }
  explicit OnlineApp(TestServer& shared, const OnlineOptions& options = {}) : server(shared) { Begin(options); }

  void LogIn() {
    GoHome();
    const ServerSession& session = ServerSession::Current();
    ASSERT_TRUE(Wait(5, [&] { return session.IsLogined && session.IsLoadDataSuccess; })) << "no login";
    world.Frames(3);
  }

  // The game spends that time in the background.
  void Skip(engine::TimeSpan span) {
    world.Pause(true);
    world.Frame(span.TotalSeconds());
    world.Pause(false);
    world.Frames(3);
  }

  // Until the game has noticed. It comes back within five seconds after the server.
  void SetServerDown(bool isDown) {
    server.SetDown(isDown);
    ASSERT_TRUE(Wait(6, [&] { return ServerSession::Current().IsLogined != isDown; }));
    world.Frames(3);
  }

 private:
  std::unique_ptr<TestServer> ownServer;

 public:
  TestServer& server;

 private:
  void Begin(const OnlineOptions& options) {
    for (const auto& [key, value] : options.save) store.Set(key, value);
    world.At(engine::EPhase::Input, [this, seen = std::make_shared<int>()] {
      if (server.Runs() != *seen) LockStep::Current().ExpectPushes();
      server.Pass(engine::TimeSpan::FromSeconds(engine::Clock::Current().RealDelta()));
      *seen = server.Runs();
    });
    LockStep::Current().isOn = true;
    Connection::Current().UseServer(server.Address(), true);
    if (options.starts) LogIn();
  }

  engine::ClockSetTo clock{server.Now()};
};

}  // namespace ZD
