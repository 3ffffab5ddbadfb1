// On the trigger of something heavy that moves: enemy soldiers in its way fall.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class RunsOver : public engine::Component {
 public:
  void OnEnter(engine::Collider& other) override;
};

}  // namespace ZD
