#include "game/units/motion.h"

#include <utility>

#include "engine/time/clock.h"

namespace ZD {

void Motion::StandAt(const engine::Vec3& position) {
  *this = {};
  Position = PrePosition = position;
}

void Motion::Track(const engine::Vec3& position) {
  if (engine::DeltaTime() <= 0) return;  // the whole game stands still
  PrePosition = std::exchange(Position, position);
  const engine::Vec2 way = Position - PrePosition;
  const bool moves = way.SquaredLength() > 0;
  if (std::exchange(hasJustMoved, moves) && !moves) return;  // a frame between two physics steps is no halt
  deltaX = way.x;
  deltaY = way.y;
  speed2 = way.SquaredLength();
}

std::optional<engine::Vec2> Motion::Facing(bool alert) const {
  if (alert) return engine::Vec2(AimDirection);
  if (speed2 > 0) return engine::Vec2{deltaX, deltaY};
  return {};
}

}  // namespace ZD
