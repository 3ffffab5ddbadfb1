#include "tools/balance/fit.h"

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
  float least, most;
  // The nearest value of its middle half, so that another seed doesn't fall out of it at once.
  float Aim(float value) const { return std::clamp(value, least + (most - least) / 4, most - (most - least) / 4); }
  float Keep(float value) const { return std::clamp(value, least, most); }
};

// What a level should measure, and how far its numbers may go: beyond that the map itself must change. A soldier has to
// fall to a hit or two, so hit points make a level only a little longer.
struct Aims {
  Span seconds, low;  // low: percent of the hit points, at the worst moment
  float burst;        // the most that five seconds may cost, in percent
  Span hp{0.75f, 1.25f}, damage{0.4f, 10};
};
// Who has come so far wears more than is expected, and knows how to drive.
constexpr int EXPERTS_FROM = 11;
constexpr float EXPERTS_LOSE = 15;  // percent more

Aims AimsOf(int n) {
  const int level = Level(n);
  const float most = Zone(n) < EXPERTS_FROM ? 0 : -EXPERTS_LOSE;
  if (level % 5 == 0) return {{45, 120}, {10, 70 + most}, 35, {0.6f, 1.6f}};  // the boss's seconds
  if (level == 1 || level == 6) return {{75, 150}, {30, 85 + most}, 25};
  return level == 9 ? Aims{{150, 280}, {10, 70 + most}, 30} : Aims{{90, 210}, {20, 80 + most}, 30};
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

// How one run went with so many times the level's damage.
struct Try {
  float damage, seconds, low, burst;
  bool isWon;
};
using Tries = std::vector<Try>;

// How well the runs with about this damage end, 1 being best: nearly all are won, the mean of the lowest hit points is
// where it should be, and nothing is lost at once. One run tells little, so those with neighbouring damages count too.
float Worth(const Tries& tries, float damage, const Aims& aims) {
  constexpr float ENOUGH = 0.8f;  // of the runs won
  float won = 0, low = 0, burst = 0, weights = 0;
  for (const Try& run : tries) {
    const float steps = std::log(run.damage / damage) / std::log(1.25f), weight = std::exp(-steps * steps);
    won += run.isWon ? weight : 0;
    low += weight * run.low;
    burst += weight * run.burst;
    weights += weight;
  }
  low /= weights;
  const float miss = std::abs(low - aims.low.Aim(low)) / (aims.low.most - aims.low.least);
  const float excess = std::max(0.0f, burst / weights / aims.burst - 1);
  return std::min(1.0f, won / weights / ENOUGH) - miss - excess;
}

// Hit points change only for levels that last too short or too long: they make a fight little longer, and tougher.
float StepHp(float now, const Tries& tries, const Aims& aims) {
  std::vector<float> seconds;
  for (const Try& run : tries)
    if (run.isWon) seconds.push_back(run.seconds);
  if (seconds.empty()) return now;
  std::ranges::nth_element(seconds, seconds.begin() + seconds.size() / 2);
  const float middle = std::max(1.0f, seconds[seconds.size() / 2]);
  const Span reach{std::min(now, aims.hp.least), std::max(now, aims.hp.most)};  // a long level never gets tougher
  return middle == aims.seconds.Keep(middle) ? now : reach.Keep(now * aims.seconds.Aim(middle) / middle);
}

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

float Hundredths(float value) { return std::round(value * 100) / 100; }

}  // namespace

// No level's enemies are weaker than their own tables say.
float FittedHp(int n) { return std::max(1.0f, EnemyHp(n) * FactorsOf(n).hp); }
float FittedDamage(int n) { return std::max(1.0f, EnemyDamage(n) * FactorsOf(n).damage); }

void Fit(std::istream& survey) {
  std::map<int, Tries> levels;
  std::vector<std::string> head;
  for (std::string text; std::getline(survey, text);) {
    const std::vector<std::string> words = Words(text);
    if (!words.empty() && words[0] == "level") head = words;
    std::map<std::string, std::string> run;  // by the columns' names
    for (size_t i = 0; i < std::min(words.size(), head.size()); ++i) run[head[i]] = words[i];
    std::istringstream level(run["level"]);
    const int n = ReadLevel(level);
    if (!run.contains("damage") || run["won"].starts_with("stuck")) continue;
    if (n <= 1) continue;  // the first level is what the enemies' own tables say
    const auto number = [&](const char* column) { return std::stof(run.at(column)); };
    levels[n].push_back({number("damage"), number(Level(n) % 5 == 0 ? "boss" : "seconds"), number("low"),
                         number("burst"), run["won"].starts_with("1")});
  }
  if (levels.empty()) throw std::runtime_error("no level to fit: it takes what survey --damage prints");
  for (const auto& [n, tries] : levels) {
    Aims aims = AimsOf(n);
    aims.hp.least = std::max(aims.hp.least, 1 / EnemyHp(n));
    aims.damage.least = std::max(aims.damage.least, 1 / EnemyDamage(n));
    const Factors now = FactorsOf(n);
    const auto damageOf = [&](const Try& run) { return aims.damage.Keep(now.damage * run.damage); };
    const auto worthOf = [&](float damage) { return Worth(tries, damage / now.damage, aims); };
    const auto [least, most] = std::ranges::minmax(tries, {}, &Try::damage);
    float best = damageOf(least);
    for (float damage = best; damage <= damageOf(most); damage *= 1.05f)
      if (worthOf(damage) > worthOf(best)) best = damage;
    const Factors next{Hundredths(StepHp(now.hp, tries, aims)), Hundredths(best)};
    Fitted()[n] = next;
    std::printf("%d-%d\thit points x%.2f\tdamage x%.2f\tworth %.2f%s\n", Zone(n), Level(n), next.hp, next.damage,
                worthOf(best), worthOf(best) < 0.75f ? ": change the map" : "");
  }
  Save();
}

}  // namespace balance
