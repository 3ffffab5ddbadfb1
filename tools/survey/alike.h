// How much the levels' fights have in common. What each was made of when it was last remembered stands in shots/ and
// casts/, a file for each zone.
#pragma once

#include <string>

#include "tools/survey/column.h"

namespace survey {

struct Alike {
  float share = 0;    // from 0 to 1
  std::string level;  // the most similar one; "-" when there is none
};

// Of the other zones, by how shots are to be dodged. The last zone brings all back, and is left out.
Alike MostAlike(const Level& level);
// Of its own zone, where shots are alike by nature: by them or by who fell, whichever is more alike.
Alike Twin(const Level& level);

void Note(const Level& level);  // the levels after it are compared with what it is now
void Remember(const std::vector<Level>& levels);

}  // namespace survey
