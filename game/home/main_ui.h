// The root of the home screen.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace ZD {

class MainUI : public engine::Component {
 public:
  void OnStarted() override { Run(Arrive()); }

 private:
  engine::Routine Arrive();
};

}  // namespace ZD
