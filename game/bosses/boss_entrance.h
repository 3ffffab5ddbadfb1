// A boss makes its entrance while the gate's warning runs; where no gate will warn, as in boss mode, at once.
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
