// Writes what a map's text sets on a thing into the thing's description: fields, wired calls, components and waves.
#pragma once

#include <span>

#include "game/battle/maps/text/map_plan.h"

namespace ZD {

// Settings that begin with '/' go to the plan's root.
void ApplySettings(MapPlan& plan, MapThing& thing, const MapComplain& complain);

// Sets the member that the keys lead to, and makes those on the way.
void SetAt(engine::Data& into, std::span<const std::string> keys, engine::Data value);
inline void SetAt(engine::Data& into, std::initializer_list<std::string> keys, engine::Data value) {
  SetAt(into, std::span(keys), std::move(value));
}

}  // namespace ZD
