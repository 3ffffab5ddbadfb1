// Lets the robot play levels of the real game, and prints what each measures. docs/maps.md says what to aim for.
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <numeric>
#include <sstream>
#include <stdexcept>

#include "engine/time/format.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/data_zone.h"
#include "tools/survey/workers.h"

namespace survey {

namespace {

using EResult = ZD::Trial::EResult;

constexpr const char* USAGE = R"(survey [OPTION...] LEVELS...      3-4, a zone as 3, or all
  --seed N               this one; else each figure is the middle of seeds 1 to 3
  --seeds N              the middle of seeds 1 to N
  --damage 0.7,1,1.4     enemies hurt so many times as much; each run has a line of its own, for tools/balance/run --fit
  --difficulty NAME      easy, normal or hard
  --map PATH             in place of the level's map, which is 1-1 unless said: Maps/Samples/water
  --pictures FOLDER      a strip of screenshots of each level, as 3-4.png
JOBS in the environment says how many are played at once. It fails when a run is stuck or anything complains.)";

struct Order {
  ZD::Trial trial;
  std::vector<std::string> levels;
  std::vector<int> seeds{1, 2, 3};
  std::vector<float> damages;  // to try; none asks for the middle of the seeds
  std::string pictures;
};

ZD::EModeCampaign Difficulty(const std::string& name) {
  if (name == "easy") return ZD::EModeCampaign::EASY;
  if (name == "normal") return ZD::EModeCampaign::NORMAL;
  if (name == "hard") return ZD::EModeCampaign::HARD;
  throw std::invalid_argument(USAGE);
}

std::vector<float> Numbers(const std::string& word) {
  std::vector<float> numbers;
  std::istringstream items(word);
  for (std::string item; std::getline(items, item, ',');) {
    if (!engine::ParseFloat(item)) throw std::invalid_argument(USAGE);
    numbers.push_back(*engine::ParseFloat(item));
  }
  return numbers;
}

Order Read(const std::vector<std::string>& words) {
  Order order;
  for (size_t i = 0; i < words.size(); ++i) {
    const std::string& word = words[i];
    if (!word.starts_with("--"))
      order.levels.push_back(word);
    else if (++i == words.size())
      throw std::invalid_argument(USAGE);
    else if (word == "--seed" && engine::ParseInt(words[i]))
      order.seeds = {static_cast<int>(*engine::ParseInt(words[i]))};
    else if (word == "--seeds" && engine::ParseInt(words[i])) {
      order.seeds.resize(std::max<int64_t>(1, *engine::ParseInt(words[i])));
      std::iota(order.seeds.begin(), order.seeds.end(), 1);
    } else if (word == "--damage")
      order.damages = Numbers(words[i]);
    else if (word == "--difficulty")
      order.trial.difficulty = Difficulty(words[i]);
    else if (word == "--map")
      order.trial.map = words[i];
    else if (word == "--pictures")
      order.pictures = words[i];
    else
      throw std::invalid_argument(USAGE);
  }
  if (order.levels.empty() && order.trial.map.empty()) throw std::invalid_argument(USAGE);
  if (order.levels.empty()) order.levels = {"1-1"};
  return order;
}

// Each seed of each level that the word names and that has a map.
void AddRuns(const Order& order, const std::string& word, std::vector<Run>& runs) {
  const size_t before = runs.size();
  Run run{order.trial};
  ZD::Trial& trial = run.trial;
  for (trial.zone = 1; trial.zone <= ZD::GameConfigManager::MAX_ZONE; ++trial.zone)
    for (trial.level = 1; trial.level <= ZD::GameConfigManager::MAX_LEVEL_ZONE; ++trial.level) {
      if (word != "all" && word != std::to_string(trial.zone) && word != run.Level()) continue;
      if (trial.map.empty() && !ZD::DataZone::HasMap(trial.zone, trial.level)) continue;
      for (const float damage : order.damages.empty() ? std::vector{1.0f} : order.damages)
        for (const int seed : order.seeds) {
          run.damage = damage;
          trial.seed = seed;
          run.strip =
              seed == order.seeds[0] && !order.pictures.empty() ? order.pictures + "/" + run.Level() + ".png" : "";
          runs.push_back(run);
        }
    }
  if (runs.size() == before) throw std::invalid_argument("there is no map for " + word);
}

void PrintLine(const Run& run, std::vector<Figures> seeds) {
  auto middle = [&](auto figure) {
    std::ranges::sort(seeds, {}, figure);
    return seeds[seeds.size() / 2].*figure;
  };
  // One run ends nearly whole and the next one lost: the mean tells how dangerous a level is.
  double hp = 0;
  for (const Figures& seed : seeds) hp += seed.hp / static_cast<double>(seeds.size());
  const bool isStuck = std::ranges::count(seeds, EResult::Stuck, &Figures::result) > 0;
  std::printf("%s\t%s\t%.0f\t%.1f\t%.1f\t%.0f\t%.1f\t%.0f\t%.0f", run.Level().c_str(),
              ZD::Trial::NameOf(isStuck ? EResult::Stuck : middle(&Figures::result)), middle(&Figures::seconds),
              middle(&Figures::enemies), middle(&Figures::bullets), middle(&Figures::empty), middle(&Figures::gap),
              middle(&Figures::boss), hp);
}

bool Survey(const Order& order) {
  std::vector<Run> runs;
  for (const std::string& word : order.levels) AddRuns(order, word, runs);
  if (!order.pictures.empty()) std::filesystem::create_directories(order.pictures);
  std::printf("level\tresult\tseconds\tenemies\tbullets\tempty\tgap\tboss\thp%s\n",
              order.damages.empty() ? "" : "\tdamage");
  bool isWell = true;
  std::vector<Figures> seeds;
  PlayAll(runs, [&](size_t run, const Figures& figures) {
    if (figures.hasComplained || figures.result == EResult::Stuck) isWell = false;
    seeds.push_back(figures);
    if (order.damages.empty() && seeds.size() < order.seeds.size()) return;
    PrintLine(runs[run], std::exchange(seeds, {}));
    if (!order.damages.empty()) std::printf("\t%.2f", runs[run].damage);
    std::puts("");
    std::fflush(stdout);
  });
  return isWell;
}

}  // namespace

}  // namespace survey

int main(int count, char** words) try {
  return survey::Survey(survey::Read({words + 1, words + count})) ? 0 : 1;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
