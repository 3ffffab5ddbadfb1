/*
 * Runs parts of the game against a simulated phone whose network and language the tests set at
 * will. The fixture makes a world, installs the phone and takes the current store; a test can put
 * a recording service in place of a real one. The tests then check what the network checker
 * reports, when reminders are due and which language is chosen from the device or the save.
 */
#include "engine/device/test_device.h"

#include <gtest/gtest.h>

#include "engine/core/test_complaints.h"
#include "engine/device/notifications.h"
#include "engine/device/service.h"
#include "engine/language/language.h"
#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "engine/time/date.h"
#include "game/core/language_choice.h"
#include "game/core/network_checker.h"
#include "game/core/notification_manager.h"
#include "game/core/server_session.h"

namespace ZD {
namespace {

// Records what it is told instead of showing it. CancelAll drops the notes but keeps the channels,
// so a test can tell a repeated schedule from a replaced one.
struct Notes : engine::Notifications {
  std::vector<engine::NotificationChannel> channels;
  std::vector<engine::Notification> notes;
  void AddChannel(const engine::NotificationChannel& channel) override { channels.push_back(channel); }
  void Schedule(const engine::Notification& note) override { notes.push_back(note); }
  void CancelAll() override { notes.clear(); }
};

// The using-declaration makes InitLocalization public here, so a test can repeat the choice of
// language as at a new start.
struct Chooser : LanguageChoice {
  using LanguageChoice::InitLocalization;
};

class OnAPhone : public testing::Test {
 protected:
  // Takes the reference before ownership goes to the service registry, so the test can still look
  // into the object. It is valid as long as that service stays in place.
  template <class T, class Service>
  T& Put() {
    auto own = std::make_unique<T>();
    T& put = *own;
    engine::SetService<Service>(std::move(own));
    return put;
  }
  engine::World world;
  engine::TestDevice& phone = engine::TestDevice::Install();
  engine::Store& store = engine::Store::Current();
};

TEST_F(OnAPhone, ALostNetworkIsNoticedAlsoWhileTheGameIsPaused) {
  auto& checker = world.Create("Network").Add<NetworkChecker>();
  std::string told;
  // Appends each report, so the text shows the order of the changes and also any that is told
  // twice.
  checker.OnChangeStatusInternet.Add(&world, std::function<void(bool)>([&](bool on) { told += on ? "on " : "off "; }));
  world.Frames(9 * 60);
  phone.online = false;
  world.Frames(2 * 60);
  EXPECT_EQ(told, "off ");
  // With time at a standstill the checker still has to notice the network's return, so it can't
  // count in scaled time.
  engine::SetTimeScale(0);
  phone.online = true;
  world.Frames(6 * 60);
  EXPECT_EQ(told, "off on ");
  EXPECT_TRUE(checker.InternetAvaiable());
  // Being online is not enough: the session must be logged in as well.
  EXPECT_FALSE(NetworkChecker::HasInternetAvaiableAndUserLogin());
  ServerSession::Current().IsLogined = true;
  EXPECT_TRUE(NetworkChecker::HasInternetAvaiableAndUserLogin());
}

TEST_F(OnAPhone, RemindersCountFromTheLastLeaving) {
  // Must be in place before Init, which adds the channel that is counted below.
  Notes& notes = Put<Notes, engine::Notifications>();
  NotificationManager::Init();
  ASSERT_EQ(notes.channels.size(), 1u);
  NotificationManager::SendNoti();
  const int64_t now = engine::DeviceUtcNow().UnixSeconds();
  NotificationManager::SendNoti();  // paused, then closed
  // Two calls leave three notes, not six: the second replaces those of the first.
  ASSERT_EQ(notes.notes.size(), 3u);
  // Each triple is note and days: the first is due after 3 * 86400 = 259200 seconds. The leeway of
  // 2 seconds covers the time that passes between reading the clock and sending.
  for (auto [i, days] : {std::pair(0, 3), {1, 7}, {2, 30}}) {
    EXPECT_NEAR(notes.notes[i].time, now + days * 86400, 2);
    EXPECT_EQ(notes.notes[i].channel, notes.channels[0].id);
  }
  EXPECT_EQ(notes.notes[0].title, "The post is waiting");
  NotificationManager::CancelAllNoti();
  EXPECT_TRUE(notes.notes.empty());
}

TEST_F(OnAPhone, TheGameSpeaksTheLanguageOfItsPlayer) {
  // Announced beforehand for the saved "Klingon" at the end of this test.
  engine::ExpectComplaint("the saved language is unknown");
  Chooser game;
  int changes = 0;
  game.OnChangeLanguage.Add(&world, std::function<void()>([&] { ++changes; }));
  const auto& current = [&] { return world.Part<engine::Language>().Current().name; };
  struct {
    const char *device, *language, *key;
  } const DEVICES[] = {
      {"de_DE", "German", "de"}, {"zh_CN", "Chinese (Traditional)", "zh-TW"},
      {"hi", "English", "en"},   {"", "English", "en"},
      {"xx", "English", "xx"},  // others' texts are still translated into it
  };
  for (const auto& c : DEVICES) {
    // A saved language goes before that of the device, so each case needs an empty store.
    store.DeleteAll();
    phone.language = c.device;
    game.InitLocalization();
    EXPECT_EQ(current(), c.language) << c.device;
    EXPECT_EQ(game.GetKeyLanguage(), c.key) << c.device;
  }
  changes = 0;
  game.SetLanguage("th");
  EXPECT_EQ(changes, 1);
  // Finds the saved choice and must not announce it as another change.
  game.InitLocalization();
  EXPECT_EQ(current(), "Thai") << "the device doesn't matter any more";
  EXPECT_EQ(changes, 1);
  store.Set("ZD_Language", "Klingon");
  game.InitLocalization();
  EXPECT_EQ(current(), "English");
  // The name has to match in upper and lower case too; otherwise English is taken.
  EXPECT_EQ(LanguageChoice::GetCodeLanguage("Arabic"), "ar");
  EXPECT_EQ(LanguageChoice::GetCodeLanguage("arabic"), "en");
}

}  // namespace
}  // namespace ZD
