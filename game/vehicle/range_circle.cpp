#include "game/vehicle/range_circle.h"

#include "engine/core/object.h"
#include "engine/render/line.h"
#include "game/battle/pickups/rewards_in_game.h"

namespace ZD {

static const engine::Registered<SuckRangeTank> registered;

void RangeCircle::Fields(engine::FieldList& f) { f("line", line)("segments", segments); }

void RangeCircle::CreatePoints(float radius) {
  if (!line) line = object.Need<engine::LineRenderer>();
  line->points.clear();
  for (int i = 0; i <= segments; ++i)
    line->points.push_back(engine::Direction(70 - 360.0f * static_cast<float>(i) / static_cast<float>(segments)) *
                           radius);
}

void SuckRangeTank::Fields(engine::FieldList& f) {
  RangeCircle::Fields(f);
  f("Init", &SuckRangeTank::Init);
}

void SuckRangeTank::Init() { CreatePoints(PickupRange::Usual()); }

}  // namespace ZD
