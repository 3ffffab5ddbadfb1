/*
 * Two movers that leave the walking to a path agent and keep a moving flag of their own. Go passes
 * speed and goal to the agent; its answer, arrival or no way there, clears the flag and raises
 * OnDone. GroundUnitMover can set off again from the goal kept in ToPosition, and chooses what its
 * animator is told.
 */
#include "game/enemy/ai/movers/ground_mover.h"

#include "engine/ai/path_agent.h"
#include "engine/anim/animator.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<GroundMover> registered;
static const engine::Registered<GroundUnitMover> registeredUnit;

void GroundMover::Fields(engine::FieldList& f) {
  BaseMover::Fields(f);
  f("Anim", Anim)("ai", ai);
}

void GroundMover::OnCreated() {
  BaseMover::OnCreated();
  if (!ai) ai = Get<engine::PathAgent>();
  ai->Reached.Add(this, &GroundMover::OnTargetReached);
  ai->Unreachable.Add(this, &GroundMover::OnTargetReached);
}

bool GroundMover::EnableRotation() const { return ai->turns; }
void GroundMover::SetEnableRotation(bool on) { ai->turns = on; }

void GroundMover::Go(const engine::Vec3& position) {
  ToPosition = position;
  ai->speed = moveSpeed;
  ai->SetDestination(position);
  ai->SearchNow();
  SetMoving(true);
  if (Owner) OnStart.Raise(*Owner);
}

void GroundMover::Stop() {
  ai->Halt();
  SetMoving(false);
}

void GroundMover::OnTargetReached() {
  SetMoving(false);
  if (Owner) OnDone.Raise(*Owner);
}

void GroundMover::SetMoving(bool on) {
  isMoving = on;
  if (Anim) Anim->Set("Speed", on ? 1 : 0);
}

void GroundUnitMover::Fields(engine::FieldList& f) {
  GroundMover::Fields(f);
  f("EnableAnimSpeed", EnableAnimSpeed)("EnableAnimHorizontal", EnableAnimHorizontal);
  f("EnableAnimVertical", EnableAnimVertical);
}

// With the goal at its own place, a Resume before the first Go sends it nowhere.
void GroundUnitMover::OnEnabled() { ToPosition = prePos = transform.Position(); }

void GroundUnitMover::SetMoveSpeed(float speed) { moveSpeed = ai->speed = speed; }
float GroundUnitMover::RotationSpeed() const { return ai->turnSpeed; }
void GroundUnitMover::SetRotationSpeed(float speed) { ai->turnSpeed = speed; }

void GroundUnitMover::Resume() {
  if (!isMoving) Go(ToPosition);
}

void GroundUnitMover::SetMoving(bool on) {
  // Set here as well, since the base is only called when "Speed" is wanted.
  isMoving = on;
  if (EnableAnimSpeed) GroundMover::SetMoving(on);
}

void GroundUnitMover::OnFrame() {
  if (!isMoving || !Anim) return;
  const engine::Vec2 here = transform.Position();
  // A distance for each frame, not a speed: 1 unit a second to the right gives about 0.017 at 60
  // frames a second.
  if (EnableAnimHorizontal) Anim->Set("X", here.x - prePos.x);
  if (EnableAnimVertical) Anim->Set("Y", here.y - prePos.y);
  prePos = here;
}

}  // namespace ZD
