// A monkey plays a late save with everything open, in any mode and language and on any screen, while days pass, others
// seek its company, and game and server are cut off at any moment. A long run tells which windows each process reached:
//   ACTS=100000 SEED=7 ./test game/playtests/abuse/abuse_test.cpp
#include <gtest/gtest.h>

#include <cstdio>
#include <cstdlib>

#include "engine/core/test_complaints.h"
#include "engine/language/language.h"
#include "engine/render/screen.h"
#include "engine/store/test_folder.h"
#include "engine/time/random.h"
#include "game/app/test_online.h"
#include "game/app/trial.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/config/remote_config.h"
#include "game/data/data_system.h"
#include "game/data/tables/data_zone.h"
#include "game/devtools/campaign_cheats.h"
#include "game/playtests/abuse/test_monkey.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/services/test_services.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

constexpr EModeGamePlay MODES[] = {EModeGamePlay::CAMPAIGN, EModeGamePlay::CAMPAIGN,  EModeGamePlay::SURVIVAL,
                                   EModeGamePlay::ESCORT,   EModeGamePlay::MODE_BOSS, EModeGamePlay::WORLD_BOSS};
constexpr engine::Vec2 SCREENS[] = {{720, 1280}, {1080, 2340}, {320, 480}, {1200, 1600}, {1280, 720}};

// Not the gas, which grows while the game is away.
constexpr ECurrency KEPT[] = {ECurrency::Coin, ECurrency::Cash, ECurrency::Titanium, ECurrency::GoldenKey,
                              ECurrency::SilverKey};

const int ALL_ACTS = Setting("ACTS", 2000), ACTS = std::min(ALL_ACTS, ALL_ACTS > 2000 ? 4000 : 500);  // of one test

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
  TestServer server{TestServer::NOON + engine::TimeSpan(monkey.Roll(56), 0, 0)};  // events return after 56 days
  engine::TestDataFolder folder;
  Books books;
  int acts = 0;
  static inline int allActs = 0, cuts = 0;
  static inline std::set<std::string> reached, found;  // windows, and those that needed no surprise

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

  // Somebody seeks a friend and a rival, and begins any battle that comes of it.
  void Meet() {
    server.Run("const me = '" + UserInfo::GetUserId() + R"(';
      try {
        kept.ada ??= await server.player({ PREF_USER_INFO_MAX_ZONE: 9 });
        const say = (Name, more) => kept.ada.emit('friend', { Name, uid: me, skip: 0, limit: 50, ...more });
        for (const name of ['6002', '6004']) await say(name);
        await say('6008', { message: JSON.stringify({ typeMessage: 0, msg: 'Hello' }) });
        if (kept.seat?.isOpen) return void (await kept.seat.tell('GAME_START'));
        kept.seat = await kept.ada.join('pvp', { Version: 101517 });
        await kept.seat.tell('READY_PVP', { WeaponID: 'unknown', TankId: 'unknown' });
      } catch {
        kept.ada = kept.seat = undefined; // cut off
      })");
  }

  // One run of the game. It ends between two frames, without the steps of quitting, unless the monkey quits it.
  void Live(int lastAct) {
    OnlineApp app(server, {.starts = false});
    TestServices device;
    Messages::CurrencyChanged.Listen(&books, &Books::Enter);
    engine::Screen::Current().SetSize(SCREENS[monkey.Roll(std::size(SCREENS))]);
    const auto languages = engine::Language::All();
    app.store.Set("ZD_Language", std::string(languages[monkey.Roll(std::ssize(languages))].name));
    const Trial battle{.zone = 1 + monkey.Roll(seed % 2 == 1 ? GameConfigManager::MAX_ZONE : 4),
                       .level = 1 + monkey.Roll(10),
                       .seed = monkey.Roll(1000),
                       .isGeared = false,
                       .mode = MODES[monkey.Roll(std::size(MODES))],
                       .stage = 1 + monkey.Roll(3)};
    monkey.Roll(3) == 0 && DataZone::HasMap(battle.zone, battle.level) ? battle.Start() : StartGame();
    ASSERT_TRUE(app.Wait(10, [] { return UIManager::Current(); }));
    books.Check();
    for (; acts < lastAct && !app.world.HasQuit(); ++acts) {
      monkey.Act();
      ASSERT_FALSE(monkey.IsLockedIn() || HasFailure()) << monkey.Story();
      if (monkey.Roll(300) == 0) app.Skip(engine::TimeSpan::FromSeconds(monkey.Roll(3) ? 40 : 90'000));
      if (device.isOnline && monkey.Roll(20) == 0) Meet();
      if (monkey.Roll(device.isOnline ? 500 : 25) > 0) continue;
      server.SetDown(std::exchange(device.isOnline, !device.isOnline));
      cuts += !device.isOnline;
    }
    if (!device.isOnline) server.SetDown(false);
    ++cuts;
  }

  void TearDown() override {
    allActs += acts;
    reached.insert(monkey.WindowsSeen().begin(), monkey.WindowsSeen().end());
    std::ranges::set_difference(monkey.WindowsSeen(), monkey.Surprises(), std::inserter(found, found.end()));
    if (std::getenv("ACTS")) std::printf("%d acts, %zu windows\n", allActs, reached.size()), std::fflush(stdout);
  }
  static void TearDownTestSuite() {
    if (!std::getenv("ACTS")) return;
    std::string missed;
    for (const WindowType* type : WindowType::All())
      if (const std::string name(type->name); Monkey::IsInReach(*type) && !reached.contains(name)) missed += " " + name;
    std::printf("%d acts, cut off %d times, in %zu of %zu windows, %zu of them by their own ways; never in:%s\n",
                allActs, cuts, reached.size(), WindowType::All().size(), found.size(), missed.c_str());
  }
};

TEST_P(Abuse, BreaksNothing) {
  for (const char* trouble : {"Failure when receiving data", "Couldn't connect", "Server returned nothing"})
    engine::AllowComplaint(std::string("gave no good answer: ") + trouble);  // it was cut off
  engine::SeedRandom(seed);
  MakeSave();
  while (acts < ACTS && !HasFailure()) {
    Live(std::min(ACTS, acts + monkey.Roll(800)));
    server.Pass(engine::TimeSpan::FromSeconds(3600 * monkey.Roll(60)));
  }
}

INSTANTIATE_TEST_SUITE_P(Seeds, Abuse, testing::Range(1, ALL_ACTS / ACTS + 1));

}  // namespace
}  // namespace ZD
