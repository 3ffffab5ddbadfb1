#include "game/battle/maps/map_legend.h"

namespace ZD {

void MapThing::Fields(engine::FieldList& f) {
  f("use", use)("role", role)("solid", solid)("wide", wide)("high", high)("mission", mission);
}

void MapLegend::Fields(engine::FieldList& f) {
  f("base", base)("walls", walls)("things", things)("spawners", spawners)("enemies", enemies);
}

}  // namespace ZD
