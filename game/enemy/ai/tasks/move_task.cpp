/*
 * Takes the mover for one run, listens for its arrival, and at the stop lets go of it and gives
 * its speed back.
 */
#include "game/enemy/ai/tasks/move_task.h"

#include "game/units/strikes/slowdown.h"

namespace ZD {

void MoveTask::OnStart() {
  mover = agent->Mover;
  if (!mover) return End(false);
  mover->OnDone.Add(this, &MoveTask::OnDone);
  Go(Goal());
}

void MoveTask::OnStop(bool /*interrupted*/) {
  if (!mover) return;
  mover->OnDone.Remove(this, &MoveTask::OnDone);
  if (ownSpeed) Slowdown::SetOwnSpeed(*mover, *ownSpeed);
  ownSpeed.reset();
}

void MoveTask::SetSpeed(float speed) {
  ownSpeed = Slowdown::OwnSpeed(*mover);
  mover->SetMoveSpeed(speed);
}

void MoveTask::SetOwnSpeed(float speed) {
  // Only the first call remembers the speed, so repeated calls still restore the earlier one.
  if (!ownSpeed) ownSpeed = Slowdown::OwnSpeed(*mover);
  Slowdown::SetOwnSpeed(*mover, speed);
}

}  // namespace ZD
