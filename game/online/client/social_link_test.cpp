#include "engine/device/service.h"
#include "engine/device/social.h"
#include "engine/language/language.h"
#include "game/app/test_online.h"
#include "game/core/game_manager.h"
#include "game/online/cloud/user_data_services.h"
#include "game/online/pembrin_io.h"
#include "game/online/pembrin_services.h"
#include "game/online/waiting_canvas_network.h"
#include "game/profile/user_info.h"
#include "game/services/social/fb_manager.h"

namespace ZD {
namespace {

// A network that only signs in, and there the player gets `next`.
struct Network : engine::Social {
  using Texts = std::vector<std::string>;
  using Text = const std::string&;
  void SignIn(const Texts&, Answer reply) override {
    token = next;
    reply({.cancelled = !next});
  }
  void SignOut() override { token.reset(); }
  const std::optional<engine::SocialToken>& Token() const override { return token; }
  void Get(Text, Answer) override {}
  void Delete(Text, Answer) override {}
  void Invite(Text, const Texts&, Text, Answer) override {}
  void Share(Text, Text, Text, Text, Answer) override {}
  void LaunchLink(Answer) override {}
  std::optional<engine::SocialToken> next, token;
};

struct LinkingApp : OnlineApp {
  LinkingApp(TestServer& server, engine::Data::Members save) : OnlineApp(server, {.save = save, .starts = false}) {
    engine::SetService<engine::Social>(std::make_unique<Network>());
    server.Run("await server.openSocialNetwork()");
    LogIn();
  }
  void SignIn(std::optional<engine::SocialToken> token) {
    static_cast<Network&>(engine::Service<engine::Social>()).next = token;
    FBManager::Current().FirstLogin();
  }
  // The cover is gone, and changes reach the server again.
  bool Settles() {
    if (!Wait(35, [] { return !WaitingCanvasNetwork::IsShow(); })) return false;
    store.Set("changes", store.GetInt("changes") + 1);
    return Wait(5, [] { return UserDataServices::Current().IsUploaded(); });
  }
};

TEST(SocialLink, ANewDeviceTakesUpTheLinkedAccountHoweverFarItHasPlayed) {
  TestServer server;
  std::string id;
  {
    LinkingApp app(server, {{"mine", 7}});
    app.SignIn({});
    app.SignIn({{"forged"}});
    EXPECT_TRUE(app.Settles());
    EXPECT_FALSE(PembrinIO::IsLinkedFB() || FBManager::Current().IsLogin());
    app.SignIn({{"of-ada"}});
    EXPECT_TRUE(app.Settles());
    EXPECT_TRUE(PembrinIO::IsLinkedFB() && PembrinServices::IsVerified());
    id = UserInfo::GetUserId();
  }
  LinkingApp app(server, {{"mine", 1}, {"DATA_CHANGE_COUNT", 9000}});
  app.SignIn({{"of-ada"}});
  EXPECT_TRUE(app.Settles());
  Connection::Current().Reconnect();
  EXPECT_TRUE(app.Settles());
  EXPECT_EQ(UserInfo::GetUserId(), id);
  EXPECT_EQ(app.store.GetInt("mine"), 7);

  FBManager::Current().Logout();
  app.SignIn({{"of-bob"}});
  EXPECT_TRUE(app.Settles());
  EXPECT_TRUE(GameManager::Instance->IsShowDialog) << "it is linked to another";
}

TEST(SocialLink, ASignInIsRefusedWhileOneStandsOrTheServerHasSwitchedItOff) {
  for (const bool isOff : {false, true}) {
    TestServer server(TestServer::NOON, isOff ? R"({ "remote": { "On_Syn_FB": false } })" : "{}");
    LinkingApp app(server, {});
    if (!isOff) app.SignIn({{"of-ada"}});
    ASSERT_TRUE(app.Settles());
    app.SignIn({{"of-ada"}});
    ASSERT_TRUE(app.Settles());
    EXPECT_FALSE(FBManager::Current().IsLogin());
    EXPECT_EQ(app.player.Text("DialogBehaviour/Popup/Panel/Text"),
              engine::Translate(isOff ? "lb_coming_soon" : "txt_error_unknown"));
  }
}

TEST(SocialLink, WithoutAnAnswerNothingIsUploadedIntoTheOtherAccount) {
  TestServer server;
  LinkingApp app(server, {{"mine", 1}});
  const std::string id = UserInfo::GetUserId();
  server.Run(R"(
    kept.ada = await server.player({ mine: 7 });
    await kept.ada.ask('FB_LINK_REQUEST_V2', { AccessToken: 'of-ada' });
    const route = server.routes.get('msg FB_LINK_REQUEST_V2'), { handle } = route;
    route.handle = (...all) => handle(...all).then(() => new Promise(() => {}));
  )");
  LockStep::Current().isOn = false;
  app.SignIn({{"of-ada"}});
  server.Run("await kept.ada.closed");
  ASSERT_TRUE(app.Wait(31, [] { return !PembrinIO::IsLogined(); }));
  LockStep::Current().isOn = true;
  EXPECT_TRUE(app.Settles());
  EXPECT_EQ(UserInfo::GetUserId(), id);
  EXPECT_EQ(server.Run("return server.saves.version(kept.ada.id)").AsInt(-1), 0);
}

}  // namespace
}  // namespace ZD
