/*
 * Compares what levels are made of with what was remembered of other levels. FightOf boils the
 * runs of a level down to two sets of shares, and InCommon measures how far two such sets overlap.
 * Remembered reads the text files once, at first use, and then serves as the shared state: Note
 * changes it in memory, and Remember also writes it back. MostAlike and Twin see whatever has been
 * noted up to then.
 */
#include "tools/survey/alike.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>
#include <stdexcept>

#include "game/data/config/game_config_manager.h"

namespace survey {

namespace {

using Shares = std::map<std::string, float>;
// The last zone is read and written like the others, but MostAlike neither compares it nor offers
// it as a match.
constexpr int LAST = ZD::GameConfigManager::MAX_ZONE;

struct Fight {
  Shares shots, cast;  // of the volleys, by how they are to be dodged; of those who fell, by kind
};
using Zone = std::map<int, Fight>;  // by level

struct Memory {
  const char* folder;
  Shares Fight::*shares;

  std::string FileOf(int zone) const {
    return std::string("tools/survey/") + folder + "/zone_" + std::to_string(zone) + ".txt";
  }
  void Read(int zone, Zone& levels) const;
  void Write(int zone, const Zone& levels) const;
};
constexpr Memory MEMORIES[] = {{"shots", &Fight::shots}, {"casts", &Fight::cast}};

// A line for each level: its number, then shares and names.
void Memory::Read(int zone, Zone& levels) const {
  // A missing file simply yields no levels.
  std::ifstream file(FileOf(zone));
  for (std::string text; std::getline(file, text);) {
    std::istringstream line(text);
    int level = 0;
    line >> level;
    float percent = 0;
    // Names are read up to the next white space, so they have to be single words.
    for (std::string name; line >> percent >> name;) (levels[level].*shares)[name] = percent / 100;
  }
}

void Memory::Write(int zone, const Zone& levels) const {
  std::filesystem::create_directories(std::filesystem::path(FileOf(zone)).parent_path());
  std::ofstream file(FileOf(zone));
  for (const auto& [level, fight] : levels) {
    file << level;
    for (const auto& [name, share] : fight.*shares)
      if (const long percent = std::lround(100 * share)) file << "\t" << percent << " " << name;
    file << "\n";
  }
  // Also catches a file that could not be opened, as its stream has failed by then.
  if (!file.flush()) throw std::runtime_error("can't write " + FileOf(zone));
}

std::map<int, Zone>& Remembered() {
  static std::map<int, Zone> zones = [] {
    std::map<int, Zone> read;
    for (int zone = 1; zone <= LAST; ++zone)
      for (const Memory& memory : MEMORIES) memory.Read(zone, read[zone]);
    return read;
  }();
  return zones;
}

Fight FightOf(const Level& level) {
  // Shots are averaged over runs, each run weighing the same. The fallen are counted over all runs
  // together, so a run with more of them weighs more.
  Fight fight;
  float fallen = 0;
  for (const Figures& run : level.runs) {
    for (const Part& manner : run.manners)
      if (manner.percent > 0) fight.shots[manner.what] += manner.percent / 100 / static_cast<float>(level.runs.size());
    for (const Kind& kind : run.fallen)
      if (kind.all > 0) fight.cast[kind.who] += kind.all, fallen += kind.all;
  }
  // When nobody fell there is no entry here, and so no division by zero.
  for (auto& [who, share] : fight.cast) share /= fallen;
  return fight;
}

float InCommon(const Shares& one, const Shares& other) {
  // Adds up the smaller share of each common name: 0.7 a and 0.3 b beside 0.5 a and 0.5 c have 0.5
  // in common.
  float sum = 0;
  for (const auto& [name, share] : one)
    if (const auto same = other.find(name); same != other.end()) sum += std::min(share, same->second);
  return sum;
}

}  // namespace

Alike MostAlike(const Level& level) {
  // Only a greater share replaces it, so the earliest level wins a tie, and with nothing in common
  // "-" stays.
  Alike most{.level = "-"};
  if (level.zone == LAST) return most;
  const Fight own = FightOf(level);
  for (const auto& [zone, levels] : Remembered())
    for (const auto& [number, other] : levels)
      if (const float share = InCommon(own.shots, other.shots);
          zone != level.zone && zone != LAST && share > most.share)
        most = {share, std::to_string(zone) + "-" + std::to_string(number)};
  return most;
}

Alike Twin(const Level& level) {
  Alike most{.level = "-"};
  const Fight own = FightOf(level);
  for (const auto& [number, other] : Remembered()[level.zone])
    if (const float share = std::max(InCommon(own.shots, other.shots), InCommon(own.cast, other.cast));
        number != level.level && share > most.share)
      most = {share, std::to_string(level.zone) + "-" + std::to_string(number)};
  return most;
}

void Note(const Level& level) { Remembered()[level.zone][level.level] = FightOf(level); }

void Remember(const std::vector<Level>& levels) {
  std::set<int> zones;
  for (const Level& level : levels) {
    Note(level);
    zones.insert(level.zone);
  }
  // Files are written whole. Levels of the zone that are not in `levels` keep what was read of
  // them.
  for (const int zone : zones)
    for (const Memory& memory : MEMORIES) memory.Write(zone, Remembered()[zone]);
}

}  // namespace survey
