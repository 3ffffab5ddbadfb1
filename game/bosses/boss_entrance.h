// A boss makes its entrance while the gate's warning runs; as the battle starts where the gate stays shut, as in boss
// mode; at once without a gate.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace ZD {

class BossEntrance : public engine::Component {
 public:
  engine::Event<> OnEnter;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void Enter() { OnEnter.Raise(); }
  engine::Routine EnterWithTheBattle();
};

}  // namespace ZD
