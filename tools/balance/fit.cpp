#include "tools/balance/fit.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <iomanip>
#include <iterator>
#include <map>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

#include "tools/balance/curves.h"

namespace balance {

namespace {

constexpr const char* FITTED = "tools/balance/fitted.txt";

struct Factors {
  float hp = 1, damage = 1;
};

struct Span {
  float least = 0, most = 1e9f;
  bool Holds(float value) const { return value >= least && value <= most; }
};

// What a level's column should come to, well within what survey allows. In percent: the hit points at the worst moment,
// the most that five seconds may cost, and the battles that may be lost.
struct Aims {
  float low, burst, lost;
  Span seconds;  // of the boss, where there is one
};
Aims AimsOf(int n) {
  const int level = Level(n);
  if (level % 5 == 0) return {29, 35, 13, {52, 108}};
  if (level == 8) return {34, 30, 10, {52, 108}};
  if (level == 9) return {33, 30, 17, {155, 275}};
  if (level == 1 || level == 6) return {62, 25, 3, {78, 147}};
  return {46, 30, 8, {94, 205}};
}

// A line's first word, "3-4", counted through; 0 for anything else.
int ReadLevel(std::istream& line) {
  int zone = 0, level = 0;
  char dash = 0;
  line >> zone >> dash >> level;
  return dash == '-' && zone >= 1 && zone <= ZONES && level >= 1 && level <= LEVELS ? NumberOf(zone, level) : 0;
}

std::map<int, Factors>& Fitted() {
  static std::map<int, Factors> fitted = [] {
    std::map<int, Factors> read;
    std::ifstream file(FITTED);
    if (!file) throw std::runtime_error(std::string("can't read ") + FITTED);
    for (std::string text; std::getline(file, text);) {
      std::istringstream line(text);
      if (const int n = ReadLevel(line)) line >> read[n].hp >> read[n].damage;
    }
    return read;
  }();
  return fitted;
}

Factors FactorsOf(int n) { return Fitted().contains(n) ? Fitted().at(n) : Factors(); }

using Row = std::map<std::string, std::string>;  // of what survey prints, by the columns' names

float Number(const Row& row, const char* column) { return std::stof(row.at(column)); }
bool Misses(const Row& row, const char* column) { return row.at(column).ends_with('!'); }

float PercentLost(const Row& row) {
  const std::string& won = row.at("won");  // "8/9"
  return 100 * (1 - std::stof(won) / std::stof(won.substr(won.find('/') + 1)));
}

// Half the way to the lowest hit points that are wanted, unless that costs too much at once or loses too many battles.
float StepDamage(const Row& row, const Aims& aims) {
  const float lost = 100 - Number(row, "low"), burst = std::max(1.0f, Number(row, "burst"));
  const float wish = std::clamp(std::sqrt((100 - aims.low) / std::max(8.0f, lost)), 0.75f, 1.3f);
  const float most = burst > aims.burst ? 0.92f * aims.burst / burst : std::max(1.0f, 0.97f * aims.burst / burst);
  return std::min({wish, most, PercentLost(row) > aims.lost + 8 ? 0.9f : 2});
}

// Hit points make a fight longer, and so fuller, and let more soldiers act. Each has to fall to a hit or two.
float StepHp(const Row& row, const Aims& aims) {
  const float boss = Number(row, "boss"), seconds = boss > 0 ? boss : Number(row, "seconds");
  if (!aims.seconds.Holds(seconds)) return seconds < aims.seconds.least ? 1.1f : 0.9f;
  for (const char* column : {"enemies", "bullets", "empty", "felt"})
    if (Misses(row, column)) return 1.08f;
  return 1;
}

float Rounded(float factor) { return std::round(factor * 100) / 100; }  // as the file has it, or the tables differ

void Save() {
  std::ofstream file(FITTED);
  file << "// Made by tools/balance/run --fit: level, times the curves' hit points, times their damage.\n";
  file << std::fixed << std::setprecision(2);
  // A line of its own for each zone keeps apart what two people fit at the same time.
  int zone = 0;
  for (const auto& [n, factors] : Fitted()) {
    if (zone != Zone(n)) file << "// Zone " << (zone = Zone(n)) << '\n';
    file << Zone(n) << '-' << Level(n) << '\t' << factors.hp << '\t' << factors.damage << '\n';
  }
  if (!file.flush()) throw std::runtime_error(std::string("can't write ") + FITTED);
}

std::vector<std::string> Words(const std::string& text) {
  std::istringstream line(text);
  return {std::istream_iterator<std::string>(line), {}};
}

}  // namespace

// No level's enemies are weaker than their own tables say.
float FittedHp(int n) { return std::max(1.0f, EnemyHp(n) * FactorsOf(n).hp); }
float FittedDamage(int n) { return std::max(1.0f, EnemyDamage(n) * FactorsOf(n).damage); }

void Fit(std::istream& survey) {
  std::vector<std::string> head;
  int count = 0;
  for (std::string text; std::getline(survey, text);) {
    const std::vector<std::string> words = Words(text);
    if (!words.empty() && words[0] == "level") head = words;
    Row row;
    for (size_t i = 0; i < std::min(words.size(), head.size()); ++i) row[head[i]] = words[i];
    std::istringstream level(row["level"]);
    const int n = ReadLevel(level);
    if (n <= 1 || row["won"].starts_with("stuck")) continue;  // the first is what the enemies' own tables say
    Factors& factors = Fitted()[n];
    const float hp = StepHp(row, AimsOf(n)), damage = StepDamage(row, AimsOf(n));
    if (hp != 1 || damage != 1) std::printf("%d-%d\thit points x%.2f\tdamage x%.2f\n", Zone(n), Level(n), hp, damage);
    factors = {Rounded(factors.hp * hp), Rounded(factors.damage * damage)};
    ++count;
  }
  if (count == 0) throw std::runtime_error("no level to fit: it takes what survey prints");
  Save();
}

}  // namespace balance
