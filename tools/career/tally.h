// How a zone went at one difficulty, and its line in the career's table.
#pragma once

#include <string>

#include "tools/career/strength.h"

namespace career {

struct Tally {
  int battles = 0, defeats = 0, revivals = 0, improved = 0;
  int mostDays = 0, mostDefeats = 0;  // on one level
  std::string wall = "-";             // the level of these defeats

  static void PrintHead();
  static void PrintBlueprints();                                                 // that are left at the end, by kind
  void Print(const std::string& zone, int day, const Strength& expected) const;  // with what the player has now
};

}  // namespace career
