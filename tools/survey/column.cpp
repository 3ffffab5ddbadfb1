/*
 * Turns the runs of a level into a row of columns, marking each figure that falls outside its
 * standard. ColumnsOf takes the middle of a figure over all runs, and Measure rounds it, prints it
 * and checks it against a Span. Which span applies depends on the level's number, through
 * PurposeOf, and for a few figures on the first zone. The likeness to other levels comes from what
 * is remembered at that moment, so it can change as levels are noted.
 */
#include "tools/survey/column.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "tools/survey/alike.h"

namespace survey {

namespace {

using EResult = ZD::Trial::EResult;

constexpr double ANY = 1e9;

// A miss of less than a tenth counts as met.
struct Span {
  double least = 0, most = ANY;
  bool Holds(double value) const {
    // The plain comparisons are needed for bounds of 0, where a tenth allows nothing. With 75 to
    // 150, 68 is met and 67 is not, 164 is met and 166 is not.
    return (value >= least || value > 0.9 * least) && (value <= most || value < 1.1 * most);
  }
};

// By what the level is for: levels 1 and 6; 2 to 4, 7 and 8; 9; 5 and 10.
struct Standard {
  const char* name;
  double Figures::*figure;
  int decimals;
  Span spans[4];
  // A least below 0 means that the first zone has no span of its own; SpanOf tests for that.
  Span firstZone{-1, ANY};  // in place of them
};
// The order here is the order of the columns. A single number is a least without a most, and {}
// lets any figure from 0 up pass.
constexpr Standard STANDARDS[] = {
    {"seconds", &Figures::seconds, 0, {{75, 150}, {90, 210}, {150, 280}, {}}},
    {"enemies", &Figures::enemies, 1, {{3}, {4.5}, {6.5}, {2}}},
    {"crowd", &Figures::crowd, 0, {{0, 16}, {0, 20}, {0, 24}, {0, 16}}},
    {"bullets", &Figures::bullets, 1, {{3}, {4}, {6}, {8}}},
    {"empty", &Figures::empty, 0, {{0, 20}, {0, 18}, {0, 12}, {0, 20}}},
    {"gap", &Figures::gap, 0, {{0, 8}, {0, 6}, {0, 5}, {0, 8}}},
    {"low", &Figures::low, 0, {{30, 85}, {20, 80}, {10, 70}, {10, 70}}},
    {"burst", &Figures::burst, 0, {{0, 25}, {0, 30}, {0, 30}, {0, 35}}},
    {"kinds", &Figures::kinds, 1, {{2.3}, {2.8}, {3.5}, {2}}, {1.5}},
    {"shots", &Figures::shots, 0, {{0, 60}, {0, 55}, {0, 50}, {0, 55}}, {0, 85}},
    {"felt", &Figures::felt, 0, {{40}, {35}, {35}, {}}},
    {"above", &Figures::above, 0, {{0, 75}, {0, 65}, {0, 65}, {}}},
    {"behind", &Figures::behind, 0, {{0, 25}, {0, 25}, {0, 25}, {}}},
};

// Wherever there is a boss, a guard of level 8 too.
struct BossStandard {
  const char* name;
  double Figures::*figure;
  Span span;
};
constexpr BossStandard BOSS_STANDARDS[] = {
    {"boss", &Figures::boss, {45, 120}},
    {"cost", &Figures::cost, {15, 90}},
    {"soldiers", &Figures::soldiers, {0, 50}},
};
// Indexed by PurposeOf, like the spans of a Standard.
constexpr double LOST_OF_27[] = {1, 3, 6, 4};
constexpr double MOST_ALIKE = 60;

int PurposeOf(int level) { return level % 5 == 0 ? 3 : level == 9 ? 2 : level == 1 || level == 6 ? 0 : 1; }

Column Marked(const char* name, std::string text, bool misses) { return {name, text + (misses ? "!" : ""), misses}; }

// As it is printed, so that nobody wonders about a mark.
Column Measure(const char* name, double middle, int decimals, const Span& span) {
  const double unit = std::pow(10, decimals);
  // The rounded value is what gets checked: at most 8 is met below 8.8, so a middle of 8.7 prints
  // as 9 and misses.
  const double value = std::round(middle * unit) / unit;
  char text[32];
  std::snprintf(text, sizeof text, "%.*f", decimals, value);
  return Marked(name, text, !span.Holds(value));
}

const Span& SpanOf(const Standard& standard, const Level& level) {
  const bool isFirst = level.zone == 1 && standard.firstZone.least >= 0;
  return isFirst ? standard.firstZone : standard.spans[PurposeOf(level.level)];
}

// A few runs may lose one more than their share: they can't tell.
Column Won(const Level& level) {
  const auto won = std::ranges::count(level.runs, EResult::Won, &Figures::result);
  const double runs = static_cast<double>(level.runs.size());
  // Five runs of level 9 may lose 6 * 5 / 27 = 1.1, rounded up to 2. The tenth that Span allows
  // comes on top: of 27 runs 21 should be won, and 19 still pass.
  const double mayLose = std::ceil(LOST_OF_27[PurposeOf(level.level)] * runs / 27);
  // One stuck run is enough to replace the count and to miss.
  const bool isStuck = std::ranges::count(level.runs, EResult::Stuck, &Figures::result) > 0;
  return Marked("won", isStuck ? "stuck" : std::to_string(won) + "/" + std::to_string(level.runs.size()),
                isStuck || !Span{runs - mayLose}.Holds(static_cast<double>(won)));
}

}  // namespace

double Level::Middle(double Figures::*figure) const {
  std::vector<double> values;
  for (const Figures& run : runs) values.push_back(run.*figure);
  // Works on a copy, so the runs keep their order. Of four values it takes the third smallest, and
  // it needs at least one run.
  std::ranges::nth_element(values, values.begin() + values.size() / 2);
  return values[values.size() / 2];
}

std::vector<Column> ColumnsOf(const Level& level) {
  std::vector<Column> columns{Won(level)};
  // Without a boss these columns are still printed, against a span that asks for nothing, so all
  // rows have the same columns.
  const bool hasBoss = level.level % 5 == 0 || level.Middle(&Figures::boss) > 0;
  for (const auto& [name, figure, span] : BOSS_STANDARDS)
    columns.push_back(Measure(name, level.Middle(figure), 0, hasBoss ? span : Span()));
  for (const Standard& standard : STANDARDS)
    columns.push_back(
        Measure(standard.name, level.Middle(standard.figure), standard.decimals, SpanOf(standard, level)));
  const Alike alike = MostAlike(level);
  columns.push_back(Measure("alike", 100 * alike.share, 0, {0, MOST_ALIKE}));
  columns.push_back({"with", alike.level});
  const Alike twin = Twin(level);
  // Shown but never marked, unlike the likeness to other zones.
  columns.push_back({"twin", std::to_string(std::lround(100 * twin.share))});
  columns.push_back({"is", twin.level});
  return columns;
}

}  // namespace survey
