// A boss makes its entrance while the gate's warning runs; where there is no gate, at once.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class BossEntrance : public engine::Component {
 public:
  engine::Event<> OnEnter;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void Enter() { OnEnter.Raise(); }
};

}  // namespace ZD
