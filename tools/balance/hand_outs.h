// What the campaign gives to wear.
#pragma once

#include <string>
#include <string_view>

namespace balance {

// The rewards of a level's first mission that are equipment, a vehicle or a captain.
std::string HandOutsOf(int n, int difficulty);
// What comes with them on top of a gift that the level's missions bring anyway.
int MoreOf(std::string_view gift, int n, int difficulty);

}  // namespace balance
