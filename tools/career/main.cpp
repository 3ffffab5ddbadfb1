// Plays a fresh installation through the real game and its server, an hour a day and without buying anything, and
// prints how each zone went. tools/balance/curves.h is fitted by it.
#include <algorithm>
#include <array>
#include <cstdio>
#include <iostream>

#include "engine/core/load_pace.h"
#include "game/battle_ui/popup_revival.h"
#include "game/battle_ui/revival_offer.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/data_zone.h"
#include "game/home/tutorial/test_newcomer.h"
#include "game/modes/campaign/road/ui_level_map.h"
#include "game/services/test_services.h"
#include "game/ui/window.h"
#include "tools/career/diary.h"
#include "tools/career/errands.h"
#include "tools/career/ledger.h"
#include "tools/career/tally.h"
#include "tools/career/workshop.h"
#include "tools/career/worn.h"

namespace career {
namespace {

using namespace ZD;
using EResult = Trial::EResult;
using GameConfigManager::MAX_LEVEL_ZONE;

// Also the message of the exception that `main` throws for a number it can't read, so it is
// printed as an error there.
constexpr const char* USAGE = R"(career [--harder] [--record] [LAST ZONE [SEED]]
A line a zone: the day on which it was cleared; battles and defeats in it, and how often the revival item saved one; the
level that was lost most often, how often in a row, and the most days between the first try of one and its victory; the
percentage of battles after which something could be improved. Then what the player had at its end: attack and hit
points in percent of what the balance expects there, the gun's rarity and level, the vehicle's level, coins and cash;
titanium and blueprints beside what the next level of the vehicle and of all that is worn asks for; the captain's level,
and dog tags and medals beside what the captain's next level and skill ask for. At last, all battles by difficulty,
where currencies came from and went, the blueprints that are left, each defeat and what it was lost with, and what was
worn, from which battle on, for how many and in which zones, with the passives that it brought, the longest wait for
something new to fight with, and the coins in pieces that were put away.

Normal and hard missions are played to earn, after two defeats on one level. With --harder each is played as soon as the
player is as strong as the balance expects there, and the rest after the campaign's end.

With --record its equipment becomes what levels expect, and what it has at home what `tour --cleared` begins with, if it
reaches the last boss.

A battle in which the robot is stuck counts as lost. It fails when the player wins no new level for ten days.)";

// Time as the player spends it. Errands are charged a fixed sum, whatever they take in the
// simulation; battles are measured by Comes.
constexpr double HOUR = 3600, ERRANDS = 240, BETWEEN_BATTLES = 25;  // seconds
constexpr double SLOWNESS = 1.5;                                    // of people beside the robot
constexpr double FRAME = 1.0 / 30;
// At two defeats on a level come three battles for income, and again at four. The last number is
// how many days may pass after the last victory.
constexpr int DEFEATS_BEFORE_EARNING = 2, BATTLES_OF_EARNING = 3, HOPELESS_DAYS = 10;

struct Level {
  int number;  // counted through the campaign, from 1

  // Zones and levels within them count from 1, hence the 1 taken off and put back. With ten levels
  // a zone, number 23 would be 3-3, and 20 would be 2-10 rather than 3-0.
  int Zone() const { return (number - 1) / MAX_LEVEL_ZONE + 1; }
  int InZone() const { return (number - 1) % MAX_LEVEL_ZONE + 1; }
  std::string Name() const { return engine::Format("{0}-{1}", Zone(), InZone()); }
};

// How far the player has come at a difficulty.
struct Front {
  // Only the first two members are given when a Front is made; the rest start from their defaults,
  // and `expected` is computed from `difficulty`, which must therefore be declared before it.
  EModeCampaign difficulty;
  const char* name;
  int battles = 0, defeats = 0;
  Tally zone;
  Level ahead{1};
  // The first two belong to the level ahead and return to 0 when it is won. `dayLost` stays, as it
  // holds for the difficulty until the day is over.
  int defeatsThere = 0, dayTried = 0, dayLost = 0;  // 0 for not yet
  std::vector<Strength> expected = Strength::Expected(difficulty);

  // Throws when the level ahead lies beyond the list, so whether the front is done has to be asked
  // first.
  const Strength& Expected() const { return expected.at(ahead.number - 1); }
};

// Runs the days. PlayAnHour starts the game, does the errands and plays until time or gas is used
// up; PlayNext chooses a difficulty and a level; Advance keeps the score of a try at something
// new; Fight and Battle play it. Battles only for income go straight to Fight, so they change no
// front's progress.
class Career : Newcomer {
 public:
  Career(std::array<Front, 3>& fronts, bool isAmbitious, bool records, int lastZone, int seed)
      : fronts(fronts), isAmbitious(isAmbitious), records(records), lastZone(lastZone), seed(seed) {}

  void Run() {
    Tally::PrintHead();
    // Before the guided start, since that wins the first level. This is why the level ahead is set
    // to 2 by hand afterwards.
    diary.Note(1);
    BeginAsTold();
    easy.ahead.number = 2;
    // If the last victory was on day 5, days 6 to 14 are still played and the loop ends at 15.
    for (day = 1; !IsOver() && day - dayWon < HOPELESS_DAYS; ++day) {
      const engine::Date start = server.Now();
      PlayAnHour();
      // Counted from the day's start, so the time spent playing doesn't shift the days that
      // follow.
      server.SetTime(start + engine::TimeSpan(1, 0, 0));
      // A failed expectation of googletest doesn't throw by itself, so it is looked for after each
      // day.
      if (testing::UnitTest::GetInstance()->Failed()) throw std::runtime_error("the guide or the server fails");
    }
    std::puts("\ndifficulty\tbattles\tlost\tnext");
    for (const Front& front : fronts)
      std::printf("%s\t%d\t%d\t%s\n", front.name, front.battles, front.defeats, front.ahead.Name().c_str());
    ledger.Print();
    Tally::PrintBlueprints();
    worn.Print();
    // The record is kept only for a finished campaign, as the diary can't be saved with levels
    // absent.
    if (IsDone(easy) && records) diary.Save();
    // Thrown last, so that the report is printed for a career that came to a halt too.
    if (!IsOver()) throw std::runtime_error("no new level was won for " + std::to_string(HOPELESS_DAYS) + " days");
  }

 private:
  // Done is also a front whose next level has no map, which ends it before `lastZone` where maps
  // run out.
  bool IsDone(const Front& front) const {
    return front.ahead.Zone() > lastZone || !DataZone::HasMap(front.ahead.Zone(), front.ahead.InZone());
  }
  bool IsOver() const {
    return IsDone(easy) && (!isAmbitious || std::ranges::all_of(fronts, [&](auto& front) { return IsDone(front); }));
  }

  // A fixed script: the waits and presses fit the steps of the guide, so their order can't change
  // without it.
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

  // Starts the game anew, each day and after a battle that got stuck. The ledger has to listen
  // again each time.
  void Enter() {
    Restart();
    ledger.Open();
    // Each start has its own random numbers, yet the same seed repeats the whole career: with seed
    // 1 the third start uses 1003.
    engine::SeedRandom(seed * 1000 + ++starts);
    engine::LoadPace::Current().isAtOnce = true;
    world->Frames(120);
  }

  void PlayAnHour() {
    Enter();
    // Placed before errands and improvements, so that the guided levels expect only what the guide
    // gave.
    if (day == 1) diary.NoteGuided();
    RunErrands();
    Improve();
    // Both rounds of errands are paid for in advance: 480 seconds are gone before the first
    // battle. Comes adds the length of battles to `seconds`, and the loop adds the pause after
    // each. A battle begun before the hour is over is played to its end.
    for (seconds = 2 * ERRANDS; seconds < HOUR && !IsOver(); seconds += BETWEEN_BATTLES) {
      if (Player::Instance->Gas() < GameConfigManager::QUANTITY_GAS_PLAY_BATTLE) break;
      PlayNext();
    }
    RunErrands();
    Improve();
    world->Frames(1);
    world->Quit();
    world->Frames(2);
  }

  // Chooses between three things: a harder difficulty, the next level of the easy one, or an old
  // level for income. Harder ones are considered while earning, or at any time with --harder, and
  // one that is played uses up a battle of earning too.
  void PlayNext() {
    const bool earns = earning > 0 || IsDone(easy);
    earning = std::max(0, earning - 1);
    Front* harder = earns || isAmbitious ? HarderWithinReach() : nullptr;
    if (harder || !earns) return Advance(harder ? *harder : easy);
    // `earning` has already been lowered, so the levels rise towards the one that was lost. With
    // 20 ahead they are 15, 16 and 17, and then 20 is tried again. Near the start the first level
    // is the lowest possible.
    Fight(easy, {std::max(1, easy.ahead.number - 3 - earning)});
  }

  // Each is tried until its first defeat of the day.
  Front* HarderWithinReach() {
    // From the hardest down, and never index 0, which is the easy one. A level is open once the
    // difficulty before it has been won there. Strength is compared last, when the front is known
    // not to be done.
    for (size_t i = fronts.size() - 1; i > 0; --i) {
      Front& front = fronts[i];
      const bool isOpen = front.ahead.number < fronts[i - 1].ahead.number && !IsDone(front);
      if (isOpen && front.dayLost != day && Strength::OfPlayer().Reaches(front.Expected())) return &front;
    }
    return nullptr;
  }

  // One try at the level ahead of a front. A victory moves the front on; a defeat leaves it where
  // it is and may start a time of earning.
  void Advance(Front& front) {
    if (front.dayTried == 0) front.dayTried = day;
    // Before the battle, so that the row holds what the player came with and not what it won. Only
    // the easy campaign is recorded.
    if (&front == &easy) diary.Note(front.ahead.number);
    Tally& zone = front.zone;
    if (!Fight(front, front.ahead)) {
      worn.Lose(front.ahead.Name());
      ++zone.defeats, ++front.defeats;
      front.dayLost = day;
      // The count goes up for any front, but only the easy one sends the player off to earn; a
      // harder one simply rests until tomorrow.
      if (++front.defeatsThere % DEFEATS_BEFORE_EARNING == 0 && &front == &easy) earning = BATTLES_OF_EARNING;
      return;
    }
    // Defeats are compared once the level is won, so the wall is the level that took the most
    // before it fell. A level won on the day it was first tried adds 0 days.
    if (front.defeatsThere > zone.mostDefeats) zone.mostDefeats = front.defeatsThere, zone.wall = front.ahead.Name();
    zone.mostDays = std::max(zone.mostDays, day - front.dayTried);
    // Has to come before the level goes up, as the zone and the expected strength are still those
    // of the level just won.
    if (front.ahead.InZone() == MAX_LEVEL_ZONE) {
      zone.Print(engine::Format("{0} {1}", front.name, front.ahead.Zone()), day, front.Expected());
      zone = {};
    }
    ++front.ahead.number;
    front.defeatsThere = front.dayTried = 0;
    dayWon = day;
  }

  // Also spends what the battle has brought.
  bool Fight(Front& front, const Level& level) {
    const EResult result = Battle(front, level);
    // The game may be left anywhere, so it is started again before anything else is pressed. The
    // battle still counts, and as it wasn't won, as a defeat.
    if (result == EResult::Stuck) {
      std::cerr << "stuck on " << front.name << ' ' << level.Name() << std::endl;
      Enter();
    }
    ++front.zone.battles, ++front.battles;
    front.zone.improved += Improve();
    return result == EResult::Won;
  }

  // Takes one battle from home and back to home. Throws if it doesn't begin or its end doesn't
  // show, and gives Stuck if no result comes in time.
  EResult Battle(Front& front, const Level& level) {
    Settle();
    Player::Instance->SelectZone(level.Zone());
    Player::Instance->SelectLevel(level.InZone());
    Open<UILevelMap>();
    world->Frames(30);
    Player::Instance->SelectMode(front.difficulty);
    if (front.defeatsThere > 0) TakeBoosters();
    player.Tap("Start");
    // Until the battle runs, each frame goes back once, which closes what opens in front of it.
    if (!Comes(60, [&] { return GameplayManager::IsRunning() || (player.Back(), false); }))
      throw std::runtime_error(level.Name() + " doesn't begin");
    worn.Enter(level.Zone());
    RobotPlayer robot;
    EResult result = EResult::Open;
    const bool isDecided = Comes(900, [&] {
      robot.Play(), robot.Play();  // the robot counts frames of half this length
      result = Trial::Result(robot);
      // A defeat isn't final while Revives says that a revival is pending or was just taken; then
      // the waiting goes on, within the same 900 seconds.
      return result != EResult::Open && !(result == EResult::Lost && Revives());
    });
    if (!isDecided || result == EResult::Stuck) return EResult::Stuck;
    // A conversation may stand before the final window and is skipped as often as it shows.
    const auto ends = [this] {
      if (player.Shows("Conversation/Safe/Skip")) player.Tap("Conversation/Safe/Skip");
      return world->Find<EndPopup>();
    };
    if (!Comes(30, ends)) throw std::runtime_error(level.Name() + " doesn't end");
    // Read before going home, while the battle it belongs to is still there.
    front.zone.revivals += GameplayManager::Instance->QuantityRevivalByItem;
    world->Frames(30, 0.1);
    GoHome();
    Settle();
    return result;
  }

  // After a defeat: one of each kind that levels gave.
  static void TakeBoosters() {
    for (const EItem item :
         {EItem::ATTACK_BOOSTER, EItem::HP_BOOSTER, EItem::ATK_SPEED_BOOSTER, EItem::EVASION_BOOSTER})
      if (Player::Instance->GetQuantityItem(item) > 0) GameManager::Instance->AddItemSupportBattle(item);
  }

  // Once a battle for the item that levels give, and perhaps by what it wears. True also while that isn't decided yet.
  bool Revives() {
    GameplayManager& director = *GameplayManager::Instance;
    if (director.IsEndGame()) return false;
    PopupRevival* offer = FindOpen<PopupRevival>();
    // No offer yet, though the battle hasn't ended: the answer is to wait another frame.
    if (!offer) return true;
    // The item is used once. With none left or one already used, the defeat stands.
    if (director.QuantityRevivalByItem > 0 || !RevivalOffer::CanPayItems()) return false;
    offer->RevivalItem();
    return true;
  }

  // Lets frames pass until the condition holds, and tells whether it did within `most` seconds of
  // game time. It asks before each frame, so something already true costs nothing. The player's
  // clock runs faster than the game's: 60 seconds of waiting add 90 to `seconds`.
  bool Comes(double most, const std::function<bool()>& isSo) {
    for (double waited = 0; waited < most; waited += FRAME, seconds += SLOWNESS * FRAME) {
      if (isSo()) return true;
      world->Frames(1, FRAME);
    }
    return false;
  }

  std::array<Front, 3>& fronts;
  // Bound to the first front, so it must be declared after `fronts`.
  Front& easy = fronts[0];
  const bool isAmbitious, records;
  const int lastZone, seed;
  Ledger ledger;
  Worn worn;
  Diary diary;
  int starts = 0;           // of the game
  int day = 1, dayWon = 1;  // today, and when it won something new
  double seconds = 0;       // played today
  int earning = 0;          // battles to earn in before the next try
};

}  // namespace
}  // namespace career

int main(int count, char** words) try {
  std::vector<std::string> options(words + 1, words + count);
  // Taken out before the numbers are read, so options may stand anywhere and the places of the
  // numbers don't shift.
  const bool isAmbitious = std::erase(options, "--harder") > 0, records = std::erase(options, "--record") > 0;
  // A number that isn't given has its usual value, while one that can't be read ends the program
  // with the usage.
  auto number = [&](size_t place, int usual) {
    const auto said = place < options.size() ? engine::ParseInt(options[place]) : usual;
    if (!said) throw std::invalid_argument(career::USAGE);
    return static_cast<int>(*said);
  };
  using enum ZD::EModeCampaign;
  // The order matters: Career takes the first as the easy campaign, and each later one opens only
  // as far as the one before it has come.
  std::array<career::Front, 3> fronts{{{EASY, "easy"}, {NORMAL, "normal"}, {HARD, "hard"}}};
  career::Career(fronts, isAmbitious, records, number(0, ZD::GameConfigManager::MAX_ZONE), number(1, 1)).Run();
  return 0;
} catch (const std::exception& error) {
  // Whatever stops a career ends here, with its reason on the error output and 1 as the result.
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
