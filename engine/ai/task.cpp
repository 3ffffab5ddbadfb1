#include "engine/ai/task.h"

#include "engine/time/clock.h"

namespace engine {

EStatus Task::Tick() {
  if (!begun) {
    begun = true;
    status = EStatus::Running;
    ++run;
    elapsed = 0;
    Try(&Task::OnStart);
  } else {
    elapsed += DeltaTime();
  }
  if (IsRunning()) Try(&Task::OnTick);
  if (!IsRunning()) begun = false;
  return status;
}

// A step that raises an exception ends its run, so that the tree can do something else.
void Task::Try(void (Task::*step)()) {
  try {
    (this->*step)();
  } catch (...) {
    LogException(object->Path().c_str());
    End(false);
  }
}

void Task::End(bool success) {
  if (!IsRunning()) return;
  status = success ? EStatus::Success : EStatus::Failure;
  OnStop(false);
}

void Task::Interrupt() {
  begun = false;
  if (!IsRunning()) return;
  status = EStatus::Failure;
  try {
    OnStop(true);
  } catch (...) {  // the others that the tree leaves have to stop as well
    LogException(object->Path().c_str());
  }
}

std::function<void()> Task::Ending(bool success) {
  return [task = Ref<Task>(this), run = run, success] {
    if (task && task->run == run) task->End(success);
  };
}

}  // namespace engine
