// Things on a map that break: crates, covers, barrels. They stand in the way, and free it when they fall.
#pragma once

#include "game/units/set_pieces/unit_decore.h"

namespace ZD {

class Obstacle : public UnitDecore {
 public:
  Obstacle() { DestroyWhenDie = false; }
  void Die() override;

 protected:
  float StatsDamage(float without) const;  // of the table, in this battle
};

// Enemies' bullets wear it down, too: a place to hide behind for a while.
class CoverObstacle : public Obstacle {
 public:
  CoverObstacle() { TakeDamageByEnemyBullet = true; }
};

// Its remains stay, and who waits for its death hears nothing.
class DieActiveObstacle : public Obstacle {
 public:
  void Die() override;
};

}  // namespace ZD
