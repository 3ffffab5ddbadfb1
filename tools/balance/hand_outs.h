// What the campaign gives to wear.
#pragma once

#include <string>

namespace balance {

// The rewards of a level's first mission that are equipment, a vehicle or a captain.
std::string HandOutsOf(int n, int difficulty);

}  // namespace balance
