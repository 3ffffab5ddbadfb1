/*
 * Asks the physics query whether anything on the chosen layers lies in a small circle that moves
 * and turns with the car.
 */
#include "game/bosses/zone_12/wall_probe.h"

#include "engine/physics/query.h"

namespace ZD {

bool WallProbe::Touches(const engine::Object& car) const {
  return engine::FirstInCircle(car.transform.ToWorld(OffsetCheck), RadiusCheckLayer, LayerCheckCollision, &car);
}

void WallProbe::Fields(engine::FieldList& f) {
  f("LayerCheckCollision", LayerCheckCollision)("RadiusCheckLayer", RadiusCheckLayer)("OffsetCheck", OffsetCheck);
}

}  // namespace ZD
