// How strong a player is outside of battles, and how strong the balance expects them to be.
#pragma once

#include <vector>

namespace career {

struct Strength {
  float attack = 0, hp = 0;  // the attack of a second

  static Strength OfPlayer();
  static std::vector<Strength> ExpectedByZone();  // at its last level; before the game runs
};

}  // namespace career
