/*
 * Gives movers their default owner and a timed step that rests on the Go of each kind.
 */
#include "game/units/base_mover.h"

#include <algorithm>

#include "engine/core/log.h"
#include "game/units/game_unit.h"

namespace ZD {

void BaseMover::Fields(engine::FieldList& f) {
  f("Owner", Owner)("MoveSpeed", moveSpeed)("RotationSpeed", rotationSpeed)("EnableRotation", enableRotation);
  f("Stop", &BaseMover::Stop)("Pause", &BaseMover::Pause)("Resume", &BaseMover::Resume);
}

void BaseMover::OnCreated() {
  if (!Owner) Owner = Get<GameUnit>();
}

void BaseMover::OnStarted() {
  if (!Owner) engine::LogError("Owner of " + object.Path() + " Mover is null!");
}

void BaseMover::StepTo(engine::Vec2 place, float seconds, float fastest) {
  // 3 units in 0.5 seconds ask for a speed of 6, cut to fastest if that is less; seconds has to be
  // above 0. The speed stays set afterwards.
  SetMoveSpeed(std::min((place - engine::Vec2(transform.Position())).Length() / seconds, fastest));
  Go(place);
}

}  // namespace ZD
