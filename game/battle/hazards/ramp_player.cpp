/*
 * Pulls the vehicle down the map while it drives on the slope.
 */
#include "game/battle/hazards/ramp_player.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/vehicle/tank_movement.h"

namespace ZD {

static const engine::Registered<RampPlayer> registered;

void RampPlayer::Fields(engine::FieldList& f) { f("effectSpeed", effectSpeed); }

void RampPlayer::OnStay(engine::Collider& other) {
  if (!other.Get<TankMovement>()) return;
  // The pull is at most the vertical way just made: nothing for driving straight across, a
  // standstill at worst for climbing.
  if (const auto way = stride.Measure(other.object); way && Stride::IsMove(*way))
    other.transform.Move({0, -std::min(effectSpeed * engine::DeltaTime(), std::abs(way->y))});
}

}  // namespace ZD
