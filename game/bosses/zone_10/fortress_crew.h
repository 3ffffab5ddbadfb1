// What moves the rail fortress's soldiers and towers.
#pragma once

#include <vector>

#include "engine/time/tween.h"
#include "game/units/enemy.h"

namespace ZD {

class GroundEnemyMover;
class PathToMove;
class SoldierGunAimingController;

// A soldier who comes out of a hatch and walks down the roof: the further, the higher his number.
class SoldierStandBoss10 : public engine::Component {
 public:
  engine::Ref<Enemy> Owner;
  engine::Ref<GroundEnemyMover> groundMover;  // its animator, if it has one, is told his "Speed"
  engine::Ref<SoldierGunAimingController> gunAming;
  float spacing = 0.55f;

  void MoveOut(int idx);
  void MoveIn(int idx);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Tween Walk(float distance);
  void ShowSpeed(float speed);
};

// Drives a tower to and fro for as long as it stands.
class TowerMoveBoss10 : public engine::Component {
 public:
  engine::Ref<StaticEnemy> owner;
  engine::Ref<PathToMove> pathToMove;

  void Move(std::vector<engine::Vec3> path);  // first to its start
  void Move();                                // along its own

  void Fields(engine::FieldList& f) override;

 private:
  void Patrol(const std::vector<engine::Vec3>& path);
};

}  // namespace ZD
