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
    const double ratio = with[i].dealt / std::max(1.0, without[i].dealt);
    sum += ratio;
    squares += ratio * ratio;
  }
  const double mean = sum / count;
  return {mean, std::sqrt(std::max(0.0, squares / count - mean * mean) / std::max(1.0, count - 1))};
}

}  // namespace

bool Compare(const std::vector<Run>& runs, const std::vector<std::string>& things) {
  std::vector<Run> all = runs;
  for (const std::string& thing : things)
    for (Run run : runs) {
      run.with = thing;
      all.push_back(run);
    }
  std::puts("with\twon\tlow\tdealt\terror");
  bool isWell = true;
  std::vector<Figures> usual, now;
  PlayAll(all, [&](size_t run, const Figures& figures) {
    if (figures.hasComplained || figures.result == EResult::Stuck) isWell = false;
    now.push_back(figures);
    if (now.size() < runs.size()) return;
    if (usual.empty()) usual = now;
    const auto won = std::ranges::count(now, EResult::Won, &Figures::result);
    double low = 0;
    for (const Figures& battle : now) low += battle.low / static_cast<double>(now.size());
    const auto [worth, error] = Worth(now, usual);
    const std::string& with = all[run].with;
    std::printf("%s\t%d/%zu\t%.0f\t%.2f\t%.2f\n", with.empty() ? "as expected" : with.c_str(), static_cast<int>(won),
                now.size(), low, worth, error);
    std::fflush(stdout);
    now.clear();
  });
  return isWell;
}

}  // namespace survey
