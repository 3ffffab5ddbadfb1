// How strong a player is outside of battles, and how strong the balance expects them to be.
#pragma once

#include <vector>

#include "game/data/ids/difficulty.h"

namespace career {

struct Strength {
  float attack = 0, hp = 0;

  static Strength OfPlayer();
  // On each level of the campaign at that difficulty, the first at 0.
  static std::vector<Strength> Expected(ZD::EModeCampaign difficulty);

  bool Reaches(const Strength& other) const { return attack >= other.attack && hp >= other.hp; }
};

}  // namespace career
