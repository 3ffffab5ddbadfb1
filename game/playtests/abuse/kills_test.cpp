// A game with its own server, both killed at random moments and started again on the same data. 100 kills:
//   KILLS=100 SEED=7 ./test game/playtests/abuse/kills_test.cpp
#include <gtest/gtest.h>
#include <signal.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <iostream>

#include "engine/core/test_complaints.h"
#include "engine/device/child_process.h"
#include "engine/device/purchases.h"
#include "engine/device/service.h"
#include "engine/store/test_folder.h"
#include "game/app/test_app.h"
#include "game/core/server_session.h"
#include "game/data/tables/products.h"
#include "game/devtools/campaign_cheats.h"
#include "game/online/client/lock_step.h"
#include "game/online/client/own_server.h"
#include "game/playtests/abuse/test_monkey.h"
#include "game/profile/currency.h"
#include "game/profile/player.h"
#include "game/services/test_services.h"
#include "game/shop/store/iap_manager.h"

namespace ZD {
namespace {

const int ALL_KILLS = Setting("KILLS", 4), KILLS = std::min(ALL_KILLS, ALL_KILLS > 4 ? 10 : 2);  // of one test

// --- The game that is killed: a process of its own. What it prints goes to the test below.

template <class Value>
void Tell(const char* what, const Value& value) {
  std::cout << what << ' ' << value << std::endl;
}

// What the save must hold, written in the save itself. What was paid stays on this device; what was granted goes with
// the save to the server and back.
class Ledger {
 public:
  Ledger() { Tell("found", Sum()); }

  void Open() {
    Messages::CurrencyChanged.Listen(this, &Ledger::Enter);
    engine::Service<engine::Purchases>().Bought.Add(this, &Ledger::Grant);
    store.StepEnding.Add(this, &Ledger::EndStep);
    waiting = Waiting();
  }

  void Check() const {
    for (ECurrency kind : {ECurrency::Coin, ECurrency::Cash, ECurrency::Titanium, ECurrency::GoldenKey})
      EXPECT_EQ(Player::Instance->Amount(kind), store.GetInt(KeyOf(kind), Player::Instance->Amount(kind)))
          << engine::NameOf(kind);
    EXPECT_EQ(store.GetInt(GRANTED) + Waiting(), store.GetInt(PAID)) << "purchases were lost or doubled";
  }

 private:
  static constexpr const char *PAID = "ledger.paid", *GRANTED = "LEDGER_GRANTED";
  static std::string KeyOf(ECurrency kind) { return "LEDGER_" + std::string(engine::NameOf(kind)); }

  int Waiting() const {  // paid for, and still to be granted
    int count = 0;
    for (const std::string& key : store.Keys()) count += key.starts_with("purchases.paid.") ? store.GetInt(key) : 0;
    return count;
  }
  size_t Sum() const {
    size_t sum = 0;
    for (const std::string& key : store.Keys()) sum += std::hash<std::string>()(key + engine::ToJson(*store.Find(key)));
    return sum;
  }

  void Enter(const CurrencyChange& change) { store.Set(KeyOf(change.kind), change.total); }
  void Grant(const engine::Product&) {
    store.Set(GRANTED, store.GetInt(GRANTED) + 1);
    ++granted;
  }
  void EndStep() {
    const int before = std::exchange(waiting, Waiting());
    const int paid = waiting + std::exchange(granted, 0) - before;
    if (paid > 0) store.SetQuietly(PAID, store.GetInt(PAID) + paid);
    if (std::exchange(sum, Sum()) != sum) Tell("saves", sum);
  }

  engine::Store& store = engine::Store::Current();
  int waiting = 0, granted = 0;  // in this step
  size_t sum = 0;
};

void Buy(Monkey& monkey) {
  const auto& products = Tables::dataInappProducts->All();
  IAPManager::PurchaseNew(products[monkey.Roll(std::ssize(products))].productId, [] {});
  engine::World::Current().Frames(3);
  if (engine::Driver().Shows("Purchase/Popup/Panel/Buy")) TestServices::Pay();
}

TEST(GameToKill, Lives) {
  if (!std::getenv("LIFE")) return;  // only at the wish of the test below
  engine::AllowComplaint("the game's server has ended, and is started again");
  engine::AllowComplaint("translate.googleapis.com gave no good answer");  // it isn't there for tests
  engine::OpenDataFolder("game");
  TestApp app;
  Ledger ledger;
  OwnServer::Current().Start(false);
  LockStep::Current().isOn = true;
  TestServices device;
  StartGame();
  ledger.Open();
  const ServerSession& session = ServerSession::Current();
  auto isThere = [&] { return session.IsLogined && session.IsLoadDataSuccess && UIManager::Current(); };
  ASSERT_TRUE(app.Wait(20, isThere)) << "no login";
  app.world.Frames(10);
  ledger.Check();
  while (CampaignCheats::LevelsUntil(5, 9) > 0) CampaignCheats::NextWave();

  Monkey monkey(Setting("LIFE", 0));
  for (int server = 0; !app.world.HasQuit();) {
    const int last = std::exchange(server, OwnServer::Current().ProcessId());
    if (server != last) Tell("server", server);
    monkey.Roll(4) == 0 ? Buy(monkey) : monkey.Act();
    ledger.Check();
    ASSERT_FALSE(monkey.IsLockedIn() || HasFailure()) << monkey.Story();
    ASSERT_TRUE(app.Wait(60, [&] { return session.IsLogined; })) << "alone since its server was killed";
  }
  Tell("quits", 0);  // the monkey has found the way out
}

// --- The test

struct KilledGame : testing::TestWithParam<int> {
  using Clock = std::chrono::steady_clock;
  struct Save {
    std::string sum;
    Clock::time_point at;
  };

  const int seed = Setting("SEED", 0) * 100 + GetParam();
  std::mt19937 chance{static_cast<unsigned>(seed)};
  engine::TestFolder folder;
  std::unique_ptr<engine::ChildProcess> game;
  std::vector<Save> saves;  // of the last life, as they were made
  Clock::time_point killedAt;
  int server = 0, kills = 0;
  double mostLost = 0;  // seconds

  double Roll(double most) { return std::uniform_real_distribution(0.0, most)(chance); }

  void Start(int life) {
    const std::string program = std::filesystem::read_symlink("/proc/self/exe");
    game = std::make_unique<engine::ChildProcess>(std::vector<std::string>{
        "env", "-u", "GTEST_TOTAL_SHARDS", "-u", "GTEST_SHARD_INDEX", "-u", "TEST_COUNTS",
        "XDG_DATA_HOME=" + folder.path.string(), "XDG_CACHE_HOME=" + (folder / "cache"),
        "LIFE=" + std::to_string(seed * 1000 + life), program, "--gtest_filter=GameToKill.Lives"});
    server = 0;
    hasQuit = false;
  }

  void Hear(const std::string& line) {
    const std::string word = line.substr(0, line.find(' ')),
                      value = line.substr(std::min(line.size(), word.size() + 1));
    if (word == "saves") {
      saves.push_back({value, Clock::now()});
    } else if (word == "server") {
      server = std::stoi(value);
    } else if (word == "found") {
      CheckFound(value);
    } else if (word == "quits") {
      hasQuit = true;
    } else if (!line.empty() && !line.starts_with("Note: ") && !line.starts_with('[')) {
      complaints += line + '\n';
    }
  }
  std::string complaints;
  bool hasQuit = false;

  // One of the states that the last life has saved, whole, and not much older than the kill.
  void CheckFound(const std::string& sum) {
    if (!saves.empty()) {
      const auto found = std::ranges::find(saves.rbegin(), saves.rend(), sum, &Save::sum);
      ASSERT_TRUE(found != saves.rend()) << "half a step was saved";
      if (found != saves.rbegin())
        mostLost = std::max(mostLost, std::chrono::duration<double>(killedAt - std::prev(found)->at).count());
    }
    saves = {{sum, Clock::now()}};
  }

  void Watch(double seconds) {
    const auto end = Clock::now() + std::chrono::duration<double>(seconds);
    while (Clock::now() < end && !game->HasEnded())
      if (const auto line = game->ReadLine(std::chrono::duration<double>(end - Clock::now()).count())) Hear(*line);
  }
  void AwaitServer() {
    for (int i = 0; i < 600 && server == 0 && !game->HasEnded(); ++i) Watch(0.1);
  }

  void Kill() {
    killedAt = Clock::now();
    kill(game->Id(), SIGKILL);
    ++kills;
    while (!game->HasEnded())
      if (const auto line = game->ReadLine(5)) Hear(*line);
  }
};

TEST_P(KilledGame, FindsItsSaveAndGivesOnceWhatWasPaid) {
  for (int life = 0; kills < KILLS && !HasFailure(); ++life) {
    Start(life);
    if (life == 0 || Roll(1) < 0.7) AwaitServer();  // else it dies on the way
    Watch(Roll(4));
    if (server != 0 && Roll(1) < 0.4) {
      kill(server, SIGKILL);
      ++kills;
      Watch(Roll(6));
    }
    EXPECT_TRUE(!game->HasEnded() || hasQuit) << "it ended by itself";
    Kill();
    EXPECT_EQ(complaints, "");
  }
  EXPECT_LT(mostLost, 5);
  if (std::getenv("KILLS")) std::printf("%d kills, which cost %.1f s at most\n", kills, mostLost);
}
INSTANTIATE_TEST_SUITE_P(Seeds, KilledGame, testing::Range(1, ALL_KILLS / KILLS + 1));

}  // namespace
}  // namespace ZD
