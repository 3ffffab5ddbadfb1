// Runs what a template wires to it when its object is switched on and off.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class CommonTrigger : public engine::Component {
 public:
  float OnEnableDelay = 0;  // game time
  engine::Event<> On_Enable, On_Disable;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override { On_Disable.Raise(); }

 private:
  engine::Routine RaiseLater();
};

}  // namespace ZD
