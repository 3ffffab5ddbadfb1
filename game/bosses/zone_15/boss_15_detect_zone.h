// A pool of lamplight. The fort's guns fire only while the vehicle stands in one.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class Boss15DetectZone : public engine::Component {
 public:
  bool active = false;

  void OnStay(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
};

}  // namespace ZD
