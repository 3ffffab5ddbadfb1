// What the profile tells of itself, beside the bus. Who hears it, analytics and quests, stands in game/app/reports.cpp.
#pragma once

#include "game/profile/currency.h"

namespace ZD::Reports {

void Currency(const CurrencyChange& change);
void Revivals(int before, int change, PlacementLog placement);  // of the items
void Merges(int count);
void Arpu();
void UnreadableEventItems();

}  // namespace ZD::Reports
