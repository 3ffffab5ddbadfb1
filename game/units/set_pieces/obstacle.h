// Things on a map that break: crates, covers, barrels. They stand in the way, and free it when they fall.
#pragma once

#include "engine/time/routine.h"
#include "game/units/set_pieces/unit_decore.h"

namespace ZD {

class Obstacle : public UnitDecore {
 public:
  Obstacle() { DestroyWhenDie = false; }
  void Die() override;

 protected:
  float StatsDamage(float without) const;  // of the table, in this battle
};

// Knows the vehicle as its target, for what is wired to its hits.
class ActionObstacle : public Obstacle {
 public:
  void OnEnabled() override;

 private:
  engine::Routine TargetVehicle();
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
  void Fields(engine::FieldList& f) override;

 private:
  void TakeWiredDamage(float value) { TakeDamage(value, true); }
};

}  // namespace ZD
