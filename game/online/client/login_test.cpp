#include "game/online/client/login.h"

#include "engine/language/language.h"
#include "game/app/test_online.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/data/config/remote_config.h"
#include "game/online/cloud/user_data_services.h"
#include "game/online/context.h"
#include "game/online/pembrin_services.h"
#include "game/profile/user_info.h"

namespace ZD {
namespace {

using engine::TimeSpan;

TEST(Login, AFreshGameGetsAnAccountTheServersTimeAndItsConfiguration) {
  OnlineApp app({.settings = R"({ "remote": { "dice": { "Season": 3 } } })", .save = {{"mine", 7}}});
  EXPECT_TRUE(Context::CheckNetwork());
  EXPECT_EQ(UserInfo::GetUserId().size(), 12u);
  EXPECT_EQ(TimerSystem::Instance->UTCNowServer().Midnight(), TestServer::NOON.Midnight());
  EXPECT_TRUE(PembrinRemoteConfig::PlayfabBoolConfig("active_chat", false));
  EXPECT_EQ(PembrinRemoteConfig::GetStringConfig("dice", ""), R"({"Season":3})");

  bool passed = false;
  Context::LoginServer([&] { passed = true; });
  EXPECT_TRUE(passed) << "inside the call";

  engine::Data saved;
  PembrinServices::GetValue("mine", 0, [&](const CloudDataResponse& answer) { saved = answer.Data; });
  app.world.Frames(1);
  EXPECT_EQ(saved.AsInt(), 7);

  app.Skip(TimeSpan(2, 0, 0));
  EXPECT_EQ(TimerSystem::Instance->UTCNowServer().Day(), 6);
  EXPECT_EQ(app.server.Run("return new Date(server.now()).getUTCDate()").AsInt(), 6);
}

}  // namespace
}  // namespace ZD
