// Ids of the player's equipment and vehicles: random, in 36 letters.
#pragma once

#include <string>

namespace ZD {
std::string NewRecordId();
}
