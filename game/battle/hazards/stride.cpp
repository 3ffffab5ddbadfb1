/*
 * Yields the vehicle's step since the previous call, so call it once in each physics step; a
 * lifted thumb forgets the last place, and movement meanwhile never counts.
 */
#include "game/battle/hazards/stride.h"

#include <utility>

#include "engine/core/object.h"
#include "game/vehicle/tank_movement.h"

namespace ZD {

std::optional<engine::Vec2> Stride::Measure(const engine::Object& vehicle) {
  const auto* movement = vehicle.Get<TankMovement>();
  if (!movement || !movement->IsTouching()) return lastPos = std::nullopt;
  const engine::Vec2 place = vehicle.transform.Position();
  const auto before = std::exchange(lastPos, place);
  return before ? std::optional(place - *before) : std::nullopt;
}

}  // namespace ZD
