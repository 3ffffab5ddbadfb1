/*
 * Hands each goal to a path agent and reports the end of the way as OnDone. Speeds and turning are
 * written through to the agent, which does the walking, while ToPosition keeps the goal for Resume
 * to use.
 */
#include "game/enemy/ai/movers/ground_enemy_mover.h"

#include "engine/ai/path_agent.h"
#include "engine/anim/animator.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<GroundEnemyMover> registered;

void GroundEnemyMover::Fields(engine::FieldList& f) {
  EnemyMover::Fields(f);
  f("Anim", Anim)("ai", ai);
}

void GroundEnemyMover::OnCreated() {
  // TakeSpeeds and the setters write to ai unchecked, so the agent has to be found before any of
  // them runs.
  if (!ai) ai = Get<engine::PathAgent>();
  ai->Reached.Add(this, &GroundEnemyMover::OnTargetReached);
  ai->Unreachable.Add(this, &GroundEnemyMover::OnTargetReached);
  EnemyMover::OnCreated();
}

void GroundEnemyMover::TakeSpeeds() {
  SetMoveSpeed(owner->MoveSpeed);
  SetRotationSpeed(owner->RotateSpeed);
}

void GroundEnemyMover::SetMoveSpeed(float speed) { moveSpeed = ai->speed = speed; }
bool GroundEnemyMover::EnableRotation() const { return ai->turns; }
void GroundEnemyMover::SetEnableRotation(bool on) { ai->turns = on; }
float GroundEnemyMover::RotationSpeed() const { return ai->turnSpeed; }
void GroundEnemyMover::SetRotationSpeed(float speed) { ai->turnSpeed = speed; }

void GroundEnemyMover::Go(const engine::Vec3& position) {
  SetMoving(true);
  ToPosition = position;
  ai->SetDestination(position);
  ai->SearchNow();
  ShowSpeed(1);
  OnStart.Raise(*Owner);
}

void GroundEnemyMover::Stop() {
  SetMoving(false);
  ai->Halt();
  ShowSpeed(0);
  OnDone.Raise(*Owner);
}

void GroundEnemyMover::Resume() {
  if (IsMoving()) Go(ToPosition);
}

// Both Reached and Unreachable lead here, so OnDone doesn't tell whether the goal was gained.
void GroundEnemyMover::OnTargetReached() {
  SetMoving(false);
  ShowSpeed(0);
  OnDone.Raise(*Owner);
}

void GroundEnemyMover::ShowSpeed(float speed) {
  if (Anim) Anim->Set("Speed", speed);
}

}  // namespace ZD
