// Whether a map can be played: it has what it needs, the vehicle gets to all that counts, and no gate can be left out.
#pragma once

#include "game/battle/maps/text/map_plan.h"

namespace ZD {

void CheckMap(const MapPlan& plan, const MapLegend& legend, const MapComplain& complain);

}  // namespace ZD
