/*
 * Copies the measures of a view cone and picks the nearest unit it sees for a rocket. If it sees
 * nobody, the lock holds the cone but no unit.
 */
#include "game/vehicle/bullets/cone_lock.h"

#include <limits>

#include "game/units/game_unit.h"
#include "game/vehicle/weapons/field_of_view.h"

namespace ZD {

ConeLock ConeLock::FindTargert(const FieldOfView2D& cone, engine::Vec2 rocket) {
  ConeLock lock{.radiusCone = cone.viewRadius, .maxAngleCone = cone.viewAngle, .axis = cone.transform.Right()};
  float best = std::numeric_limits<float>::max();
  for (GameUnit* unit : cone.GetUnitVisible()) {
    // A unit with an icon is measured at the icon, others at their own position.
    const engine::Vec2 place = (unit->Icon ? unit->Icon->transform : unit->transform).Position();
    const float distance = (place - rocket).Length();
    if (distance >= best) continue;
    best = distance;
    lock.cachedUnit = unit;
  }
  return lock;
}

}  // namespace ZD
