#include "game/modes/boss/timed_arena.h"

#include "engine/time/clock.h"
#include "game/core/clock/timer_system.h"

namespace ZD {

void TimedArena::CountSeconds() {
  TimerSystem::Instance->OnChangeValueTimer.Add(this, [this](int64_t) {
    if (isActived && engine::TimeScale() > 0) ++totalSeconds;
  });
}

void TimedArena::OnFrame() {
  if (isActived) totalMiliseconds += engine::DeltaTime();
}

}  // namespace ZD
