/*
 * Reads every file of a folder of battle notes and prints two tables: how often each sound is
 * covered, and which sound goes best with each attack. Read turns one file into a Battle, Compare
 * adds its hits to the sums over all battles, and Best picks one sound for each attack at the end.
 * Times are compared only within one battle, for each file has its own clock.
 */
#include "tools/survey/heard.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>
#include <vector>

namespace survey {

namespace {

using Times = std::vector<double>;

// A sound may come with the shot or some time before it, as a sign.
struct Window {
  // Below zero means after the shot.
  double from, to;  // seconds before the shot
};
constexpr Window WINDOWS[] = {{-0.06, 0.06}, {0.06, 0.3}, {0.3, 0.6}, {0.6, 1}, {1, 1.5}, {1.5, 2}};
constexpr size_t COUNT = std::size(WINDOWS);

struct Battle {
  std::map<std::string, Times> sounds, attacks;        // by their names
  // First how often it was covered, then how often it was judged at all.
  std::map<std::string, std::pair<int, int>> covered;  // of all
  int peak = 0, clipped = 0;
};

struct Match {
  std::array<double, COUNT> hits{}, chance{};
};

struct Attack {
  int levels = 0;
  double count = 0;
  std::map<std::string, Match> sounds;
};

Battle Read(const std::filesystem::path& file) {
  Battle battle;
  std::ifstream in(file);
  for (std::string line; std::getline(in, line);) {
    std::istringstream words(line);
    double time = 0;
    std::string what, name;
    words >> time >> what >> std::ws;
    // The rest of the line, as names hold spaces.
    std::getline(words, name);
    if (what == "sound") battle.sounds[name].push_back(time);
    // The word stays in the key, so a shot and a mark of the same name are two attacks.
    if (what == "shot" || what == "mark") battle.attacks[what + " " + name].push_back(time);
    if (what == "peak") battle.peak = std::stoi(name);
    if (what == "clipped") battle.clipped = std::stoi(name);
    if (what == "heard" || what == "covered") {
      auto& [covered, all] = battle.covered[name];
      covered += what == "covered";
      ++all;
    }
  }
  return battle;
}

// The times must ascend, which they do as the notes are written in the order of the battle. Both
// ends belong to the window.
bool HasBetween(const Times& times, double from, double to) {
  const auto next = std::ranges::lower_bound(times, from);
  return next != times.end() && *next <= to;
}

// How often the sound was there, and how often it would be by chance: as often as a while later.
void Compare(const Times& shots, const Times& sounds, Match& match) {
  constexpr double LATER[] = {0.7, 1.1, 1.7, 2.3};
  for (const double shot : shots)
    for (size_t i = 0; i < COUNT; ++i) {
      // For a shot at 10 and the window from 0.3 to 0.6, a hit is a sound between 9.4 and 9.7.
      // Chance looks at stretches just as long, the first from 10.7 to 11, and each of the four
      // that has the sound adds a quarter.
      const auto [from, to] = WINDOWS[i];
      match.hits[i] += HasBetween(sounds, shot - to, shot - from);
      for (const double later : LATER)
        match.chance[i] +=
            HasBetween(sounds, shot + later, shot + later + to - from) / static_cast<double>(std::size(LATER));
    }
}

struct Row {
  std::string attack, sound;
  int levels;
  double count;
  double with, chance;  // percent of them that the sound comes with, and that it would by chance
  double More() const { return with - chance; }
};

Row Best(const std::string& name, const Attack& attack) {
  Row best{name, "", attack.levels, attack.count, 0, 0};
  for (size_t i = 0; i < COUNT; ++i)
    for (const auto& [sound, match] : attack.sounds) {
      // The count covers all battles, so one in which the sound never came lowers its percentage.
      const double with = 100 * match.hits[i] / attack.count, chance = 100 * match.chance[i] / attack.count;
      // It takes more than one point to replace the best so far, so near ties stay with the
      // earlier window, closer to the shot. If no sound beats chance by more than a point, the
      // name stays empty.
      if (with - chance > best.More() + 1) best = {name, sound, attack.levels, attack.count, with, chance};
    }
  return best;
}

}  // namespace

void PrintHeard(const std::string& folder) {
  std::map<std::string, Attack> attacks;
  std::map<std::string, std::array<double, 4>> sounds;  // levels, times, begun, covered
  std::pair<int, std::string> loudest;
  for (const auto& file : std::filesystem::directory_iterator(folder)) {
    const Battle battle = Read(file.path());
    // Pairs compare by peak first, then by name.
    loudest = std::max(loudest, {battle.peak, file.path().stem().string()});
    if (battle.clipped > 0) std::printf("%s clips %d samples\n", file.path().stem().c_str(), battle.clipped);
    for (const auto& [name, times] : battle.attacks) {
      Attack& attack = attacks[name];
      ++attack.levels;
      attack.count += static_cast<double>(times.size());
      for (const auto& [sound, heard] : battle.sounds) Compare(times, heard, attack.sounds[sound]);
    }
    for (const auto& [name, times] : battle.sounds) {
      ++sounds[name][0];
      sounds[name][1] += static_cast<double>(times.size());
    }
    for (const auto& [name, counts] : battle.covered) {
      sounds[name][2] += counts.second;
      sounds[name][3] += counts.first;
    }
  }
  std::printf("%s is the loudest, with peaks of %d %% of what the card takes\n", loudest.second.c_str(), loudest.first);
  std::puts("sound\tlevels\ta level\tpercent covered");
  // Loops and music are never judged, so the divisor is kept at 1 or more.
  for (const auto& [name, s] : sounds)
    std::printf("%s\t%.0f\t%.1f\t%.0f\n", name.c_str(), s[0], s[1] / s[0], 100 * s[3] / std::max(1.0, s[2]));
  std::vector<Row> rows;
  for (const auto& [name, attack] : attacks) rows.push_back(Best(name, attack));
  // Ascending, so the attacks with the least sign of a sound of their own lead the table.
  std::ranges::sort(rows, std::less(), &Row::More);
  std::puts("attack\tlevels\ta level\tpercent with a sound\tby chance\tthis one");
  for (const Row& row : rows)
    std::printf("%s\t%d\t%.1f\t%.0f\t%.0f\t%s\n", row.attack.c_str(), row.levels, row.count / row.levels, row.with,
                row.chance, row.sound.c_str());
}

}  // namespace survey
