// What a good level measures. docs/maps.md has the same table for readers.
#pragma once

#include <string>
#include <vector>

#include "tools/survey/figures.h"

namespace survey {

// All runs of a level.
struct Level {
  int zone = 1, level = 1;
  std::vector<Figures> runs;

  double Middle(double Figures::*figure) const;
};

struct Column {
  const char* name;
  std::string text;  // of a level, with a ! when it misses
  bool misses = false;
};

std::vector<Column> ColumnsOf(const Level& level);

}  // namespace survey
