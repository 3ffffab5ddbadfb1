// Raises two events in turn, for ever. Each waits until what the other began has said that it is done.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace ZD {

class LoopTimeEvent : public engine::Component {
 public:
  engine::Event<> event1, event2;
  float delayEvent1 = 0, delayEvent2 = 0;  // the least seconds before each, since the other

  void Active() { Run(TakeTurns()); }
  void Even1Done() { event1Done = true; }
  void Event2Done() { event2Done = true; }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine TakeTurns();

  bool event1Done = true, event2Done = true;
};

}  // namespace ZD
