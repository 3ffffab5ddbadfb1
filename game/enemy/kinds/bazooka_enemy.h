// Turns all its launchers to the target before they fire.
#pragma once

#include "game/units/ground_enemy.h"

namespace ZD {

class BazookaEnemyv3 : public GroundEnemy {
 public:
  using GroundEnemy::Attack;
  void Attack() override;
};

}  // namespace ZD
