// Plays a fresh installation through the real game and its server, an hour a day and without buying anything, and
// prints how each zone went. tools/balance/curves.h is fitted by it.
#include <cstdio>
#include <cstdlib>

#include "engine/core/load_pace.h"
#include "game/battle_ui/campaign/ui_level_map.h"
#include "game/captains/captain_inventory.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/data_zone.h"
#include "game/home/tutorial/test_newcomer.h"
#include "game/modes/campaign/map_controller.h"
#include "game/services/test_services.h"
#include "game/ui/window.h"
#include "tools/career/errands.h"
#include "tools/career/workshop.h"

namespace career {
namespace {

using namespace ZD;
using EResult = Trial::EResult;
using GameConfigManager::MAX_LEVEL_ZONE;

constexpr const char* USAGE = R"(career [LAST ZONE [SEED]]
A line a zone: the day on which it was cleared, battles and defeats in it, the most days that one level held the player,
the percentage of battles after which something could be improved, and what the player was and had at its end.
It fails when the robot is stuck, or a level holds the player for ten days.)";

constexpr double HOUR = 3600, ERRANDS = 240, BETWEEN_BATTLES = 25;  // seconds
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
  int battles = 0, defeats = 0, improved = 0, mostDays = 0, mostDefeats = 0;
  std::string wall = "-";
};

class Career : Newcomer {
 public:
  Career(int lastZone, int seed) : lastZone(lastZone), seed(seed) {}

  void Run() {
    std::puts(
        "zone\tday\tbattles\tlost\twall\theld\tbetter\tplayer\tattack\thp\tgun\tcoins\tcash\ttitan\tprints\ttags");
    BeginAsTold();
    for (day = 1; !IsOver(); ++day) {
      if (day - daySeen > HOPELESS_DAYS) throw std::runtime_error("held for good by " + ahead.Name());
      const engine::Date start = server.Now();
      PlayAnHour();
      server.SetTime(start + engine::TimeSpan(24, 0, 0));
    }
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

  void PlayAnHour() {
    Restart();
    engine::SeedRandom(seed * 1000 + day);
    engine::LoadPace::Current().isAtOnce = true;
    world->Frames(120);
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
    auto isDecided = [&] { return robot.Play(), seconds += 1.0 / 60, Trial::Result(robot) != EResult::Open; };
    Wait(
        60, [&] { return GameplayManager::IsRunning() || (player.Back(), false); }, level.Name());
    Wait(900, isDecided, "the end of " + level.Name());
    const EResult result = Trial::Result(robot);
    if (result == EResult::Stuck) throw std::runtime_error("stuck on " + level.Name());
    Wait(
        30, [this] { return world->Find<EndPopup>(); }, "the result of " + level.Name());
    world->Frames(60, 0.05);
    GoHome();
    Settle();
    ++tally.battles;
    return result == EResult::Won;
  }

  void Report(const Tally& zone) const {
    const Player& me = *Player::Instance;
    const Player::Equipment gun = me.GetEquipmentWearing(0);
    std::printf("%d\t%d\t%d\t%d\t%s\t%d\t%d\t%d\t%.0f\t%.0f\t%d/%d\t%d\t%d\t%d\t%d\t%d\n", ahead.Zone(), day,
                zone.battles, zone.defeats, zone.wall.c_str(), zone.mostDays, 100 * zone.improved / zone.battles,
                me.Level(), me.TotalAtk, me.TotalHp, static_cast<int>(gun->Rarity), gun->Level, me.Coin(), me.Cash(),
                me.TitaniumMaterial(), me.ScrollQuanity(EScroll::Weapon),
                CaptainInventory::Current().GetQuantityCaptainResource(EResourceCaptain::Dog_Tag));
    std::fflush(stdout);
  }

  const int lastZone, seed;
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
  career::Career(number(1, ZD::GameConfigManager::MAX_ZONE), number(2, 1)).Run();
  return 0;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
