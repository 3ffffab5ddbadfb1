// Counts what a map of the campaign holds for its missions and coins.
#pragma once

#include "game/battle/maps/text/map_plan.h"

namespace ZD {

// The fields of its WaveCampaign.
engine::Data MapTotals(const MapPlan& plan, const MapLegend& legend);

}  // namespace ZD
