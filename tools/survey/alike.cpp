#include "tools/survey/alike.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>
#include <stdexcept>

#include "game/data/config/game_config_manager.h"

namespace survey {

namespace {

using Shares = std::map<std::string, float>;  // of the volleys, by how they are to be dodged
using Zone = std::map<int, Shares>;           // by level
constexpr int LAST = ZD::GameConfigManager::MAX_ZONE;

std::string FileOf(int zone) { return "tools/survey/shots/zone_" + std::to_string(zone) + ".txt"; }

// A line for each level: its number, then shares and behaviours.
Zone Read(int zone) {
  Zone levels;
  std::ifstream file(FileOf(zone));
  for (std::string text; std::getline(file, text);) {
    std::istringstream line(text);
    int level = 0;
    line >> level;
    float percent = 0;
    for (std::string name; line >> percent >> name;) levels[level][name] = percent / 100;
  }
  return levels;
}

const std::map<int, Zone>& Remembered() {
  static const std::map<int, Zone> zones = [] {
    std::map<int, Zone> read;
    for (int zone = 1; zone < LAST; ++zone) read[zone] = Read(zone);
    return read;
  }();
  return zones;
}

Shares SharesOf(const Level& level) {
  Shares shares;
  for (const Figures& run : level.runs)
    for (const Part& manner : run.manners)
      if (manner.percent > 0) shares[manner.what] += manner.percent / 100 / static_cast<float>(level.runs.size());
  return shares;
}

float InCommon(const Shares& one, const Shares& other) {
  float sum = 0;
  for (const auto& [name, share] : one)
    if (const auto same = other.find(name); same != other.end()) sum += std::min(share, same->second);
  return sum;
}

}  // namespace

Alike MostAlike(const Level& level) {
  Alike most{.level = "-"};
  if (level.zone == LAST) return most;
  const Shares own = SharesOf(level);
  for (const auto& [zone, levels] : Remembered())
    for (const auto& [number, shares] : levels)
      if (const float share = InCommon(own, shares); zone != level.zone && share > most.share)
        most = {share, std::to_string(zone) + "-" + std::to_string(number)};
  return most;
}

void Remember(const std::vector<Level>& levels) {
  std::map<int, Zone> zones;
  for (const Level& level : levels) {
    if (!zones.contains(level.zone)) zones[level.zone] = Read(level.zone);
    zones[level.zone][level.level] = SharesOf(level);
  }
  for (const auto& [zone, shares] : zones) {
    std::filesystem::create_directories(std::filesystem::path(FileOf(zone)).parent_path());
    std::ofstream file(FileOf(zone));
    for (const auto& [level, behaviours] : shares) {
      file << level;
      for (const auto& [name, share] : behaviours)
        if (const long percent = std::lround(100 * share)) file << "\t" << percent << " " << name;
      file << "\n";
    }
    if (!file.flush()) throw std::runtime_error("can't write " + FileOf(zone));
  }
}

}  // namespace survey
