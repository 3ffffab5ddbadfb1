/*
 * Plays a set of battles as they are, then once more for each thing to be tried, and prints how
 * each set compares with the first. Battles are matched by their place in the set, which is how
 * Worth and Spared tell the thing's effect from the differences between battles.
 */
#include "tools/survey/compare.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "tools/survey/workers.h"

namespace survey {

namespace {

using EResult = ZD::Trial::EResult;

// The mean of what it deals beside the same battles without it, and the error of that.
std::pair<double, double> Worth(const std::vector<Figures>& with, const std::vector<Figures>& without) {
  double sum = 0, squares = 0;
  const double count = static_cast<double>(with.size());
  for (size_t i = 0; i < with.size(); ++i) {
    // At least 1 in the divisor, for battles in which nothing was dealt.
    const double ratio = with[i].dealt / std::max(1.0, without[i].dealt);
    sum += ratio;
    squares += ratio * ratio;
  }
  const double mean = sum / count;
  // Rounding could push the variance just below 0, hence the max. Ratios of 1.2 and 1.0 give a
  // mean of 1.1 and an error of 0.1; a single battle gives an error of 0.
  return {mean, std::sqrt(std::max(0.0, squares / count - mean * mean) / std::max(1.0, count - 1))};
}

// The percent of the vehicle's lost hit points that it saves beside the same battles without it, and the error of that.
std::pair<double, double> Spared(const std::vector<Figures>& with, const std::vector<Figures>& without) {
  double now = 0, usual = 0, squares = 0;
  for (const Figures& battle : with) now += battle.lost;
  for (const Figures& battle : without) usual += battle.lost;
  usual = std::max(usual, 1.0);
  // Sums how far each battle strays from the overall ratio. Losses of 10 and 20 beside 20 and 20
  // make a ratio of 0.75, strays of -5 and 5, and so 25 percent spared with an error of 18.
  for (size_t i = 0; i < with.size(); ++i) squares += std::pow(with[i].lost - now / usual * without[i].lost, 2);
  return {100 * (1 - now / usual), 100 * std::sqrt(squares) / usual};
}

}  // namespace

bool Compare(const std::vector<Run>& runs, const std::vector<std::string>& things) {
  std::vector<Run> all = runs;
  for (const std::string& thing : things)
    for (Run run : runs) {
      run.with = thing;
      all.push_back(run);
    }
  std::puts("with\twon\tlow\tdealt\terror\tspared\terror");
  bool isWell = true;
  std::vector<Figures> usual, now;
  // Figures are gathered into sets by counting, so they must arrive in the order of `all`.
  PlayAll(all, [&](size_t run, const Figures& figures) {
    if (figures.hasComplained || figures.result == EResult::Stuck) isWell = false;
    now.push_back(figures);
    if (now.size() < runs.size()) return;
    // The first full set becomes the measure for the rest, and is compared with itself for its own
    // line.
    if (usual.empty()) usual = now;
    const auto won = std::ranges::count(now, EResult::Won, &Figures::result);
    double low = 0;
    for (const Figures& battle : now) low += battle.low / static_cast<double>(now.size());
    const auto [worth, error] = Worth(now, usual);
    const auto [spared, sparedError] = Spared(now, usual);
    const std::string& with = all[run].with;
    std::printf("%s\t%d/%zu\t%.0f\t%.2f\t%.2f\t%.0f\t%.0f\n", with.empty() ? "as expected" : with.c_str(),
                static_cast<int>(won), now.size(), low, worth, error, spared, sparedError);
    std::fflush(stdout);
    now.clear();
  });
  return isWell;
}

}  // namespace survey
