// Plays a fresh installation through the real game and its server, an hour a day and without buying anything, and
// prints how each zone went. tools/balance/curves.h is fitted by it.
#include <cstdio>
#include <cstdlib>
#include <iostream>

#include "engine/core/load_pace.h"
#include "game/battle_ui/campaign/ui_level_map.h"
#include "game/battle_ui/popup_revival.h"
#include "game/battle_ui/revival_offer.h"
#include "game/captains/captain_inventory.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/data_zone.h"
#include "game/home/tutorial/test_newcomer.h"
#include "game/modes/campaign/map_controller.h"
#include "game/services/test_services.h"
#include "game/ui/window.h"
#include "tools/career/errands.h"
#include "tools/career/ledger.h"
#include "tools/career/strength.h"
#include "tools/career/workshop.h"

namespace career {
namespace {

using namespace ZD;
using EResult = Trial::EResult;
using GameConfigManager::MAX_LEVEL_ZONE;

constexpr const char* USAGE = R"(career [LAST ZONE [SEED]]
A line a zone: the day on which it was cleared; battles and defeats in it, and how often the revival item saved one; the
level that was lost most often, and the most days that one held the player; the percentage of battles after which
something could be improved. Then what the player had at its end: attack and hit points in percent of what the balance
expects there, the gun's rarity and level, the vehicle's and the captain's level, and each currency. At last, where
those came from and went. A battle in which the robot is stuck counts as lost. It fails when a level holds the player
for ten days.)";

constexpr double HOUR = 3600, ERRANDS = 240, BETWEEN_BATTLES = 25;  // seconds
constexpr double SLOWNESS = 1.5;                                    // of people beside the robot
constexpr double FRAME = 1.0 / 30;
constexpr int DEFEATS_BEFORE_EARNING = 2, BATTLES_OF_EARNING = 3, HOPELESS_DAYS = 10;

struct Level {
  int number;  // counted through the campaign, from 1
  EModeCampaign mode = EModeCampaign::EASY;

  int Zone() const { return (number - 1) / MAX_LEVEL_ZONE + 1; }
  int InZone() const { return (number - 1) % MAX_LEVEL_ZONE + 1; }
  bool IsDone() const { return MapController::Current().IsCompleteLevel(InZone(), Zone(), mode); }
  std::string Name() const { return engine::Format("{0}-{1}", Zone(), InZone()); }
};

struct Tally {
  int battles = 0, defeats = 0, revivals = 0, improved = 0, mostDays = 0, mostDefeats = 0;
  std::string wall = "-";
};

class Career : Newcomer {
 public:
  Career(const std::vector<Strength>& expected, int lastZone, int seed)
      : expected(expected), lastZone(lastZone), seed(seed) {}

  void Run() {
    std::cout << "zone\tday\tbattles\tlost\tsaved\twall\theld\tbetter\tattack\thp\tgun\tcar\tcaptain\t"
                 "coins\tcash\ttitan\tprints\ttags\tmedals"
              << std::endl;
    BeginAsTold();
    for (day = 1; !IsOver(); ++day) {
      if (day - daySeen > HOPELESS_DAYS) throw std::runtime_error("held for good by " + ahead.Name());
      const engine::Date start = server.Now();
      PlayAnHour();
      server.SetTime(start + engine::TimeSpan(1, 0, 0));
    }
    ledger.Print();
  }

 private:
  bool IsOver() const { return ahead.Zone() > lastZone || !DataZone::HasMap(ahead.Zone(), ahead.InZone()); }

  void BeginAsTold() {
    PlayTutorial();
    world->Frames(100);
    player.Tap("Reward/Cover/Beside");
    Press("Agree");
    FollowTheGuide();
    Win();
    GoHome();
    FollowTheGuide();
    world->Frames(400);
    CloseWindows();
    Press("Tabs/Battle");
    FollowTheGuide();
  }

  void Enter() {
    Restart();
    ledger.Open();
    engine::SeedRandom(seed * 1000 + ++starts);
    engine::LoadPace::Current().isAtOnce = true;
    world->Frames(120);
  }

  void PlayAnHour() {
    Enter();
    RunErrands();
    Improve();
    for (seconds = 2 * ERRANDS; seconds < HOUR && !IsOver(); seconds += BETWEEN_BATTLES) {
      if (Player::Instance->Gas() < GameConfigManager::QUANTITY_GAS_PLAY_BATTLE) break;
      earning > 0 ? Earn() : Advance();
      tally.improved += Improve();
    }
    RunErrands();
    Improve();
    world->Frames(1);
    world->Quit();
    world->Frames(2);
  }

  void Advance() {
    if (!Fight(ahead)) {
      ++tally.defeats;
      if (++defeatsHere % DEFEATS_BEFORE_EARNING == 0) earning = BATTLES_OF_EARNING;
      return;
    }
    if (defeatsHere > tally.mostDefeats) tally.mostDefeats = defeatsHere, tally.wall = ahead.Name();
    tally.mostDays = std::max(tally.mostDays, day - daySeen);
    if (ahead.InZone() == MAX_LEVEL_ZONE) Report(std::exchange(tally, {}));
    ++ahead.number;
    defeatsHere = 0;
    daySeen = day;
  }

  // By the missions of the harder difficulties, far enough behind; else by a level that it has won before.
  void Earn() {
    --earning;
    for (int number = 1; number <= ahead.number / 2; ++number)
      for (const Level level : {Level{number, EModeCampaign::NORMAL}, Level{number, EModeCampaign::HARD}}) {
        if (level.IsDone()) continue;
        if (level.mode == EModeCampaign::HARD && number > ahead.number / 4) break;
        if (lostOn[number] == day) break;
        if (!Fight(level)) lostOn[number] = day;
        return;
      }
    Fight({std::max(1, ahead.number - 3 - earning)});
  }

  bool Fight(const Level& level) {
    Settle();
    Player::Instance->SelectZone(level.Zone());
    Player::Instance->SelectLevel(level.InZone());
    Open<UILevelMap>();
    world->Frames(30);
    Player::Instance->SelectMode(level.mode);
    player.Tap("Start");
    RobotPlayer robot;
    auto isDecided = [&] {
      robot.Play(), robot.Play();  // which counts frames of half this length
      return Trial::Result(robot) != EResult::Open && !IsRevived();
    };
    Until(
        60, [&] { return GameplayManager::IsRunning() || (player.Back(), false); }, level.Name());
    Until(900, isDecided, "the end of " + level.Name());
    const EResult result = Trial::Result(robot);
    ++tally.battles;
    tally.revivals += GameplayManager::Instance->QuantityRevivalByItem;
    if (result == EResult::Stuck) {
      std::cerr << "stuck on " << level.Name() << std::endl;
      return Enter(), false;
    }
    Until(
        30, [this] { return world->Find<EndPopup>(); }, "the result of " + level.Name());
    world->Frames(30, 0.1);
    GoHome();
    Settle();
    return result == EResult::Won;
  }

  // Once a battle, for the item that levels give.
  static bool IsRevived() {
    const GameplayManager& director = *GameplayManager::Instance;
    if (director.IsEndGame() || director.QuantityRevivalByItem > 0 || !RevivalOffer::CanPayItems()) return false;
    if (PopupRevival* offer = FindOpen<PopupRevival>()) offer->RevivalItem();
    return true;
  }

  void Until(double most, const std::function<bool()>& isSo, const std::string& what) {
    double waited = 0;
    while (!isSo()) {
      if (waited > most) throw std::runtime_error(what + " didn't come");
      world->Frames(1, FRAME);
      waited += FRAME, seconds += SLOWNESS * FRAME;
    }
  }

  void Report(const Tally& zone) {
    Player& me = *Player::Instance;
    const Player::Equipment gun = me.GetEquipmentWearing(0);
    const Strength has = Strength::OfPlayer(), needs = expected.at(ahead.Zone() - 1);
    auto percent = [](float part, float whole) { return std::lround(100 * part / whole); };
    const CaptainInventory& captains = CaptainInventory::Current();
    const InfoCaptain* captain = captains.GetInfoCaptain(captains.CurrentCaptain());
    int blueprints = 0;
    for (const auto* kind : me.scrollInventory.GetAllItems()) blueprints += kind->Quantity();

    std::cout << ahead.Zone() << '\t' << day << '\t' << zone.battles << '\t' << zone.defeats << '\t' << zone.revivals
              << '\t' << zone.wall << '\t' << zone.mostDays << '\t' << 100 * zone.improved / zone.battles << '\t'
              << percent(has.attack, needs.attack) << '\t' << percent(has.hp, needs.hp) << '\t'
              << static_cast<int>(gun->Rarity) << '/' << gun->Level << '\t' << me.GetCurrentTank()->Level() << '\t'
              << (captain ? captain->LevelCaptain : 0) << '\t' << me.Coin() << '\t' << me.Cash() << '\t'
              << me.TitaniumMaterial() << '\t' << blueprints << '\t'
              << captains.GetQuantityCaptainResource(EResourceCaptain::Dog_Tag) << '\t'
              << captains.GetQuantityCaptainResource(EResourceCaptain::Medal) << std::endl;
  }

  const std::vector<Strength>& expected;
  Ledger ledger;
  const int lastZone, seed;
  int starts = 0;            // of the game
  int day = 1, daySeen = 1;  // today, and when it came to the level ahead
  double seconds = 0;        // played today
  Level ahead{2};
  int defeatsHere = 0, earning = 0;  // on that level; battles to earn in before the next try
  std::map<int, int> lostOn;         // the day, by the number of a level that it played to earn
  Tally tally;
};

}  // namespace
}  // namespace career

int main(int count, char** words) try {
  setenv("SDL_AUDIODRIVER", "dummy", 1);  // nobody listens
  auto number = [&](int place, int usual) {
    const auto said = place < count ? engine::ParseInt(words[place]) : usual;
    if (!said) throw std::invalid_argument(career::USAGE);
    return static_cast<int>(*said);
  };
  const std::vector<career::Strength> expected = career::Strength::ExpectedByZone();
  career::Career(expected, number(1, ZD::GameConfigManager::MAX_ZONE), number(2, 1)).Run();
  return 0;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
