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

struct Levels {
  int count = 0;
  Price price;
};

// As many of the next as the player can afford.
Levels Affordable(EVehicleId id, int most);
int Raise(EVehicleId id, int mostLevels);  // pays and saves them, and answers how many

// For dots: the player has the full price of the next level.
bool CanRaise(EVehicleId id);
bool CanRaiseCurrent();

}  // namespace VehicleLevels

}  // namespace ZD
