/*
 * Turns throttle and steering into the motion of a body, once a step. SetInputVector only stores
 * the input, which stays in force until the next call. Each step adds thrust, then damps the
 * slide, and turns last, so both use the heading from before the turn.
 */
#include "game/bosses/zone_25/miniboss_25_move_controller.h"

#include "engine/physics/body.h"
#include "engine/time/clock.h"

namespace ZD {

static const engine::Registered<Miniboss25MoveController> registered;

void Miniboss25MoveController::Fields(engine::FieldList& f) {
  f("accelerationFactor", accelerationFactor)("turnFactor", turnFactor)("driftFactor", driftFactor);
  f("accelerationInput", accelerationInput)("steeringInput", steeringInput)("rotationAngle", rotationAngle);
}

void Miniboss25MoveController::OnCreated() { carRigidbody2D = object.Need<engine::Body>(); }

void Miniboss25MoveController::SetInputVector(engine::Vec2 input) {
  steeringInput = input.x;
  accelerationInput = input.y;
}

void Miniboss25MoveController::OnStep() {
  ApplyEngineForce();
  Kill();
  ApplySteering();
}

void Miniboss25MoveController::ApplyEngineForce() {
  const float force = accelerationInput * accelerationFactor;
  carRigidbody2D->velocity += transform.Up() * (force / carRigidbody2D->mass * engine::DeltaTime());
}

void Miniboss25MoveController::Kill() {
  engine::Vec2& velocity = carRigidbody2D->velocity;
  // Takes away part of the sideways speed only: at driftFactor 0.95 a slide of 2 becomes 1.9.
  velocity -= transform.Right() * (velocity.Dot(transform.Right()) * (1 - driftFactor));
}

void Miniboss25MoveController::ApplySteering() {
  // This field holds the heading and overwrites the transform's angle, so a turn made elsewhere is
  // lost at the next step.
  rotationAngle -= steeringInput * turnFactor;
  transform.SetAngle(rotationAngle);
}

}  // namespace ZD
