/*
 * Checks the social account against a fake network in memory, which answers sign-ins, queries and
 * links before the call returns, so that the next line can check the outcome. The fixture installs
 * the fake as the engine's social service and then initialises the manager. Tests steer the fake
 * through `agrees` and `answer`, and read back `asked`, `deleted` and `heard`.
 */
#include "game/services/social/fb_manager.h"

#include <gtest/gtest.h>

#include "engine/device/service.h"
#include "engine/store/store.h"

namespace ZD {
namespace {

using Texts = std::vector<std::string>;

// A network that answers every question with the same text.
struct FakeSocial : engine::Social {
  void SignIn(const Texts& permissions, Answer reply) override {
    // A refusal leaves the token as it was, so a test that wants nobody logged in has to log out
    // first.
    if (agrees) token = {"token", "me", permissions};
    reply({{}, agrees ? "" : "refused"});
  }
  void SignOut() override { token.reset(); }
  const std::optional<engine::SocialToken>& Token() const override { return token; }
  void Get(const std::string& path, Answer reply) override {
    asked = path;
    engine::SocialAnswer result;
    engine::ParseJson(answer, result.data);
    reply(result);
  }
  void Delete(const std::string& path, Answer) override { deleted.push_back(path); }
  void Invite(const std::string&, const Texts&, const std::string&, Answer) override {}
  void Share(const std::string&, const std::string&, const std::string&, const std::string&, Answer) override {}
  // With its escapes decoded, request_ids is "1,2"; "#top" is no part of it.
  void LaunchLink(Answer reply) override { reply({"game://open?a=b%20c&request_ids=1%2C2#top"}); }

  bool agrees = true;
  std::optional<engine::SocialToken> token;
  std::string answer = "{}", asked;
  Texts deleted;
};

struct SocialTest : testing::Test {
  engine::World world;
  // The service gets ownership of this object through the unique_ptr in the constructor; the
  // reference is kept to steer it.
  FakeSocial& network = *new FakeSocial;
  FBManager& social = FBManager::Current();
  Texts heard;

  SocialTest() {
    engine::SetService<engine::Social>(std::unique_ptr<engine::Social>(&network));
    social.FirstInit();
  }
};

TEST_F(SocialTest, AFailedLoginEndsItsStream) {
  const auto listen = [this](std::string name) {
    return social.LoginObservable([=, this](const LoginEvent&) { heard.push_back(name); },
                                  [this](const FacebookException& error) { heard.push_back(error.what()); });
  };
  const FBManager::Subscription ended = listen("first");
  social.Logout();
  network.agrees = false;
  social.FirstLogin();
  listen("second");
  listen("third");
  // The refusal has already ended this subscription. Giving it up again must leave "second" and
  // "third" listening.
  social.Unsubscribe(ended);
  network.agrees = true;
  social.FirstLogin();
  EXPECT_EQ(heard, (Texts{"refused", "second", "third"}));
  EXPECT_EQ(social.UserId(), "me");
}

TEST_F(SocialTest, FriendsNeedAPermissionAndComeInPages) {
  social.GetAllFriendsFailAction = [this](const std::string& error) { heard.push_back(error); };
  social.GetAllFriendsSuccessAction = [this](const engine::Data::List& all) { heard.push_back(all.at(0).AsText()); };
  network.answer = R"({ "data": ["Ulla"], "paging": { "next": "yes", "cursors": { "after": "X1" } } })";
  // The refused round yields the permission error, the agreed one the list.
  for (const bool agrees : {false, true}) {
    network.agrees = agrees;
    social.GetAllFriends();
  }
  EXPECT_EQ(heard, (Texts{"Dont have permission.", "Ulla"}));

  social.GetInvitableFriends();
  // This page has a cursor but no "next", so it is the last: the third call starts over and leaves
  // X2 unused.
  network.answer = R"({ "paging": { "cursors": { "after": "X2" } } })";
  social.GetInvitableFriends();
  EXPECT_TRUE(network.asked.ends_with("&after=X1"));
  social.GetInvitableFriends();
  EXPECT_TRUE(network.asked.ends_with("limit=50"));
}

TEST_F(SocialTest, InvitationsAreCollectedOnce) {
  // Empty parts and "d", which has no "=", are dropped; "%zz" is no valid escape and stays as
  // written.
  EXPECT_EQ(FBManager::GetParams("x?a=b%20c&&d&e=%zz#f"),
            (std::map<std::string, std::string>{{"a", "b c"}, {"e", "%zz"}}));
  network.answer = R"({ "data": [{ "id": "1", "data": "gift" }, { "id": "2", "data": "" }] })";
  size_t received = 0;
  social.AppRequestSuccessAction = [&](const engine::Data::List& requests) { received = requests.size(); };
  social.CheckAppLink();
  // Request 2 carries no data and isn't passed on, but both are deleted from the network.
  EXPECT_EQ(received, 1);
  EXPECT_EQ(network.deleted, (Texts{"1", "2"}));
}

}  // namespace
}  // namespace ZD
