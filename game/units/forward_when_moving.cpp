/*
 * Turns a moving enemy's body toward the place its mover is heading for, by a share of the
 * remaining angle in each frame.
 */
#include "game/units/forward_when_moving.h"

#include "engine/time/clock.h"
#include "game/enemy/ai/base_mover.h"

namespace ZD {

static const engine::Registered<ForwardToPositionWhenMovingController> registered;

void ForwardToPositionWhenMovingController::OnCreated() {
  if (!Agent) Agent = Get<Enemy>();
}

void ForwardToPositionWhenMovingController::OnFrame() {
  if (!Agent->IsMoving) return;
  Agent->IsRotating = true;
  engine::Transform& body = Agent->Transformer->transform;
  const engine::Vec2 way = Agent->Mover->ToPosition - body.Position();
  if (way.SquaredLength() <= 0.00001f) return;
  const float turn = engine::AngleBetween(body.Angle(), engine::AngleOf(way) - 90);
  // Capped at the whole turn, so a long frame cannot swing past the goal.
  body.SetAngle(body.Angle() + turn * std::min(1.0f, Agent->RotateSpeed * engine::DeltaTime()));
}

}  // namespace ZD
