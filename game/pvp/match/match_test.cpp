#include "engine/store/test_folder.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/pvp/match/battle/ui_gameplay_pvp.h"
#include "game/pvp/match/test_versus.h"
#include "game/pvp/match/ui_matching_pvp.h"
#include "game/ui/window.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

struct Versus : testing::Test, VersusApp {
  static PvpContext& Progress() { return PvpContext::Instance(); }
  static Player& Me() { return *Player::Instance; }
  bool IsCalling() const { return player.Shows("UITextAlert"); }
  void ExpectRefund() {
    EXPECT_EQ(Progress().QuantityPlayPVP_Normal(), 15);
    EXPECT_EQ(Me().Gas(), gas);
  }
  const int gas = Me().Gas();
};

TEST_F(Versus, AWonMatchShowsTheRivalAndPaysOnce) {
  SeekRival(*this);
  EXPECT_EQ(player.Text("Searching/Time"), "Seconds left: 35");
  RivalComes();
  EXPECT_EQ(player.Text("Other/Shown/Name"), "Anonymous");
  player.Back();
  Pass(1);
  EXPECT_TRUE(player.Shows("Found"));
  Land();
  Pass(2);
  EXPECT_TRUE(player.Shows("HUD/Ready"));
  PVPMode::Instance->UpdateCurrentScore(7);
  Start();
  EXPECT_EQ(PVPMode::Instance->PlayerScore(), 0) << "nothing counts before the start";
  EXPECT_EQ(Me().Gas(), gas - 5);

  Rival("tell('SEND_GAME_SCORE', { Score: 30, CurHP: 4, MaxHP: 1000, Skill: [999, 1], Pos: 40 })");
  Pass(1.2);
  EXPECT_EQ(player.Text("Scores/OtherPoints"), "30");
  EXPECT_EQ(player.Text("Other/Hp"), "1%");
  EXPECT_TRUE(player.Shows("Other/Skill"));
  EXPECT_GT(PVPMode::Instance->GetPing(), 0);
  PVPMode::Instance->UpdateCurrentScore(15);
  Pass(0.2);
  Pass(10);

  const int coins = Me().Coin();
  MapCreator::Instance->currentMap->conditionals[0]->TakeDamage(1e9f);
  Pass(3);
  EXPECT_GE(PVPMode::Instance->PlayerScore(), 10000);
  EXPECT_NEAR(std::stoi(player.Text("Gate/Seconds")), 17, 1);
  ASSERT_TRUE(Wait(20, [&] { return player.Shows("HUD/Won"); }));
  EXPECT_EQ(Me().Coin(), coins + 1400) << "before anything is shown";
  Pass(1);
  AwaitEnd();
  EXPECT_EQ(player.Text("Winner/Change/Text"), "20");
  EXPECT_EQ(player.Text("Loser/Reason"), "Your rival has fewer points!");
  EXPECT_EQ(std::tuple(Me().Coin(), Progress().GetHonorPoint(), Progress().GetBattlePoint()),
            std::tuple(coins + 1400, 10, 120));

  Tap("Buttons/Next");
  RivalComes();
  Land();
  Start();
  EXPECT_EQ(Progress().QuantityPlayPVP_Normal(), 13);
  Wreck();
  Pass(1.5);
  AwaitEnd();
  EXPECT_EQ(player.Text("Loser/Title"), "You lose");
  Tap("Loser/Face");
  EXPECT_TRUE(player.Shows("Profile"));
  Tap("Profile/Panel/Close");
  EXPECT_FALSE(player.Shows("Profile"));
  EXPECT_EQ(engine::TimeScale(), 0) << "the battle behind its result";
  GoHomeBy("Buttons/Home");
  Tap("Versus");
  EXPECT_EQ(player.Text("Head/Points"), "110");
  EXPECT_EQ(player.Text("Today/Count"), "2/15");
  EXPECT_EQ(DailyQuestManager::GetDailyRecord(EDailyQuestId::PLAY_PVP_5_TIME).progress, 2);
}

TEST_F(Versus, ASearchInVainEndsAndCostsNothing) {
  SeekRival(*this);
  Pass(36);
  EXPECT_FALSE(FindOpen<UIMatchingPVP>() || PVPManager::Instance().InRoom());
  EXPECT_EQ(PVPManager::Instance().CountMatching, 1);

  Tap("Find");
  server.Run("server.io.of('/rooms').emit('message', 'ENERMY_READY_PVP', {})");
  Pass(1);
  EXPECT_TRUE(player.Shows("Found"));
  Pass(11);
  EXPECT_FALSE(FindOpen<UIMatchingPVP>()) << "no map has come";
  ExpectRefund();
}

TEST_F(Versus, ASearchWhoseRoomIsLostEndsAtOnce) {
  SeekRival(*this);
  server.Run("server.cutConnections()");
  Pass(2);
  EXPECT_FALSE(FindOpen<UIMatchingPVP>());
  EXPECT_EQ(PVPManager::Instance().CountMatching, 0);
}

TEST_F(Versus, ARivalWhoLeavesWhileTheMapLoadsCostsNothing) {
  SeekRival(*this);
  RivalComes();
  Rival("leave()");
  Land();
  EXPECT_TRUE(GameManager::Instance->IsShowDialog);
  ExpectRefund();
  GameManager::Instance->HideDialog();
  EXPECT_TRUE(Reach("MainUI", 5));
  EXPECT_FALSE(PVPManager::Instance().InRoom());
}

TEST_F(Versus, ARivalLearnsAtOnceThatThisGameWasClosedBeforeTheBattle) {
  SeekRival(*this);
  RivalComes();
  world.Quit();
  world.Frames(2);
  EXPECT_EQ(server.Run("return (await kept.seat.heard('PLAYER_LEFT')).length").AsInt(), 1);
}

TEST_F(Versus, AGameThatIsCutOffBeforeTheStartGivesUpAndIsRefunded) {
  SeekRival(*this);
  RivalComes();
  Land();
  server.SetDown(true);
  ASSERT_TRUE(Wait(3, [&] { return IsCalling(); }));
  AwaitEnd(36);
  EXPECT_TRUE(player.Shows("CutOff") && !IsCalling());
  ExpectRefund();
}

TEST_F(Versus, ALostRoomIsTakenAgainBeforeAndAfterTheStart) {
  SeekRival(*this);
  RivalComes();
  Land();
  for (PVPSate state : {PVPSate::START_GAME, PVPSate::PLAYING}) {
    if (state == PVPSate::PLAYING) Start();
    server.Run("server.cutConnections(); kept.seat = await kept.ada.rejoin(kept.seat)");
    ASSERT_TRUE(Wait(2, [&] { return IsCalling(); }));
    ASSERT_TRUE(Wait(8, [&] { return !IsCalling(); }));
    EXPECT_EQ(State(), state);
  }
  Pass(12);
  EXPECT_EQ(State(), PVPSate::PLAYING) << "no watchdog of a former room is left";

  server.Run("server.cutConnections(); await (await kept.ada.rejoin(kept.seat)).tell('PLAYER_DIE')");
  AwaitEnd(14);
  EXPECT_EQ(player.Text("Winner/Title"), "You win");
  EXPECT_EQ(Progress().GetHonorPoint(), 10);
}

TEST_F(Versus, TheClockRunsInTheBackgroundAndEqualPointsDraw) {
  Begin();
  Skip(engine::TimeSpan::FromSeconds(190));
  EXPECT_NEAR(PVPMode::Instance->TimeBattle(), 79, 2);
  Pass(1);
  engine::SetTimeScale(0);
  Pass(1);
  const std::string score = std::to_string(PVPMode::Instance->PlayerScore());
  Rival("tell('SEND_GAME_SCORE', { Score: " + score + ", CurHP: 1, MaxHP: 1, Pos: 0 })");
  Skip(engine::TimeSpan::FromSeconds(80));
  AwaitEnd(3);
  EXPECT_EQ(player.Text("Equal/Title"), "You draw");
  EXPECT_EQ(Progress().GetBattlePoint(), 100);
}

TEST_F(Versus, WhoLeavesHasLost) {
  Begin();
  Tap("Other/Face");
  for (int i = 0; i < 2; ++i) {  // asks whether to leave, and takes that back
    player.Back();
    Pass(1);
  }
  EXPECT_EQ(engine::TimeScale(), 0) << "behind the profile";
  Tap("Profile/Panel/Close");
  EXPECT_EQ(engine::TimeScale(), 1);
  Tap("Pause");
  GoHomeBy("PopupExits/Panel/Buttons/Leave");
  EXPECT_EQ(server.Run("return (await kept.seat.heard('END_GAME'))[0].WinType").AsInt(), 2);
  Tap("Versus");
  EXPECT_EQ(player.Text("Head/Points"), "90");
  EXPECT_EQ(player.Text("Today/Count"), "1/15");
}

TEST_F(Versus, ASaveFromTheServerEndsTheSearchAndTheMatch) {
  SeekRival(*this);
  GameManager::Instance->ReloadData();
  EXPECT_FALSE(PVPManager::Instance().InRoom());
  Pass(1);
  player.Back();  // an offer
  Pass(1);
  Begin();
  GameManager::Instance->ReloadData();
  Pass(1);
  EXPECT_EQ(server.Run("return (await kept.seat.heard('END_GAME'))[0].WinType").AsInt(), 2);
}

TEST_F(Versus, ARoomThatIsLostWhileTheMapLoadsIsTakenAfterTheLanding) {
  SeekRival(*this);
  RivalComes();
  server.Run("server.cutConnections(); kept.seat = await kept.ada.rejoin(kept.seat)");
  Land();
  Rival("tell('GAME_START')");
  EXPECT_TRUE(Wait(10, GameplayManager::IsRunning));
  EXPECT_EQ(State(), PVPSate::PLAYING);
}

TEST_F(Versus, AGameThatSleepsThroughTheStartIsRefunded) {
  SeekRival(*this);
  RivalComes();
  Pass(2.5);
  Skip(engine::TimeSpan::FromSeconds(40));
  Land();
  EXPECT_TRUE(GameManager::Instance->IsShowDialog);
  ExpectRefund();
}

TEST_F(Versus, AGameThatStaysCutOffInTheBattleHasLostOnce) {
  Begin();
  server.Run("server.cutConnections(); kept.seat = await kept.ada.rejoin(kept.seat)");
  server.Run("server.io.httpServer.on('connection', kept.refuse = (socket) => socket.destroy())");
  AwaitEnd(22);
  EXPECT_TRUE(player.Shows("CutOff"));
  Pass(2);
  EXPECT_EQ(
      server.Run("return (await kept.seat.heard('END_GAME')).map((end) => end.WinnerData.eloCur).join()").AsText(),
      "120");
  GoHomeBy("Buttons/Home");  // before the login that brings offers
  server.Run("server.io.httpServer.off('connection', kept.refuse)");
  Pass(5);
  Tap("Versus");
  EXPECT_EQ(player.Text("Head/Points"), "90");
  EXPECT_EQ(player.Text("Today/Count"), "1/15");
}

// The server is down when the game ends, so it hears no goodbye.
TEST(VersusKilled, TheNextStartRefundsOnlyAMatchThatNeverBegan) {
  using enum PVPSate;
  for (const PVPSate state : {INIT_ROOM, PREPARE, START_GAME, PLAYING}) {
    SCOPED_TRACE(static_cast<int>(state));
    TestServer server(TestServer::NOON, VersusApp::FIRST_LEVEL);
    engine::TestDataFolder folder;
    int gas = 0;
    {
      VersusApp app(server);
      gas = Player::Instance->Gas();
      SeekRival(app);
      if (state >= PREPARE) app.RivalComes();
      app.Pass(2.5);
      if (state >= START_GAME) app.Land();
      if (state >= PLAYING) app.Start();
      app.world.Frames(2);
      ASSERT_EQ(app.State(), state);
      server.Run("server.goDown()");
    }
    server.SetDown(false);
    if (state >= PREPARE) server.Run("await kept.ada.rejoin(kept.seat)");
    server.Pass(engine::TimeSpan::FromSeconds(21));
    VersusApp app(server);
    app.Pass(1);
    app.Click("Versus");
    EXPECT_EQ(app.player.Text("Head/Points"), state == PLAYING ? "90" : "100");
    EXPECT_EQ(app.player.Text("Today/Count"), state == PLAYING ? "1/15" : "0/15");
    EXPECT_EQ(Player::Instance->Gas(), state == PLAYING ? gas - 5 : gas);
  }
}

TEST_F(Versus, SpoiledMessagesNeitherEndNorBreakAMatch) {
  engine::AllowComplaint("a message of a room");
  SeekRival(*this);
  server.Run(R"(const rooms = server.io.of('/rooms');
                rooms.sockets.forEach((socket) => {
                  const emit = socket.emit.bind(socket);
                  socket.emit = (event, type, record) => emit(event, type, type === 'ENERMY_READY_PVP' ? 7 : record);
                }))");
  RivalComes();
  Land();
  Start();
  server.Run(R"(const rooms = server.io.of('/rooms');
                const types = ['ENERMY_READY_PVP', 'PREPARE_PVP', 'GAME_START', 'GAME_SCORE_UPDATE', 'END_GAME', 'WHAT', 7];
                const wild = (n) => ({ Score: n, CurHP: n, MaxHP: n, Pos: n, Skill: [n] });
                const records = [null, 'text', [], {}, { Time: 'soon', Zone: -1, GameScores: [], WinnerData: 3 },
                                 { WinnerData: { SessionId: 'other' }, LoserData: { SessionId: 'another' } },
                                 ...[-1, 2 ** 31 - 1, 1e300].map((n) => ({ GameScores: { '': wild(n) } }))];
                for (const type of types) for (const record of records) rooms.emit('message', type, record);
                for (const record of records) rooms.emit('state', record);
                rooms.emit('message'))");
  Pass(3);
  EXPECT_EQ(State(), PVPSate::PLAYING);
  Rival("tell('PLAYER_DIE')");
  AwaitEnd();
  EXPECT_EQ(Progress().GetBattlePoint(), 120);
  EXPECT_EQ(Progress().QuantityPlayPVP_Normal(), 14);
}

TEST(VersusDisplay, TheNetworksLevelFollowsThePing) {
  for (auto [ping, level] : {std::pair(-1, 3), {99, 0}, {100, 1}, {198, 1}, {298, 2}, {299, 3}})
    EXPECT_EQ(UIGameplayPVP::NetworkLevel(ping), level) << ping;
}

}  // namespace
}  // namespace ZD
