// Whom the profile tells of what happens in it, beside the bus: analytics and quests.
#pragma once

#include "game/profile/currency.h"

namespace ZD::Reports {

void Currency(const CurrencyChange& change);
void Revivals(int before, int change, PlacementLog placement);  // of the items
void Merges(int count);
void Arpu();
void UnreadableEventItems();

}  // namespace ZD::Reports
