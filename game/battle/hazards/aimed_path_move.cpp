/*
 * Holds a path mover back until the vehicle is near its line, follows it sideways, freezes, and
 * then sends the mover along a shifted path. Go starts the routine Aim, which passes through these
 * phases and ends in the base class's Go.
 */
#include "game/battle/hazards/aimed_path_move.h"

#include <algorithm>
#include <cmath>

#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

using engine::Vec2;
using engine::Vec3;

static const engine::Registered<AimedPathMove> registered;

void AimedPathMove::Fields(engine::FieldList& f) {
  SimplePathMove::Fields(f);
  f("OnAim", OnAim)("OnHold", OnHold)("reach", reach)("aims", aims)("holds", holds)("shiftSpeed", shiftSpeed);
}

void AimedPathMove::Go() { Run(Aim()); }

// Needs at least one point in the path. The way turned by a quarter gives the sideways axis, on
// which the vehicle's distance has a sign.
engine::Routine AimedPathMove::Aim() {
  const std::vector<Vec3> given = pathToMove;
  const Vec2 start = given.front(), way = (Vec2(given.back()) - start).Normalized(), across{-way.y, way.x};
  const auto vehicleAside = [&] {
    return across.Dot(GameplayManager::Instance->CurrenTank()->transform.Position() - start);
  };
  transform.SetPosition(start);
  transform.SetAngle(engine::AngleOf(way));
  while (std::abs(vehicleAside()) > reach) co_await engine::NextFrame();

  OnAim.Raise();
  float aside = 0;
  for (float elapsed = 0; elapsed < aims; elapsed += engine::DeltaTime()) {
    const float most = shiftSpeed * engine::DeltaTime();
    // The inner clamp limits the target, the outer one the step. With the vehicle 5 aside, reach
    // 3, speed 3 and a frame of 0.1 seconds, aside goes from 1 to 1.3.
    aside += std::clamp(std::clamp(vehicleAside(), -reach, reach) - aside, -most, most);
    transform.SetPosition(start + across * aside);
    co_await engine::NextFrame();
  }
  OnHold.Raise();
  co_await engine::Seconds(holds);

  for (Vec3& point : pathToMove) point = point + across * aside;
  SimplePathMove::Go();
  // Otherwise the next Go would aim from the shifted path and the shifts would add up.
  pathToMove = given;
}

void AimedPathMove::Stop() {
  // A routine left running would still set the mover going after the stop.
  StopRoutines();
  SimplePathMove::Stop();
}

}  // namespace ZD
