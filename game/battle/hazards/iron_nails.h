// Hurts the vehicle with each physics step that it stands on them.
#pragma once

#include "game/units/set_pieces/obstacle.h"

namespace ZD {

class IronNails : public Obstacle {
 public:
  float damage = 0;

  void Fields(engine::FieldList& f) override;
  void OnStay(engine::Collider& other) override;
};

}  // namespace ZD
