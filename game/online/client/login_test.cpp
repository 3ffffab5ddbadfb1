/*
 * Plays logins of a whole game against a real test server, whose state the tests read and change
 * by running JavaScript inside it. They cover the gate that lets callers in or out, bans, a second
 * device, demanded updates, and the accounts a game holds on several servers. Where a test needs
 * several starts of the game, it keeps one data folder and one server and makes a new OnlineApp
 * for each start. Objects put into `kept` on the server stay there from one script to the next.
 */
#include "game/online/client/login.h"

#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/device/test_device.h"
#include "engine/language/language.h"
#include "engine/store/test_folder.h"
#include "game/app/test_online.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/core/utils/constant.h"
#include "game/data/config/remote_config.h"
#include "game/data/data_system.h"
#include "game/online/client/login_request.h"
#include "game/online/context.h"
#include "game/online/pembrin_services.h"
#include "game/online/waiting_canvas_network.h"
#include "game/profile/inventory/equipment_resource.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"

namespace ZD {
namespace {

using engine::TimeSpan;
using engine::Translate;

std::string Notice(TestApp& app) {
  // An empty text stands for no dialog, so tests can compare for silence as well as for words.
  return GameManager::Instance->IsShowDialog ? app.player.Text("DialogBehaviour/Popup/Panel/Text") : "";
}

// What the gate has done after that many seconds: "in", "out", or nothing.
std::string PassGate(TestApp& app, bool showLoading = true, double seconds = 1) {
  // Shared with the callbacks, since a gate that hasn't answered may still hold them after this
  // function has returned.
  auto outcome = std::make_shared<std::string>();
  Context::LoginServer([=] { *outcome += "in"; }, [=] { *outcome += "out"; }, showLoading);
  app.Wait(seconds, [&] { return !outcome->empty(); });
  // The outcome is appended to, so a second answer during these frames would show as "inin" or
  // "inout".
  app.world.Frames(20);
  return *outcome;
}

TEST(Login, AFreshGameGetsAnAccountTheServersTimeAndItsConfiguration) {
  OnlineApp app({.settings = R"({ "remote": { "dice": { "Season": 3 } } })", .save = {{"mine", 7}, {"arpu_iap", 5}}});
  EXPECT_TRUE(Context::CheckNetwork());
  EXPECT_EQ(UserInfo::GetUserId().size(), 12u);
  EXPECT_EQ(UserInfo::Get_ARPU_IAP(), 5);
  EXPECT_FALSE(GameManager::IsTesterVarlok());
  EXPECT_EQ(TimerSystem::Instance->UTCNowServer().Midnight(), TestServer::NOON.Midnight());
  EXPECT_TRUE(PembrinRemoteConfig::PlayfabBoolConfig("active_chat", false));
  EXPECT_EQ(PembrinRemoteConfig::GetStringConfig("dice", ""), R"({"Season":3})");
  EXPECT_EQ(PassGate(app, true, 0), "in") << "inside the call";

  engine::Data saved;
  PembrinServices::GetValue("mine", 0, [&](const CloudDataResponse& answer) { saved = answer.Data; });
  app.world.Frames(1);
  EXPECT_EQ(saved.AsInt(), 7);

  // Moves the game's clock and the server's by two days; both must then stand on the 6th.
  app.Skip(TimeSpan(2, 0, 0));
  EXPECT_EQ(TimerSystem::Instance->UTCNowServer().Day(), 6);
  EXPECT_EQ(app.server.Run("return new Date(server.now()).getUTCDate()").AsInt(), 6);
}

TEST(Login, TheGateWaitsSixSecondsForAServerThatIsAway) {
  OnlineApp app;
  const std::string id = UserInfo::GetUserId();
  app.SetServerDown(true);
  std::string outcome;
  // Both ask during the same attempt, and each must hear of its failure exactly once.
  for (int askers = 0; askers < 2; ++askers)
    Context::LoginServer([&] { outcome += "in "; }, [&] { outcome += "out "; });
  // With the game's time standing still, the limit can run out only if it is counted in real time.
  engine::SetTimeScale(0);
  // At sixty frames a second six seconds are 360 frames, so the cover must still be there after
  // 350 and be gone after 390.
  app.world.Frames(350);
  EXPECT_TRUE(WaitingCanvasNetwork::IsShow());
  app.world.Frames(40);
  EXPECT_FALSE(WaitingCanvasNetwork::IsShow());
  EXPECT_EQ(outcome, "out out ");
  EXPECT_EQ(Notice(app), Translate("lb_serverdown"));

  app.server.SetDown(false);
  EXPECT_EQ(PassGate(app, true, 6), "in");
  EXPECT_FALSE(WaitingCanvasNetwork::IsShow());
  // The server's absence must not cost the player the account: the same id comes back.
  EXPECT_EQ(UserInfo::GetUserId(), id);
}

TEST(Login, ASilentServerIsGivenUpButItsLateAnswerCounts) {
  OnlineApp app({.starts = false});
  // Wraps the login's handler so that it waits for kept.answer(). The connection itself works, and
  // the session's player is read only when the answer is released.
  app.server.Run(R"(
    const route = server.routes.get('msg MOBILE_LOGIN_REQUEST'), { handle } = route;
    const later = new Promise((done) => (kept.answer = done));
    route.handle = (_, fields, session) => later.then(() => handle(session.player, fields, session));
  )");
  // Stays off as long as the answer is withheld, and is turned on again for the frames that must
  // bring it in.
  LockStep::Current().isOn = false;
  app.GoHome();
  // Waits for the connection alone, not for the login, in real milliseconds and with frames of
  // length zero.
  for (int waited = 0; waited < 20'000 && Connection::Current().State() != ConnectState::ACTION_CONNECTED; ++waited) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    app.world.Frame(0);
  }
  EXPECT_EQ(PassGate(app, true, 16), "out");
  EXPECT_FALSE(WaitingCanvasNetwork::IsShow());

  // Asks again without callbacks or cover, so a new attempt is under way when the withheld answer
  // arrives.
  Context::LoginServer({}, {}, false);
  app.server.Run("kept.answer()");
  LockStep::Current().isOn = true;
  app.world.Frames(5);
  EXPECT_TRUE(PembrinIO::IsLogined());
  // Accounts with a save are joined by commas, so a second one would make the text differ from the
  // player's id.
  EXPECT_EQ(
      app.server.Run("return server.db.all('SELECT account FROM saves').map((row) => row.account).join()").AsText(),
      UserInfo::GetUserId());
}

TEST(Login, WithoutANetworkOnlyAGateThatShowsAnswers) {
  TestApp app;
  engine::TestDevice::Install().online = false;
  app.GoHome();
  // Neither callback has run after a second, which PassGate reports as an empty text.
  EXPECT_EQ(PassGate(app, false), "");
  EXPECT_EQ(PassGate(app, true), "out");
}

TEST(Login, ABanIsToldWithItsEnd) {
  const std::string inTenDays = engine::DateText(engine::ToLocal(TestServer::NOON + TimeSpan(10, 0, 0)));
  // The server takes the end of a ban in milliseconds, hence the factor of 1000.
  const std::string noon = std::to_string(TestServer::NOON.UnixSeconds() * 1000);
  // Ten days lie within the 300 that ProcessBan tells with a date, 400 days lie beyond, and the
  // third ban has no end and clears the save.
  const struct {
    std::string ban;
    const char* text;
    bool keepsSave;
  } CASES[] = {{"until: " + noon + " + 10 * DAY", "lb_banned_limit", true},
               {"until: " + noon + " + 400 * DAY", "lb_banned", true},
               {"clearData: true", "lb_banned", false}};
  for (const auto& [ban, text, keepsSave] : CASES) {
    OnlineApp app({.save = {{"mine", 7}}});
    Player::Instance->AddCoin(500, PlacementLog::None);
    const auto gun =
        EquipmentResource::GetEquipment(DataSystem::GetListEquipment(EEquipment::Weapon).at(1), ERarity::Rare, 7);
    Player::Instance->equipmentInventory.AddEquip(gun);
    Player::Instance->SaveData();
    // Read after the coins were added, so a cleared player can't have the same sum by chance.
    const int coins = Player::Instance->Coin();
    app.server.Run("server.accounts.ban('" + UserInfo::GetUserId() + "', { " + ban + " })");
    app.world.Frames(60);
    EXPECT_EQ(PembrinIO::LoginState(), PembrinIO::ELoginState::BANNED);
    EXPECT_EQ(PassGate(app), "out");
    EXPECT_EQ(Notice(app), Translate(text, inTenDays));
    EXPECT_EQ(app.store.Has("mine"), keepsSave);
    app.Skip(TimeSpan(0, 1, 0));  // at which the game saves
    // Clearing the store alone would not do: the coins and the gun still in memory would be
    // written back by this save.
    EXPECT_EQ(Player::Instance->Coin() == coins, keepsSave);
    EXPECT_EQ(Player::Instance->equipmentInventory.GetEquipment(gun->Id) != nullptr, keepsSave);
    EXPECT_EQ(app.store.Has("mine"), keepsSave);
  }
}

TEST(Login, AnotherDeviceEndsTheGameOnceTheBattleIsOver) {
  OnlineApp app;
  GameManager::Instance->CurrentModeGameplay = EModeGamePlay::CAMPAIGN;
  GameManager::Instance->PlayBattle();
  ASSERT_TRUE(app.Reach(Constant::SCENE_GAMEPLAY, 5));
  // A second client logs in with a secret issued for the same account, as another device of the
  // player would.
  app.server.Run("await (await server.connect(server.accounts.issueSecret('" + UserInfo::GetUserId() + "'))).logIn()");
  app.world.Frames(400);
  EXPECT_FALSE(PembrinIO::IsLogined()) << "it doesn't take the account back";
  // The battle goes on undisturbed; the notice has to wait for the home screen.
  EXPECT_EQ(Notice(app), "");

  GameManager::Instance->OpenHomeUI();
  ASSERT_TRUE(app.Reach(Constant::SCENE_HOME, 5));
  app.world.Frames(60);
  EXPECT_EQ(Notice(app), Translate("lb_cant_login_other_device"));
  // Closing the notice runs the action given in OnMultipleDevice, which ends the game.
  GameManager::Instance->HideDialog();
  EXPECT_TRUE(app.Wait(1, [&] { return app.world.HasQuit(); }));
}

// The player's id after a start of the game, whose own server now stands at that address.
std::string IdAfterStart(TestServer& server, const std::string& address) {
  OnlineApp app(server, {.starts = false});
  // The address has to be set before the login, which is why the app is made with `starts` off.
  Connection::Current().UseServer(address, true);
  app.LogIn();
  return UserInfo::GetUserId();
}

TEST(Login, EachServerKeepsItsAccountAndSeesNoOthersSecret) {
  const engine::TestDataFolder folder;
  TestServer server;
  const std::string home = server.Address();
  // The second server notes which secrets it is shown and, once kept.proof is set, sends that as
  // its Peer-Identity. The first server notes in kept.seen the identity it sends itself.
  const engine::Data friends = server.Run(R"(
    const { startTestServer } = await import('./test_server.js');
    kept.friends = await startTestServer();
    kept.shown = [];
    kept.friends.io.on('connection', ({ handshake }) => kept.shown.push(handshake.auth.secret));
    kept.friends.io.engine.on('headers', (headers) => kept.proof && (headers['Peer-Identity'] = kept.proof));
    server.io.engine.on('headers', (headers) => (kept.seen = headers['Peer-Identity']));
    return kept.friends.address;
  )");

  const std::string id = IdAfterStart(server, home), other = IdAfterStart(server, friends.AsText());
  EXPECT_NE(id, other);
  EXPECT_EQ(IdAfterStart(server, home), id);
  EXPECT_EQ(IdAfterStart(server, friends.AsText()), other);
  // Of two visits the first had no secret to show yet, and filter(Boolean) drops it. The second
  // showed the one received there.
  EXPECT_EQ(server.Run("return kept.shown.filter(Boolean).length").AsInt(), 1) << "its own";

  server.Run("kept.proof = kept.seen");  // it repeats what the other has said
  IdAfterStart(server, friends.AsText());
  // Still one: the borrowed identity must not bring out the secret that belongs to the first
  // server.
  EXPECT_EQ(server.Run("return kept.shown.filter(Boolean).length").AsInt(), 1);
  EXPECT_EQ(IdAfterStart(server, home), id);
  server.Run("await kept.friends.stop()");
}

TEST(Login, NameAndPictureOfOneServerAreShownOnTheOthers) {
  OnlineApp app({.save = {{"PREF_USER_NAME", "Postie"}, {"PREF_AVATAR_INFO_CURRENT", "a2"}}});
  const auto isShownAs = [&](const std::string& look) {
    return app.Wait(15, [&] {
      const std::string find = "const { name, avatar } = server.accounts.find('" + UserInfo::GetUserId() + "');";
      return app.server.Run(find + " return name + ' ' + avatar").AsText() == look;
    });
  };
  // The saved picture "a2" has no second part, and the server receives it completed as "a2|f1".
  EXPECT_TRUE(isShownAs("Postie a2|f1"));
  UserInfo::SaveName("Courier");  // as one does elsewhere
  // The new name reaches the server with the login that follows the lost connection.
  app.server.Run("server.cutConnections()");
  EXPECT_TRUE(isShownAs("Courier a2|f1"));
}

// As when the way to the server leads to another machine for a while.
TEST(Login, AServerThatStandsInForAnotherHasItsOwnAccount) {
  const engine::TestDataFolder folder;
  TestServer server;
  // A relay passes each new line on to the port in kept.to and carries bytes both ways. Changing
  // kept.to therefore moves one unchanged address to another machine.
  const engine::Data front = server.Run(R"(
    const { connect, createServer } = await import('node:net');
    const { startTestServer } = await import('./test_server.js');
    kept.home = kept.to = +new URL(server.address).port;
    kept.other = await startTestServer();
    kept.front = createServer((line) => {
      const on = connect(kept.to, '127.0.0.1');
      line.on('error', () => on.destroy()).pipe(on);
      on.on('error', () => line.destroy()).pipe(line);
    });
    await new Promise((listens) => kept.front.listen(0, '127.0.0.1', listens));
    return 'http://127.0.0.1:' + kept.front.address().port;
  )");
  {
    OnlineApp app(server);
    Connection::Current().UseServer(front.AsText(), true);
    app.LogIn();
    const std::string id = UserInfo::GetUserId();
    // The port changes before the lines are cut, so that the game's next connection already
    // reaches the other server.
    server.Run("kept.to = +new URL(kept.other.address).port; server.cutConnections()");
    EXPECT_TRUE(app.Wait(15, [&] { return UserInfo::GetUserId() != id; }));
    server.Run("kept.to = kept.home; kept.other.cutConnections()");
    // The first account must return, not a third one be made.
    EXPECT_TRUE(app.Wait(15, [&] { return UserInfo::GetUserId() == id; }));
  }
  server.Run("kept.front.close(); await kept.other.stop()");
}

TEST(Login, AMatchOnAnotherServerIsPlayedByTheAccountThere) {
  const engine::TestDataFolder folder;
  TestServer server;
  const engine::Data other = server.Run(R"(
    const { startTestServer } = await import('./test_server.js');
    kept.other = await startTestServer();
    return kept.other.address;
  )");
  // This start leaves an account on the other server in the data folder, which the game below
  // finds there.
  IdAfterStart(server, other.AsText());
  {
    OnlineApp app(server);
    Connection::SetIpServerTest(other.AsText());
    std::string answered;
    // Error and body are joined, so either ends the wait and a failure shows up in the comparison.
    const auto hear = [&](const engine::WebAnswer& answer) { answered = answer.error + answer.body; };
    Connection::Current().Post("/api/match", {{"room", "pvp"}}, hear, Server::Test);
    app.Wait(60, [&] { return !answered.empty(); });  // frames don't wait for its login
    EXPECT_EQ(answered, R"({"type":0,"roomName":"pvp","status":1})");
  }
  server.Run("await kept.other.stop()");
}

TEST(Login, AnAccountFromBeforeServersHadAnIdentityGoesOn) {
  const engine::TestDataFolder folder;
  TestServer server;
  const std::string file = engine::DataFolder() + "/accounts/own.secret";
  std::filesystem::create_directories(engine::DataFolder() + "/accounts");
  // The stream is a temporary and closes at the end of this statement, so the secret is on disk
  // before the game starts.
  std::ofstream(file) << server.Run("kept.ada = await server.player(); return kept.ada.secret").AsText();
  const std::string id = server.Run("return kept.ada.id").AsText();
  EXPECT_EQ(IdAfterStart(server, server.Address()), id);
  EXPECT_FALSE(std::filesystem::exists(file)) << "a stranger would be shown it";
  // With the old file gone, this start shows that the secret was kept elsewhere.
  EXPECT_EQ(IdAfterStart(server, server.Address()), id);
}

TEST(Login, AnUpdateIsRecommendedOnceAndDemandedAlways) {
  OnlineApp app({.settings = R"({ "remote": { "ver_recommend_update": 101600 } })"});
  engine::TestDevice& device = engine::TestDevice::Install();
  // Contains "vivo", one of the names in the default list of devices on which the game must not
  // quit.
  device.model = "vivo Y1";
  auto noticeAtHome = [&] {
    // Closing the dialog also runs its action, which is how the store's link gets opened.
    GameManager::Instance->HideDialog();
    app.world.Frames(40);
    PembrinIO::CheckForceUpdate();
    app.world.Frames(40);
    return Notice(app);
  };
  app.world.Frames(40);
  EXPECT_EQ(Notice(app), Translate("lb_recommend_update"));
  // The recommendation of 101600 has been marked as shown, so the second check stays silent.
  EXPECT_EQ(noticeAtHome(), "");

  app.server.Run("server.settings.login.forceUpdateBelow = 101518");
  // The raised limit is applied at a login, so the game has to connect anew.
  Connection::Current().Reconnect();
  app.world.Frames(40);
  EXPECT_EQ(Notice(app), Translate("lb_update_version"));
  EXPECT_EQ(noticeAtHome(), Translate("lb_update_version"));
  EXPECT_TRUE(device.opened.starts_with("market://details?id="));
  EXPECT_FALSE(app.world.HasQuit()) << "not on this device";
}

TEST(Login, AnUpdateIsDemandedByOneServerAlone) {
  const engine::TestDataFolder folder;
  TestServer server;
  const engine::Data strict = server.Run(R"(
    const { startTestServer } = await import('./test_server.js');
    kept.strict = await startTestServer({ settings: { login: { forceUpdateBelow: 1e6 } } });
    return kept.strict.address;
  )");
  // Going back to the strict server shows that the visit to the other one hasn't lifted its
  // demand.
  for (const bool isStrict : {true, false, true}) {
    OnlineApp app(server, {.starts = false});
    Connection::Current().UseServer(isStrict ? strict.AsText() : server.Address(), true);
    app.GoHome();
    app.world.Frames(60);
    EXPECT_EQ(Notice(app), isStrict ? Translate("lb_update_version") : "");
  }
  server.Run("await kept.strict.stop()");

  // No identity can be learned now, so CheckForceUpdate takes the branch that demands until a
  // login.
  server.SetDown(true);
  engine::AllowComplaint("gave no good answer");
  OnlineApp app(server, {.starts = false});
  app.GoHome();
  app.world.Frames(60);
  EXPECT_EQ(Notice(app), Translate("lb_update_version")) << "nobody has allowed this version";
  app.SetServerDown(false);
  app.world.Frames(60);
  EXPECT_EQ(Notice(app), "");
}

TEST(Login, TheAdvertisingIdGoesAlongOnlyWithConsent) {
  TestApp app;
  engine::TestDevice::Install();
  // The two ids are joined, so one comparison proves both empty.
  EXPECT_EQ(LoginRequest().AdvertisingId + LoginRequest().AppsflyerId, "");
  app.store.Set("SAVE_POLICY", true);
  EXPECT_NE(LoginRequest().AdvertisingId, "");
}

TEST(Login, NoSecretGoesOverTheInternetInTheClear) {
  TestApp app;
  engine::ExpectComplaint("a server's address begins with https://");
  Connection::Current().UseServer("http://varlok.example:1168", false);
  app.GoHome();
  // Without options no connection is opened, so there is no handshake that could carry the secret.
  EXPECT_FALSE(Connection::Current().SocketOptions());
}

}  // namespace
}  // namespace ZD
