#include <gtest/gtest.h>

#include <algorithm>
#include <fstream>
#include <set>

#include "engine/core/map.h"
#include "engine/core/test_complaints.h"
#include "engine/device/remote_config.h"
#include "engine/device/service.h"
#include "engine/store/test_folder.h"
#include "engine/time/clock.h"
#include "engine/time/date.h"
#include "engine/time/format.h"
#include "game/app/test_app.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/core/server_session.h"

namespace ZD {
namespace {

struct Servers : engine::RemoteConfig {
  engine::Map<std::string, std::string> values;
  void Fetch(double, engine::Reply<bool> reply) override { reply(true); }
  void Activate() override {}
  bool Has(const std::string& key) const override { return values.Has(key); }
  std::string GetText(const std::string& key) const override { return *values.Find(key); }
};

struct Boot : testing::Test, TestApp {
  engine::ClockSetTo device{{2026, 3, 31, 23, 59, 50}};
};

TEST_F(Boot, BringsTheCoinsHome) {
  store.Set("PREF_USER_INFO_COIN", 1250);
  StartGame();
  ASSERT_TRUE(Reach("LoadingScene", 0.2));
  world.Frames(30);
  EXPECT_TRUE(player.Text("Bar").starts_with("Loading ")) << player.Text("Bar");
  ASSERT_TRUE(Reach("MainUI", 1.5));
  EXPECT_TRUE(GameManager::Instance->isInitAllData);
  EXPECT_EQ(player.Text("Coins"), "1,250");
}

TEST_F(Boot, ADamagedSaveDoesNotStopIt) {
  engine::ExpectComplaint("the saved language is unknown");
  engine::ExpectComplaint("can't be read: it is kept as");
  for (const char* key : {"ZD_Language", "PREF_NEW_LAST_TIME_UTC", "PREF_NEW_NEXT_DAY_UTC", "PREF_USER_INFO_COIN",
                          "PREF_USER_LEVEL", "FXSound_Vol", "PREF_USER_INFO_EQUIPMENT_WEARING"})
    store.Set(key, "{broken");
  GoHome();
  EXPECT_EQ(player.Text("Coins"), "0");
}

TEST_F(Boot, AsksOnceWhatItMayKeep) {
  store.Delete("POLICY_SHOW_CHECK");
  GoHome();
  world.Frames(30);
  EXPECT_TRUE(player.Shows("UI Popup GDPR/Panel/Text"));
  player.Tap("UI Popup GDPR/Panel/Answers/No");
  world.Frames(30);
  EXPECT_FALSE(player.Shows("UI Popup GDPR"));
  EXPECT_FALSE(store.GetBool("SAVE_POLICY", true));
  EXPECT_TRUE(store.GetBool("POLICY_SHOW_CHECK"));
}

TEST_F(Boot, ListensToItsServers) {
  store.Delete("POLICY_SHOW_CHECK");
  auto servers = std::make_unique<Servers>();
  servers->values = {{"SHOW_POPUP_POLICY", "false"}, {"active_mail", "false"}};
  engine::SetService<engine::RemoteConfig>(std::move(servers));
  GoHome();
  world.Frames(30);
  EXPECT_FALSE(player.Shows("UI Popup GDPR"));
  EXPECT_FALSE(GameManager::Instance->IsActiveMailFirebase());
}

TEST_F(Boot, TheBarRunsOnceUntilTheBattleStands) {
  GoHome();
  GameManager& game = *GameManager::Instance;
  game.CurrentModeGameplay = EModeGamePlay::CAMPAIGN;
  game.PlayBattle();
  std::vector<int64_t> shown;
  for (int i = 0; i < 900 && (shown.empty() || game.IsFading()); ++i) {
    world.Frame(1.0 / 60);
    const std::string text = game.IsFading() ? player.Text("Curtain/Cover/Bar") : "";
    if (auto percent = engine::ParseInt(text.substr(0, text.find('%')))) shown.push_back(*percent);
  }
  EXPECT_EQ(world.SceneName(), "Game");
  EXPECT_TRUE(game.SwithSceneSuccess);
  EXPECT_TRUE(std::ranges::is_sorted(shown)) << testing::PrintToString(shown);
  EXPECT_EQ(shown.front(), 0);
  EXPECT_EQ(shown.back(), 100);
  EXPECT_GT(std::set(shown.begin(), shown.end()).size(), 4u) << testing::PrintToString(shown);
}

struct DamagedFile : engine::TestDataFolder {
  DamagedFile() {
    engine::ExpectComplaint("the saved progress is damaged");
    std::ofstream(*this / "game/player.db") << "this was a store once, before the disk failed";
  }
};
struct BootFromDamage : DamagedFile, Boot {};

TEST_F(BootFromDamage, TellsThePlayerBeforeTheGameGoesOn) {
  StartGame();
  world.Frames(30);
  GameManager::Instance->ReloadData();  // the server's save comes down meanwhile
  world.Frames(240);
  EXPECT_EQ(world.SceneName(), "LoadingScene");
  EXPECT_NE(player.Text("Panel/Text").find("damaged"), std::string::npos);
  player.Tap("Buttons/Button");
  EXPECT_TRUE(Reach("MainUI", 2));
}

TEST_F(Boot, TheCurtainHidesAChangeOfScene) {
  GoHome();
  engine::SetTimeScale(0);  // as a paused battle leaves it
  GameManager::Instance->OpenHomeUI();
  world.Frames(5);
  EXPECT_TRUE(GameManager::Instance->IsFading());
  EXPECT_THROW(player.Tap("Play"), std::runtime_error) << "the curtain covers it";
  world.Frames(60);
  EXPECT_FALSE(GameManager::Instance->IsFading());
  EXPECT_EQ(engine::TimeScale(), 1);
  EXPECT_TRUE(player.Shows("Play"));
}

TEST_F(Boot, ADayEndsWhileThePlayerIsAway) {
  GoHome();
  int days = 0;
  TimerSystem& clock = *TimerSystem::Instance;
  clock.OnChangeDays.Add(&clock, std::function<void()>([&] { ++days; }));
  world.Pause(true);
  world.Frame(600);
  world.Pause(false);
  EXPECT_EQ(days, 1);
  EXPECT_GT(clock.TotalTimeSecond(), 599);
  EXPECT_EQ(store.GetLong("PREF_NEW_LAST_TIME_UTC"), clock.UTCNow().UnixSeconds());
}

TEST_F(Boot, OnlyTheServersThreeRolesAreTesters) {
  StartOptions::Current().isTester = true;
  for (int role : {0, 1, 2, 3, 99, -1}) {
    ServerSession::Current().UserRole = static_cast<EUserRole>(role);
    EXPECT_EQ(GameManager::IsTesterVarlok(), role == 1 || role == 2 || role == 99) << role;
  }
}

TEST_F(Boot, ABanTakesThePointsOfTheEscort) {
  engine::ExpectComplaint("the escort's record");
  for (auto [before, after] :
       {std::pair(R"({"map":2,"alliesPoint":70})", R"({"map":2,"alliesPoint":0})"), {"{broken", "{broken"}, {"", ""}}) {
    store.Set("INFO_ESCORT", before);
    GameManager::ClearDataWhenBanned();
    EXPECT_EQ(store.GetText("INFO_ESCORT"), after);
  }
}

}  // namespace
}  // namespace ZD
