// A monkey plays a late save with everything open, while days pass and game and server are cut off at any moment. For
// a long run, and the windows that it has reached:  ACTS=25000 SEED=7 ./test game/playtests/abuse_test.cpp
#include <gtest/gtest.h>

#include <cstdio>
#include <cstdlib>

#include "engine/store/test_folder.h"
#include "engine/time/random.h"
#include "game/app/test_online.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/config/remote_config.h"
#include "game/data/data_system.h"
#include "game/data/tables/data_zone.h"
#include "game/devtools/campaign_cheats.h"
#include "game/playtests/test_monkey.h"
#include "game/profile/player.h"
#include "game/services/test_services.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

// Not the gas, which grows while the game is away.
constexpr ECurrency KEPT[] = {ECurrency::Coin, ECurrency::Cash, ECurrency::Titanium, ECurrency::GoldenKey,
                              ECurrency::SilverKey};

int Setting(const char* name, int usual) { return std::getenv(name) ? std::atoi(std::getenv(name)) : usual; }

// What the player must have, by all that the game has told of giving and taking.
struct Books {
  std::map<ECurrency, int> owed;

  void Enter(const CurrencyChange& change) {
    if (!owed.contains(change.kind)) return;
    EXPECT_EQ(change.before, owed[change.kind]) << "changed unseen: " << engine::NameOf(change.kind);
    EXPECT_GE(change.before + change.amount, 0) << "spent more than there was: " << engine::NameOf(change.kind);
    owed[change.kind] = change.total;
  }
  void Check() {
    for (ECurrency kind : KEPT) EXPECT_EQ(Player::Instance->Amount(kind), owed[kind]) << engine::NameOf(kind);
  }
};

struct Abuse : testing::TestWithParam<int> {
  const int seed = Setting("SEED", 0) * 100 + GetParam();
  Monkey monkey{static_cast<unsigned>(seed)};
  TestServer server;
  engine::TestDataFolder folder;
  Books books;
  int acts = 0, cuts = 0;

  // Every other one is poor and on its way, so that it runs short and has something left to reach.
  void MakeSave() {
    const bool isRich = seed % 2 == 1;
    server.Run(
        "server.page('/translate_a/single', () => [[['Hello']]]); server.settings.remote.TRANSLATE_HOST = "
        "server.address");
    OnlineApp app(server);
    ASSERT_TRUE(app.Wait(60, [] { return !PembrinRemoteConfig::GetStringConfig("TRANSLATE_HOST", "").empty(); }));
    Player& player = *Player::Instance;
    while (CampaignCheats::LevelsUntil(isRich ? GameConfigManager::MAX_ZONE : 4, 9) > 0) CampaignCheats::NextWave();
    for (ECurrency kind : KEPT) {
      player.AddCurrency(kind, !isRich ? 1 : kind == ECurrency::Coin ? 5'000'000 : 20'000, PlacementLog::Tester_Cheat);
      books.owed[kind] = player.Amount(kind);
    }
    for (const std::string& id : DataSystem::GetAllIDEquipment())
      for (ERarity rarity : {ERarity::Common, ERarity::Common, ERarity::Common, ERarity::Epic})
        player.ReceiveEquipment(EquipmentResource::GetEquipment(id, rarity));
    app.world.Frames(1);
  }

  // One run of the game. It ends between two frames, without the steps of quitting, unless the monkey quits it.
  void Live(int lastAct) {
    OnlineApp app(server, {.starts = false});
    TestServices device;
    Messages::CurrencyChanged.Listen(&books, &Books::Enter);
    const int zone = 1 + monkey.Roll(seed % 2 == 1 ? GameConfigManager::MAX_ZONE : 4), level = 1 + monkey.Roll(10);
    if (monkey.Roll(3) == 0 && DataZone::HasMap(zone, level))
      StartOptions::Current().SetLevel(engine::Format("{0}-{1}", zone, level));
    StartGame();
    ASSERT_TRUE(app.Wait(10, [] { return UIManager::Current(); }));
    books.Check();
    for (; acts < lastAct && !app.world.HasQuit(); ++acts) {
      monkey.Act();
      ASSERT_FALSE(monkey.IsLockedIn() || HasFailure()) << monkey.Story();
      if (monkey.Roll(300) == 0) app.Skip(engine::TimeSpan::FromSeconds(monkey.Roll(3) ? 40 : 90'000));
      if (monkey.Roll(device.isOnline ? 500 : 25) > 0) continue;
      server.SetDown(std::exchange(device.isOnline, !device.isOnline));
      cuts += !device.isOnline;
    }
    if (!device.isOnline) server.SetDown(false);
    ++cuts;
  }
};

TEST_P(Abuse, BreaksNothing) {
  engine::SeedRandom(seed);
  MakeSave();
  const int all = Setting("ACTS", 500);
  while (acts < all && !HasFailure()) {
    Live(std::min(all, acts + monkey.Roll(800)));
    server.Pass(engine::TimeSpan::FromSeconds(3600 * monkey.Roll(60)));
  }
  if (!std::getenv("ACTS")) return;
  std::printf("%d acts, cut off %d times, in:", acts, cuts);
  for (const std::string& window : monkey.WindowsSeen()) std::printf(" %s", window.c_str());
  std::puts("");
}

INSTANTIATE_TEST_SUITE_P(Seeds, Abuse, testing::Range(1, 5));

}  // namespace
}  // namespace ZD
