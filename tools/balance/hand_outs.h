// What the campaign gives to wear, and so what players are expected to wear.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "tools/balance/items.h"

namespace balance {

// The rewards of a level's first mission that are equipment, a vehicle or a captain.
std::string HandOutsOf(int n, int difficulty);

// Gun, armor, two chips, engine, battery, two drones, hat.
inline constexpr int SLOTS = 9;
using Outfit = std::array<const Item*, SLOTS>;  // null for what hasn't come yet

// What somebody wears before each level who puts on whatever is rarer than what they have.
std::vector<Outfit> OutfitsBeforeEachLevel();

}  // namespace balance
