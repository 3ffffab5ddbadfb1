#include "engine/device/social.h"

#include "engine/core/world.h"

namespace engine {

namespace {

class SignedOut : public Social {
 public:
  explicit SignedOut(World& world) : answers(world.Part<Answers>()) {}

  void SignIn(const std::vector<std::string>&, Answer reply) override { Refuse(reply); }
  void SignOut() override {}
  const std::optional<SocialToken>& Token() const override { return none; }
  void Get(const std::string&, Answer reply) override { Refuse(reply); }
  void Delete(const std::string&, Answer reply) override { Refuse(reply); }
  void Invite(const std::string&, const std::vector<std::string>&, const std::string&, Answer reply) override {
    Refuse(reply);
  }
  void Share(const std::string&, const std::string&, const std::string&, const std::string&, Answer reply) override {
    Refuse(reply);
  }
  void LaunchLink(Answer reply) override { Refuse(reply); }

 private:
  void Refuse(const Answer& reply) {
    answers.Post([reply] { reply({{}, "there is no social network on this device"}); });
  }

  Answers& answers;
  const std::optional<SocialToken> none;
};

}  // namespace

std::unique_ptr<Social> Social::MakeLocal(World& world) { return std::make_unique<SignedOut>(world); }

}  // namespace engine
