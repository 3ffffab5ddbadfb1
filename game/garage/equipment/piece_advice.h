// What a player is told in the window of a piece: which of two to wear, and what coins are best spent on.
#pragma once

#include <string>
#include <utility>

namespace ZD {

class EquipmentResource;
struct LevelCost;

std::string AdviceOn(const EquipmentResource& item);  // a line for each

// Its name and rarity: several that are called the same often lie there.
std::string WithRarity(const EquipmentResource& item);

// As many levels as the player can pay for at once, and what they cost.
std::pair<int, LevelCost> AffordableLevels(const EquipmentResource& item);

}  // namespace ZD
