// Two processes of the whole game, each played by the robot. The second is this program again, which plays a second
// whenever the first tells it to: so both keep to the server's clock on any machine.
#include <filesystem>
#include <iostream>

#include "game/app/trial.h"
#include "game/battle/robot/robot_player.h"
#include "game/pvp/match/test_versus.h"

namespace ZD {
namespace {

constexpr std::string_view REPORT = "report ";  // begins the lines that aren't the test program's own

class Racer {
 public:
  explicit Racer(TestApp& app) : app(app) {
    Trial{.zone = 4}.WearGear();
    SeekRival(app);
  }

  // Answers how the match stands.
  engine::Data PlaySecond(bool dawdles = false) {
    for (int frame = 0; frame < 60; ++frame) {
      const bool isRacing = VersusApp::State() == PVPSate::PLAYING;
      if (isRacing) Trial::MendVehicle();
      isRacing && !dawdles ? robot.Play() : robot.LetGo();
      app.world.Frame(1.0 / 60);
    }
    if (!app.player.Shows("End/Panel/Buttons/Home")) return {};
    return engine::Data::Members{{"winner", app.player.Text("Winner/Name")},
                                 {"best", app.player.Text("Winner/Score")},
                                 {"second", app.player.Text("Loser/Score")},
                                 {"points", PvpContext::Instance().GetBattlePoint()}};
  }

 private:
  TestApp& app;
  RobotPlayer robot;
};

// No test of its own: the one below starts it.
TEST(TwoGames, DISABLED_TheSecond) {
  std::string address;
  ASSERT_TRUE(std::getline(std::cin, address));
  TestApp app;
  const engine::ClockSetTo clock(TestServer::NOON);
  app.store.Set("TURN_CHANGE_NAME", 1);
  LockStep::Current().isOn = true;
  Connection::Current().UseServer(address, true);
  app.GoHome();
  ASSERT_TRUE(app.Wait(5, [] { return ServerSession::Current().IsLoadDataSuccess; }));
  Racer racer(app);
  for (std::string line; std::getline(std::cin, line);) {
    const engine::Data result = racer.PlaySecond(line == "dawdle");
    std::cout << REPORT << (HasFailure() ? "false" : engine::ToJson(result)) << std::endl;
  }
}

engine::Data Ask(engine::ChildProcess& game, const std::string& what) {
  game.WriteLine(what);
  while (const std::optional<std::string> line = game.ReadLine(300)) {
    if (engine::Data result; line->starts_with(REPORT) && engine::ParseJson(line->substr(REPORT.size()), result))
      return result;
    std::cout << "the second game: " << *line << "\n";
  }
  return false;
}

TEST(TwoGames, MeetAndFinishAMatchWithOneResult) {
  VersusApp app;
  engine::ChildProcess other({"env", "-u", "GTEST_TOTAL_SHARDS", "-u", "GTEST_SHARD_INDEX", "-u", "TEST_COUNTS",
                              std::filesystem::read_symlink("/proc/self/exe"), "--gtest_also_run_disabled_tests",
                              "--gtest_filter=TwoGames.DISABLED_TheSecond"});
  other.WriteLine(app.server.Address());
  Racer racer(app);
  engine::Data own, others;
  for (int second = 0; second < 220 && (own.IsNull() || others.IsNull()); ++second) {
    // Or the two would score alike.
    others = Ask(other, second >= 10 && second < 50 ? "dawdle" : "play");
    ASSERT_FALSE(others.IsBool()) << "the second game has failed";
    own = racer.PlaySecond();
  }
  for (const char* shown : {"winner", "best", "second"}) EXPECT_EQ(own[shown].AsText(), others[shown].AsText());
  EXPECT_GT(std::atoi(own["best"].AsText().c_str()), 10000) << "somebody has come to the end of the map";
  EXPECT_EQ(own["points"].AsInt() + others["points"].AsInt(), 120 + 90);
}

}  // namespace
}  // namespace ZD
