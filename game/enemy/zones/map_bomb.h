// Bursts when the player's vehicle touches it.
#pragma once

#include "engine/core/layers.h"
#include "game/units/set_pieces/obstacle.h"

namespace ZD {

class MapBomb : public Obstacle {
 public:
  float damage = 0;  // the table's unless the template says it

  void Init() override;
  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 protected:
  void Burst(engine::Collider& victim);
};

// Rolls along: bursts at whatever its layers name, and at walls if it can.
class MovingBomb : public MapBomb {
 public:
  bool canImpactObstacle = false;
  engine::LayerMask layerMask;

  void Explose() { Die(); }
  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnHit(const engine::Contact& contact) override;
};

}  // namespace ZD
