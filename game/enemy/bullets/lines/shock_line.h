#pragma once

#include "engine/physics/query.h"
#include "game/units/game_unit.h"

namespace ZD {

// One tick of a line under current: only the first thing across it is struck. False when nothing lies across.
inline bool ShockAlong(engine::Vec2 from, engine::Vec2 to, float radius, engine::LayerMask layers, float damage,
                       GameUnit* source) {
  const engine::Hit hit = engine::CastCircle(from, radius, (to - from).Normalized(), (to - from).Length(), layers);
  if (GameUnit* unit = hit ? GameUnit::Of(*hit.collider) : nullptr)
    source ? unit->TakeDamage(damage, source) : unit->TakeDamage(damage, true);
  return static_cast<bool>(hit);
}

}  // namespace ZD
