// They move an enemy along its patrol path, cut into short steps, beside whatever its mind does.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace ZD {

class Enemy;

class SteppingMover : public engine::Component {
 public:
  engine::Ref<Enemy> ThisEnemy;
  engine::Ref<engine::Object> Transformer;  // what is moved
  engine::Curve curveMove;
  int CutterPath = 3;  // steps from one point of the path to the next

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { tmpTween.Kill(); }

 protected:
  using Points = std::vector<engine::Vec3>;
  Points SubPoints(int first) const;  // from that point of the path on, without its last
  engine::Tween& Move(const Points& points, float speedFactor = 1);

  engine::Tween tmpTween;
  int indexTemp = 0;  // the step where it stands
};

// Walks in along the path's first points, and then wanders to and fro on the rest, if that has two steps.
class SlingMover : public SteppingMover {
 public:
  int IgnorePoint = 1;                     // the last of the way in
  float MultiSpeed1 = 1, MultiSpeed2 = 1;  // on the way in, and wandering

  void StartMove();
  void Fields(engine::FieldList& f) override;

 private:
  void Wander();
};

// Marches to the last step, with a pause after each.
class TankSpawnerMover : public SteppingMover {
 public:
  float TimeWaitBetweenMove = 1;

  void MoveStart();
  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& original) override;

 private:
  engine::Routine Halt();
  Points PathStock;
};

}  // namespace ZD
