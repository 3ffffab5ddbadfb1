/*
 * While its enemy moves, turns the body each frame by a share of the angle still missing towards
 * the mover's goal, so the turn is quick at first and gentle at the end.
 */
#include "game/units/looks/forward_when_moving.h"

#include "engine/time/clock.h"
#include "game/core/utils/turning.h"
#include "game/units/base_mover.h"

namespace ZD {

static const engine::Registered<ForwardToPositionWhenMovingController> registered;

void ForwardToPositionWhenMovingController::OnCreated() {
  if (!Agent) Agent = Get<Enemy>();
}

void ForwardToPositionWhenMovingController::Fields(engine::FieldList& f) { f("Agent", Agent); }

void ForwardToPositionWhenMovingController::OnFrame() {
  if (!Agent->IsMoving) return;
  Agent->IsRotating = true;
  engine::Transform& body = Agent->Transformer->transform;
  // At the goal itself there is no direction to turn to.
  if (engine::Vec2(Agent->Mover->ToPosition - body.Position()).SquaredLength() <= 0.00001f) return;
  // RotateSpeed 5 and a frame of 0.02 s give a tenth of the rest. The limit of 1 keeps a long
  // frame from turning it too far.
  const float share = std::min(1.0f, Agent->RotateSpeed * engine::DeltaTime());
  body.SetAngle(body.Angle() + Helper::TurnTo(body, Agent->Mover->ToPosition) * share);
}

}  // namespace ZD
