// A person of wax who stands about like a figure in a shop, and may be out of reach.
#pragma once

#include "game/units/set_pieces/obstacle.h"

namespace ZD {

class HiddenZombie : public Obstacle {
 public:
  bool dieActive = false;               // it can be hit
  engine::Ref<engine::Object> remains;  // of SpawnDie

  void SpawnDie();
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
};

}  // namespace ZD
