// For a helper on foot: walks as the enemies do, and can tell whether a way leads to where it is going.
#pragma once

#include <functional>

#include "game/enemy/ai/movers/ground_enemy_mover.h"

namespace ZD {

class AllySoldierMover : public GroundEnemyMover {
 public:
  // It answers in a later frame, and stops when there is no way.
  void SearchPathAI(float speed, std::function<void(bool)> reaches);
  void Fields(engine::FieldList& f) override;

 private:
  float distanceMaxCheck = 2;  // a way that ends so near is good enough
};

}  // namespace ZD
