#include "game/enemy/ai/tasks/move_task.h"

#include "game/modes/skills/slowdown.h"

namespace ZD {

void MoveTask::OnStart() {
  if (!agent->Mover) return End(false);
  agent->Mover->OnDone.Add(this, &MoveTask::OnDone);
  Go(Goal());
}

void MoveTask::OnStop(bool /*interrupted*/) {
  if (!agent->Mover) return;
  agent->Mover->OnDone.Remove(this, &MoveTask::OnDone);
  if (ownSpeed) agent->Mover->SetMoveSpeed(*ownSpeed);
  ownSpeed.reset();
}

void MoveTask::SetSpeed(float speed) {
  ownSpeed = Slowdown::OwnSpeed(*agent->Mover);
  agent->Mover->SetMoveSpeed(speed);
}

}  // namespace ZD
