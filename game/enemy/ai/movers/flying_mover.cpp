/*
 * Flies a body straight to its goal with a tween, while a spawned shadow keeps its offset below.
 * Go sets the owner's moving flag, and OnFrame reads it to place the shadow and turn the body. The
 * shadow takes its angle before TurnToGoal runs, so it shows the one from before this frame's
 * turn.
 */
#include "game/enemy/ai/movers/flying_mover.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/turning.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<FlyingMover> registered;

void FlyingMover::Fields(engine::FieldList& f) {
  PathMover::Fields(f);
  f("Transformer", Transformer)("shadowPrefab", shadowPrefab)("shadowOffset", shadowOffset);
  f("ForceUpdateShadow", ForceUpdateShadow)("ForwardToPositionWhenMoving", ForwardToPositionWhenMoving);
}

void FlyingMover::OnCreated() {
  if (!Transformer) Transformer = object;
  PathMover::OnCreated();
}

void FlyingMover::OnEnabled() {
  PathMover::OnEnabled();
  if (shadowPrefab && !shadow) shadow = Utils::Spawn(*shadowPrefab, Transformer->transform.Position() + shadowOffset);
}

void FlyingMover::OnDisabled() {
  PathMover::OnDisabled();
  Utils::Despawn(shadow.Get());
  // Forgotten here so that the next OnEnabled spawns a new one.
  shadow = nullptr;
}

void FlyingMover::Go(const engine::Vec3& position) {
  SetMoving(true);
  moveTweener.Kill();
  ToPosition = position;
  if (moveSpeed > 0)
    moveTweener = engine::MoveTo(Transformer->transform, position, engine::AtSpeed(moveSpeed))
                      .Ease(engine::EEase::Linear)
                      .OnComplete({this, [this] { Arrive(); }});
  OnStart.Raise(*Owner);
}

void FlyingMover::OnFrame() {
  if (!owner) return;
  const engine::Transform& body = Transformer->transform;
  if (shadow && (ForceUpdateShadow || owner->IsMoving)) shadow->transform.SetPosition(body.Position() + shadowOffset);
  if (shadow && (ForceUpdateShadow || owner->IsRotating)) shadow->transform.SetAngle(body.Angle());
  if (ForwardToPositionWhenMoving && owner->IsMoving) TurnToGoal();
}

void FlyingMover::TurnToGoal() {
  owner->IsRotating = true;
  engine::Transform& body = Transformer->transform;
  // A share of the angle still left, so the turn slows towards its end: at speed 180 and 0.02
  // seconds it is 0.04, or 2 degrees of 50. The clamp keeps a long frame from turning past the
  // goal.
  const float share = std::clamp(rotationSpeed * engine::DeltaTime() / 90, 0.0f, 1.0f);
  body.SetAngle(body.Angle() + Helper::TurnTo(body, ToPosition) * share);
}

}  // namespace ZD
