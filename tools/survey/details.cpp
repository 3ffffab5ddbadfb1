/*
 * Prints what lies behind a level's figures, as indented lines of text. PrintDetails covers an
 * ordinary level, by stretches of the map, sources of harm, volleys and idle enemies;
 * PrintSideMode covers a level by single runs and half minutes. Both merge the runs through the
 * same helpers, some of which take a pointer to the member to be shown. At least one run is
 * needed, since the first serves as the pattern for the others.
 */
#include "tools/survey/details.h"

#include <algorithm>
#include <cstdio>
#include <map>
#include <string>
#include <vector>

namespace survey {

namespace {

void PrintParts(const Level& level, const char* title, Parts Figures::*parts) {
  constexpr size_t SHOWN = 8;
  std::map<std::string, float> sums;
  // A run without a part counts as 0 for it: 40 percent in one of two runs shows as 20.
  for (const Figures& run : level.runs)
    for (const Part& part : run.*parts)
      if (part.percent > 0) sums[part.what] += part.percent / static_cast<float>(level.runs.size());
  std::vector<std::pair<float, std::string>> sorted;
  for (const auto& [what, percent] : sums) sorted.emplace_back(percent, what);
  // Largest first; equal percents fall back on the name, in reverse order.
  std::ranges::sort(sorted, std::greater());
  std::printf("\t%s", title);
  for (size_t i = 0; i < std::min(SHOWN, sorted.size()); ++i)
    std::printf("%s %.0f %s", i ? "," : "", sorted[i].first, sorted[i].second.c_str());
  std::puts("");
}

void PrintStretches(const Level& level) {
  // Stretches are matched by index, so each run must have as many as the first, with the same
  // bounds.
  for (size_t i = 0; i < level.runs[0].stretches.size(); ++i) {
    Stretch sum;
    for (const Figures& run : level.runs) {
      sum.seconds += run.stretches[i].seconds;
      sum.enemies += run.stretches[i].enemies;
      sum.empty += run.stretches[i].empty;
      sum.lost += run.stretches[i].lost;
    }
    const float runs = static_cast<float>(level.runs.size());
    // Stretches that were hardly entered are left out, which also keeps the division by their
    // seconds away from 0.
    if (sum.seconds / runs >= 0.5f)
      std::printf("\tlines %d to %d: %.0f s, %.1f enemies, none for %.1f s, %.0f %% lost\n",
                  level.runs[0].stretches[i].bottom, level.runs[0].stretches[i].top, sum.seconds / runs,
                  sum.enemies / sum.seconds, sum.empty / runs, sum.lost / runs);
  }
}

// Of each kind, in all runs together: those of whom the player notices least come first.
void PrintFallen(const Level& level) {
  struct Sum {
    float all = 0, felt = 0;
    float Idle() const { return all - felt; }
  };
  std::map<std::string, Sum> sums;
  for (const Figures& run : level.runs)
    for (const Kind& kind : run.fallen) {
      Sum& sum = sums[kind.who];
      sum.all += kind.all;
      sum.felt += kind.felt;
    }
  // Copied out of the map, which can only be ordered by name. Kinds that all acted are dropped
  // here.
  std::vector<std::pair<std::string, Sum>> sorted;
  for (const auto& [who, sum] : sums)
    if (sum.Idle() > 0) sorted.emplace_back(who, sum);
  // Sorted by the number of idle ones, not by their part of the kind: 10 of 100 come before 5 of
  // 5.
  std::ranges::sort(sorted, std::greater(), [](const auto& kind) { return kind.second.Idle(); });
  std::printf("\tfell without having acted:");
  for (size_t i = 0; i < sorted.size(); ++i)
    std::printf("%s %.0f of %.0f %s", i ? "," : "", sorted[i].second.Idle(), sorted[i].second.all,
                sorted[i].first.c_str());
  std::puts("");
}

}  // namespace

// The middle of all runs, of those that were over by then too.
void PrintHalfMinutes(const Level& level, const char* title, float HalfMinute::*figure) {
  std::printf("\t%s", title);
  for (size_t i = 0; i < level.runs[0].halfMinutes.size(); ++i) {
    std::vector<float> values;
    for (const Figures& run : level.runs) values.push_back(run.halfMinutes[i].*figure);
    std::ranges::sort(values);
    // With an even number of runs this is the upper of the two middle values. The fixed width
    // keeps the two rows of PrintSideMode aligned.
    std::printf(" %3.0f", values[values.size() / 2]);
  }
  std::puts("");
}

void PrintSideMode(const Level& level) {
  std::printf("%d-%d", level.zone, level.level);
  for (const Figures& run : level.runs) {
    // Cut to whole seconds first, so 125.9 s reads 2:05.
    const int seconds = static_cast<int>(run.seconds);
    std::printf("\t%s %d:%02d", ZD::Trial::NameOf(run.result), seconds / 60, seconds % 60);
    if (run.truck > 0) std::printf(", truck %.0f", run.truck);
  }
  std::puts("");
  PrintHalfMinutes(level, "left after each half minute", &HalfMinute::left);
  PrintHalfMinutes(level, "lost in each half minute   ", &HalfMinute::lost);
  PrintParts(level, "percent of the hit points lost to:", &Figures::harm);
  // Lets the level appear at once even when the output goes to a file or a pipe.
  std::fflush(stdout);
}

void PrintDetails(const Level& level) {
  PrintStretches(level);
  PrintParts(level, "percent of the hit points lost to:", &Figures::harm);
  if (level.runs[0].boss > 0) PrintParts(level, "in the boss fight:", &Figures::bossFight);
  PrintParts(level, "in the worst five seconds:", &Figures::worst);
  PrintParts(level, "percent of the volleys:", &Figures::volleys);
  PrintFallen(level);
}

}  // namespace survey
