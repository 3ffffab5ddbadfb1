// How much the levels' fights have in common. What each was made of when it was last remembered stands in shots/, a
// file for each zone.
#pragma once

#include <string>

#include "tools/survey/column.h"

namespace survey {

struct Alike {
  float share = 0;    // of the volleys, from 0 to 1
  std::string level;  // the most similar one of another zone; "-" when there is none
};

// The last zone brings all back, and is left out.
Alike MostAlike(const Level& level);
void Remember(const std::vector<Level>& levels);

}  // namespace survey
