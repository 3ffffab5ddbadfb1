// Raising a vehicle's level, for coins and titanium.
#pragma once

#include <optional>

namespace ZD {

enum class EVehicleId;

namespace VehicleLevels {

struct Price {
  int coin = 0, titanium = 0;
};

// Today's. None for a vehicle that the player lacks, and where its levels or the table of prices end.
std::optional<Price> PriceOfNext(EVehicleId id);
int Raise(EVehicleId id, int mostLevels);  // pays and saves as many as the player can afford, and answers how many

// For dots: the player has the full price of the next level.
bool CanRaise(EVehicleId id);
bool CanRaiseCurrent();

}  // namespace VehicleLevels

}  // namespace ZD
