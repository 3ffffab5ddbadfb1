/*
 * Shows an arrow towards a saved place while the vehicle is farther off than followDistance;
 * without a vehicle the way is zero and the arrow hides.
 */
#include "game/bosses/guide_arrow.h"

namespace ZD {

void GuideArrow::Fields(engine::FieldList& f) {
  f.Required("pointer", pointer).Required("directionIcon", directionIcon)("followDistance", followDistance);
}

bool GuideArrow::Lead(const engine::Object* vehicle) const {
  const engine::Vec2 from = vehicle ? engine::Vec2(vehicle->transform.Position()) : savedPos, way = savedPos - from;
  const bool isFar = way.Length() > followDistance;
  directionIcon->SetActive(isFar);
  if (!isFar) return false;
  const engine::Vec2 step = way.Normalized() * followDistance;
  directionIcon->transform.SetRight(way);
  // With followDistance 2, a place 10 away puts the arrow 2 ahead of the vehicle, and one 3 away
  // puts it 2 short of the place. At 4 both agree, so it doesn't jump.
  directionIcon->transform.SetPosition(way.Length() > 2 * followDistance ? from + step : savedPos - step);
  return true;
}

}  // namespace ZD
