// Two processes of the whole game, each played by the robot. The second is this program again, which does a step
// whenever the first tells it to: so both keep to the server's clock on any machine.
#include <signal.h>

#include <filesystem>
#include <iostream>

#include "engine/language/language.h"
#include "game/app/trial.h"
#include "game/battle/robot/robot_player.h"
#include "game/pvp/match/test_versus.h"
#include "game/pvp/world_boss/ui/ui_end_battle_world_boss.h"
#include "game/pvp/world_boss/ui/ui_world_boss_controller.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

using engine::Data;

constexpr std::string_view REPORT = "report ";  // begins the lines that aren't the test program's own

// Either game's player.
class Gamer {
 public:
  explicit Gamer(TestApp& app) : app(app) {}

  // A second of a battle answers its result, once that is shown.
  Data Do(std::string_view step) {
    // Seek answers nothing, so the comma supplies a null Data. The other process thus still gets a
    // report line for this step and needn't wait for more.
    if (step == "seek") return Seek(4), Data();
    if (step == "seek poorly") return Seek(2), Data();
    if (step == "besiege") return Besiege(), Data();
    if (step == "claim") return ClaimMail();
    // Any other step plays a second, so a mistyped name isn't rejected.
    PlaySecond(step == "dawdle");
    if (FindOpen<UIEndBattleWorldBoss>()) return WorldBossResult::OfBattle().code;
    if (!app.player.Shows("End/Panel/Buttons/Home")) return {};
    return Data::Members{{"winner", app.player.Text("Winner/Name")},
                         {"best", app.player.Text("Winner/Score")},
                         {"second", app.player.Text("Loser/Score")},
                         {"points", PvpContext::Instance().GetBattlePoint()}};
  }

 private:
  // With the equipment of that zone.
  void Seek(int zone) {
    Trial{.zone = zone}.WearGear();
    SeekRival(app);
  }

  void Besiege() {
    Trial{.zone = 10}.WearGear();
    RankedApp::CompleteZone(9);
    UIWorldBossController::OpenUIPlayWorldBoss();
    // The window needs some frames to open before its button can be tapped.
    app.world.Frames(60);
    app.player.Tap("Fight");
  }

  void PlaySecond(bool dawdles) {
    // Sixty frames of 1/60 make one second of game time, however long the machine takes over them.
    for (int frame = 0; frame < 60; ++frame) {
      // The second condition is for versus: once the match is at ENDGAME the robot lets go, even
      // if the battle still runs.
      const bool isFighting = GameplayManager::IsRunning() && VersusApp::State() != PVPSate::ENDGAME;
      if (isFighting) Trial::MendVehicle();
      isFighting && !dawdles ? robot.Play() : robot.LetGo();
      app.world.Frame(1.0 / 60);
    }
  }

  // From the world boss's end. Answers the chests that only its fall brings.
  int ClaimMail() {
    app.world.Frames(120);
    app.player.Tap("Done");
    // EXPECT and not ASSERT, as the fatal form can't be used in a function that answers an int.
    EXPECT_TRUE(app.Wait(15, [] { return GameManager::Instance->IsShowDialog; })) << "that it is beaten";
    app.world.Frames(120);
    GameManager::Instance->HideDialog();
    for (const char* widget : {"Tabs/Battle", "Menu", "Mailbox", "ClaimAll"}) {
      app.world.Frames(60);
      app.player.Tap(widget);
    }
    app.world.Frames(60);
    return Player::Instance->Vip_Glory_Chest();
  }

  TestApp& app;
  RobotPlayer robot;
};

// No test of its own: SecondGame starts it.
TEST(TwoGames, DISABLED_TheSecond) {
  // The first line of input is the server's address and each later one a step. The loop below ends
  // when the input does.
  std::string address;
  ASSERT_TRUE(std::getline(std::cin, address));
  TestApp app;
  const engine::ClockSetTo clock(TestServer::NOON);
  app.store.Set("TURN_CHANGE_NAME", 1);
  LockStep::Current().isOn = true;
  Connection::Current().UseServer(address, true);
  app.GoHome();
  ASSERT_TRUE(app.Wait(5, [] { return ServerSession::Current().IsLoadDataSuccess; }));
  Gamer gamer(app);
  for (std::string step; std::getline(std::cin, step);) {
    const Data result = gamer.Do(step);
    // A failure is reported as "false", which SecondGame::Do recognises as a bool. The flush of
    // endl matters: output to a pipe is buffered, and the first game would otherwise wait for a
    // line that is still held back here.
    std::cout << REPORT << (HasFailure() ? "false" : engine::ToJson(result)) << std::endl;
  }
}

class SecondGame {
 public:
  explicit SecondGame(const TestServer& server) { process.WriteLine(server.Address()); }

  // Sends one step and blocks until its report arrives; other output of the child is echoed so
  // that its log isn't lost. A report of false and an end of the lines both lead to the throw.
  Data Do(const std::string& step) {
    process.WriteLine(step);
    while (const std::optional<std::string> line = process.ReadLine(300)) {
      if (Data result; line->starts_with(REPORT) && engine::ParseJson(line->substr(REPORT.size()), result)) {
        if (result.IsBool()) break;
        return result;
      }
      std::cout << "the second game: " << *line << "\n";
    }
    throw std::runtime_error("the second game has failed at: " + step);
  }

  void Kill() {
    // An id of 0 would send the signal to this program's own process group, and -1 to every
    // process it may reach.
    ASSERT_GT(process.Id(), 0);
    // SIGKILL can't be handled, so the second game gets no chance to leave its room properly. Its
    // remaining output is then read out.
    kill(process.Id(), SIGKILL);
    while (process.ReadLine(60)) continue;
  }

 private:
  // With the sharding variables inherited, the child could find its only test assigned to another
  // shard and run nothing. The link is resolved here because within env it would point to env
  // itself.
  engine::ChildProcess process{{"env", "-u", "GTEST_TOTAL_SHARDS", "-u", "GTEST_SHARD_INDEX", "-u", "TEST_COUNTS",
                                std::filesystem::read_symlink("/proc/self/exe"), "--gtest_also_run_disabled_tests",
                                "--gtest_filter=TwoGames.DISABLED_TheSecond"}};
};

// The base is built before the members, so the server is there when the second game asks for its
// address, and it outlives that game's handle too.
struct Pair : VersusApp {
  using VersusApp::VersusApp;

  // The first game finishes its step before the second begins, so neither gets more than a step
  // ahead. Both answers are replaced each time: a null from either means that it shows no result
  // yet.
  void BothDo(const std::string& step) {
    own = first.Do(step);
    others = second.Do(step);
  }
  bool HaveResults() const { return !own.IsNull() && !others.IsNull(); }

  Gamer first{*this};
  SecondGame second{server};
  Data own, others;  // what each has answered last
};

TEST(TwoGames, MeetAndFinishAMatchWithOneResult) {
  Pair games;
  games.first.Do("seek");
  // Equipment of zone 2 against that of zone 4, or the two robots could score alike and neither
  // would clearly win.
  games.second.Do("seek poorly");
  for (int second = 0; second < 220 && !games.HaveResults(); ++second) games.BothDo("play");
  const Data &own = games.own, &others = games.others;
  for (const char* shown : {"winner", "best", "second"}) EXPECT_EQ(own[shown].AsText(), others[shown].AsText());
  std::string best = own["best"].AsText();
  // atoi stops at the first comma: "12,345" would count as 12.
  std::erase(best, ',');
  EXPECT_GT(std::atoi(best.c_str()), 10000) << "somebody has come to the end of the map";
  // The sum holds whichever game has won: 120 for the winner and 90 for the loser.
  EXPECT_EQ(own["points"].AsInt() + others["points"].AsInt(), 120 + 90);
}

TEST(TwoGames, OneThatIsKilledInTheBattleLoses) {
  Pair games;
  games.BothDo("seek");
  for (int second = 0; second < 20 && !GameplayManager::IsRunning(); ++second) games.BothDo("dawdle");
  ASSERT_EQ(games.State(), PVPSate::PLAYING);
  games.second.Kill();
  // Only the first game goes on, since BothDo would throw for the killed one.
  for (int second = 0; second < 40 && games.own.IsNull(); ++second) games.own = games.first.Do("dawdle");
  EXPECT_EQ(games.own["points"].AsInt(), 120);
  EXPECT_EQ(games.player.Text("Loser/Reason"), engine::Translate("lb_desc_wintype_2"));
}

TEST(TwoGames, FellTheWorldBossTogetherAndGetTheirMail) {
  Pair games(OnlineOptions{
      .settings = "{ worldBoss: { battles: 80, damage: { inZone1: 1000, growth: 1 }, mostShare: 1000 } }"});
  games.BothDo("besiege");
  for (int second = 0; second < 120 && !games.HaveResults(); ++second) games.BothDo("play");
  // Checked before the claim, which starts from the end window of a battle that was won.
  for (const Data& code : {games.own, games.others}) ASSERT_EQ(code.AsInt(), 1000) << "the boss has fallen";
  games.BothDo("claim");
  EXPECT_EQ(games.own.AsInt(), 1);
  EXPECT_EQ(games.others.AsInt(), 1);
}

}  // namespace
}  // namespace ZD
