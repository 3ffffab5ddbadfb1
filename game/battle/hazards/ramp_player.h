// A slope that rises toward the top of the map: the vehicle climbs slowly, and comes down fast.
#pragma once

#include "engine/core/component.h"
#include "game/battle/hazards/stride.h"

namespace ZD {

class RampPlayer : public engine::Component {
 public:
  float effectSpeed = 1;  // units a second

  void Fields(engine::FieldList& f) override;
  void OnStay(engine::Collider& other) override;

 private:
  Stride stride;
};

}  // namespace ZD
