/*
 * Asks the path grid for a way to ToPosition, and tells the caller whether it ends near enough.
 */
#include "game/enemy/ai/movers/ally_soldier_mover.h"

#include "engine/ai/path_agent.h"
#include "engine/ai/path_grid.h"
#include "engine/core/world.h"

namespace ZD {

static const engine::Registered<AllySoldierMover> registered;

void AllySoldierMover::Fields(engine::FieldList& f) {
  GroundEnemyMover::Fields(f);
  f("distanceMaxCheck", distanceMaxCheck);
}

void AllySoldierMover::SearchPathAI(float speed, std::function<void(bool)> reaches) {
  SetMoveSpeed(speed);
  SetMoving(true);
  const auto DelegatePath = [this, reaches](const engine::PathAnswer& way) {
    // Only the last corner counts: with the default 2, a way ending 1.5 units off is good, one
    // ending 3 off is not.
    const bool isGood =
        !way.corners.empty() && (way.corners.back() - engine::Vec2(ToPosition)).Length() <= distanceMaxCheck;
    // Halts before the answer goes out, so this halt cannot undo an order given in reaches.
    if (!isGood) ai->Halt();
    reaches(isGood);
  };
  object.world.Part<engine::PathGrid>().Find(transform.Position(), ToPosition, {this, DelegatePath});
}

}  // namespace ZD
