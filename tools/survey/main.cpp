// Lets the robot play levels of the real game, and prints what each measures. docs/maps.md says what to aim for.
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <map>
#include <numeric>
#include <sstream>
#include <stdexcept>

#include "engine/time/format.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/data_zone.h"
#include "tools/survey/alike.h"
#include "tools/survey/column.h"
#include "tools/survey/compare.h"
#include "tools/survey/details.h"
#include "tools/survey/heard.h"
#include "tools/survey/workers.h"

namespace survey {

namespace {

using EResult = ZD::Trial::EResult;

// Read throws this text whenever the words make no sense, and main prints it as the error.
constexpr const char* USAGE = R"(survey [OPTION...] LEVELS...      3-4, a zone as 3, or all
  --seed N               this one; else each figure is the middle of seeds 1 to 3
  --seeds N              the middle of seeds 1 to N
  --damage 1.4           enemies hurt so many times as much
  --difficulty NAME      easy, normal or hard
  --mode SURVIVAL        a battle of that mode: the level says only what the vehicle wears. Prints what each half minute
                         cost, in percent of the hit points
  --stage N              the road of ESCORT, or the stage of MODE_BOSS
  --map PATH             in place of the level's map, which is 1-1 unless said: Maps/Samples/water
  --wear A,B             what each of these is worth: the same battles with another gun, drone, hat, vehicle or captain
                         in place of the expected one, or with one more skill; dealt is the damage, 1 as expected,
                         and spared the percent of its lost hit points that the vehicle keeps
  --details              also who fights where and how, who did the damage, and who fell without having acted
  --remember             notes how its levels fight, for the columns alike and twin: before you land a zone
  --pictures FOLDER      a strip of screenshots of each level, as 3-4.png
  --bare                 with that: on them nothing but the vehicle, enemies and bullets, in ten seconds of fight
  --dots                 or dots for these, by size: yellow for shots, violet for marks on the ground
  --boss                 or the boss fight, a picture a second
  --sounds FOLDER        writes down each sound, shot and mark of a battle, as 3-4.txt, and sums up all that lie there:
                         what clips, how often each sound is covered by others, and what attacks without one
JOBS in the environment says how many are played at once. It fails when a run is stuck or anything complains.)";

// What the command line asks for, the same for all levels. Options that Read does not know itself
// end up in the trial.
struct Order {
  ZD::Trial trial;
  std::vector<std::string> levels;
  std::vector<int> seeds{1, 2, 3};
  float damage = 1;                 // of the enemies, times what the level's table says
  std::vector<std::string> things;  // to compare
  std::string pictures, sounds;
  EStrip strip = EStrip::Whole;
  bool isDetailed = false, remembers = false;
};

// Splits at commas. An empty word gives no items, and a comma at the end adds none.
std::vector<std::string> Listed(const std::string& word) {
  std::vector<std::string> items;
  std::istringstream list(word);
  for (std::string item; std::getline(list, item, ',');) items.push_back(item);
  return items;
}

// Options without a value are tried first. The step to the next word then happens inside the
// chain, so in every branch after it word is still the option and words[i] its value; an option at
// the very end has none and is refused. A number that cannot be parsed falls through to the trial,
// which may refuse it too.
Order Read(const std::vector<std::string>& words) {
  Order order;
  for (size_t i = 0; i < words.size(); ++i) {
    const std::string& word = words[i];
    if (!word.starts_with("--"))
      order.levels.push_back(word);
    else if (word == "--bare")
      order.strip = EStrip::Bare;
    else if (word == "--dots")
      order.strip = EStrip::Dots;
    else if (word == "--boss")
      order.strip = EStrip::Boss;
    else if (word == "--details")
      order.isDetailed = true;
    else if (word == "--remember")
      order.remembers = true;
    else if (++i == words.size())
      throw std::invalid_argument(USAGE);
    else if (word == "--seed" && engine::ParseInt(words[i]))
      order.seeds = {static_cast<int>(*engine::ParseInt(words[i]))};
    else if (word == "--seeds" && engine::ParseInt(words[i])) {
      // At least one seed remains: 0 gives just seed 1, and 4 gives 1, 2, 3 and 4.
      order.seeds.resize(std::max<int64_t>(1, *engine::ParseInt(words[i])));
      std::iota(order.seeds.begin(), order.seeds.end(), 1);
    } else if (word == "--damage" && engine::ParseFloat(words[i]))
      order.damage = *engine::ParseFloat(words[i]);
    else if (word == "--wear")
      order.things = Listed(words[i]);
    else if (word == "--pictures")
      order.pictures = words[i];
    else if (word == "--sounds")
      order.sounds = words[i];
    else if (!order.trial.Set(word, words[i]))
      throw std::invalid_argument(USAGE);
  }
  // The kinds of strip only change the pictures, so without a folder for these they are refused.
  if (order.strip != EStrip::Whole && order.pictures.empty()) throw std::invalid_argument(USAGE);
  if (order.levels.empty() && order.trial.map.empty()) throw std::invalid_argument(USAGE);
  // What is remembered stands for the level as it is, so a map of one's own, changed damage or
  // another mode rules it out.
  if (order.remembers &&
      !(order.trial.map.empty() && order.damage == 1 && order.trial.mode == ZD::EModeGamePlay::CAMPAIGN))
    throw std::invalid_argument(USAGE);
  // Reached only with a map given, where the level no longer chooses the ground.
  if (order.levels.empty()) order.levels = {"1-1"};
  return order;
}

// Each seed of each level that the word names and that has a map.
void AddRuns(const Order& order, const std::string& word, std::vector<Run>& runs) {
  // Remembered to tell at the end whether this word added anything. Words are not compared with
  // each other: 3 and 3-4 together put 3-4 in twice.
  const size_t before = runs.size();
  Run run{.trial = order.trial, .damage = order.damage, .stripKind = order.strip};
  // The loops count in the run's own fields, so run.Level() names the level just tried, and each
  // push_back copies the run as it stands.
  ZD::Trial& trial = run.trial;
  for (trial.zone = 1; trial.zone <= ZD::GameConfigManager::MAX_ZONE; ++trial.zone)
    for (trial.level = 1; trial.level <= ZD::GameConfigManager::MAX_LEVEL_ZONE; ++trial.level) {
      // Zone 3, level 4 is met by all, by 3 and by 3-4.
      if (word != "all" && word != std::to_string(trial.zone) && word != run.Level()) continue;
      // A map of one's own replaces the level's, so the level need not have any.
      if (trial.map.empty() && !ZD::DataZone::HasMap(trial.zone, trial.level)) continue;
      for (const int seed : order.seeds) {
        trial.seed = seed;
        // Only the first seed writes files, since the name holds no seed and the others would
        // write to the same one. For them the path is emptied again: with seeds 1 to 3, only seed
        // 1 makes 3-4.png.
        const auto file = [&](const std::string& folder, const char* ending) {
          return seed == order.seeds[0] && !folder.empty() ? folder + "/" + run.Level() + ending : "";
        };
        run.strip = file(order.pictures, ".png");
        run.sounds = file(order.sounds, ".txt");
        runs.push_back(run);
      }
    }
  if (runs.size() == before) throw std::invalid_argument("there is no map for " + word);
}

void Print(const Level& level) {
  std::printf("%d-%d", level.zone, level.level);
  for (const Column& column : ColumnsOf(level)) std::printf("\t%s", column.text.c_str());
  std::puts("");
  // Shows each line as soon as its level is done, even when the output goes to a file or pipe.
  std::fflush(stdout);
}

// The names come from the same function as the values, so head and rows keep the same order. It is
// given one run of empty figures, of which only the columns' names are used.
void PrintHead() {
  std::printf("level");
  for (const Column& column : ColumnsOf({.runs = {{}}})) std::printf("\t%s", column.name);
  std::puts("");
}

// A zone's last boss is to be its greatest.
void CompareBosses(const std::vector<Level>& levels, int zone) {
  // Gives the end of the list when that level was not played.
  const auto find = [&](int number) {
    return std::ranges::find_if(levels,
                                [&](const Level& level) { return level.zone == zone && level.level == number; });
  };
  // Levels 5 and 10 are compared. If either was left out of this survey, there is nothing to say.
  const auto first = find(5), last = find(10);
  if (first == levels.end() || last == levels.end()) return;
  // Equal counts as too little. The texts begin with a comma because they continue the line that
  // PrintZones has begun.
  if (last->Middle(&Figures::boss) <= first->Middle(&Figures::boss)) std::printf(", its last boss is the shorter one!");
  if (last->Middle(&Figures::cost) <= first->Middle(&Figures::cost)) std::printf(", its last boss costs less!");
}

// How many levels of each zone meet their whole column.
void PrintZones(const std::vector<Level>& levels) {
  // By zone: how many levels meet everything, and how many were played.
  std::map<int, std::pair<int, int>> zones;
  for (const Level& level : levels) {
    ++zones[level.zone].second;
    if (std::ranges::none_of(ColumnsOf(level), &Column::misses)) ++zones[level.zone].first;
  }
  for (const auto& [zone, counts] : zones) {
    std::printf("zone %d: %d of %d levels meet their whole column", zone, counts.first, counts.second);
    CompareBosses(levels, zone);
    std::puts("");
  }
}

// Returns whether no run was stuck and nothing complained; missed columns do not make it fail. The
// folders are created before the runs start, as these write into them.
bool Survey(const Order& order) {
  std::vector<Run> runs;
  for (const std::string& word : order.levels) AddRuns(order, word, runs);
  for (const std::string& folder : {order.pictures, order.sounds})
    if (!folder.empty()) std::filesystem::create_directories(folder);
  // A comparison plays and prints in its own way, so none of the tables below appear.
  if (!order.things.empty()) return Compare(runs, order.things);
  const bool isCampaign = order.trial.mode == ZD::EModeGamePlay::CAMPAIGN;
  if (isCampaign) PrintHead();
  bool isWell = true;
  std::vector<Level> levels;
  // Runs of one level lie side by side, one for each seed, and the grouping relies on getting the
  // figures in that order. With three seeds, runs 0 to 2 fill the first level and run 3 opens the
  // second.
  PlayAll(runs, [&](size_t run, const Figures& figures) {
    // Checked for each seed, so one bad run is enough even where the middle looks fine.
    if (figures.hasComplained || figures.result == EResult::Stuck) isWell = false;
    if (levels.empty() || levels.back().runs.size() == order.seeds.size())
      levels.push_back({runs[run].trial.zone, runs[run].trial.level});
    levels.back().runs.push_back(figures);
    // The figures are middles over the seeds, so nothing is printed until the last seed is in.
    if (levels.back().runs.size() < order.seeds.size()) return;
    if (!isCampaign) return PrintSideMode(levels.back());
    if (order.trial.map.empty()) Note(levels.back());
    Print(levels.back());
    if (order.isDetailed) PrintDetails(levels.back());
  });
  if (isCampaign) PrintZones(levels);
  if (order.remembers) Remember(levels);
  // Only now are all files written. It reads the whole folder, so notes from earlier surveys count
  // as well.
  if (!order.sounds.empty()) PrintHeard(order.sounds);
  return isWell;
}

}  // namespace

}  // namespace survey

// The first word is the program's own name and is skipped. Wrong usage, a word without a map and
// other exceptions end in the same exit code as a survey that went badly.
int main(int count, char** words) try {
  return survey::Survey(survey::Read({words + 1, words + count})) ? 0 : 1;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
