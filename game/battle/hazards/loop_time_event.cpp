/*
 * Raises two events in turn without end. Each waits until the other has been reported done and its
 * delay has passed, whichever takes longer.
 */
#include "game/battle/hazards/loop_time_event.h"

#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<LoopTimeEvent> registered;

void LoopTimeEvent::Fields(engine::FieldList& f) {
  f("event1", event1)("event2", event2)("delayEvent1", delayEvent1)("delayEvent2", delayEvent2);
  f("Active", &LoopTimeEvent::Active)("Even1Done", &LoopTimeEvent::Even1Done)("Event2Done", &LoopTimeEvent::Event2Done);
}

engine::Routine LoopTimeEvent::TakeTurns() {
  for (;;) {
    co_await engine::Until([this] { return event2Done; });
    // Cleared before the event is raised, or a listener that reports done at once would have its
    // report wiped out.
    event1Done = false;
    event1.Raise();
    co_await engine::Seconds(delayEvent2);
    co_await engine::Until([this] { return event1Done; });
    event2Done = false;
    event2.Raise();
    co_await engine::Seconds(delayEvent1);
  }
}

}  // namespace ZD
