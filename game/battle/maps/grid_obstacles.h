// Things that block the way and come, go or move: they tell the grid of ways, so that enemies walk around them and
// through where they were. Each stands beside the collider that blocks.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"

namespace engine {
class Collider;
}

namespace ZD {

class GameUnit;

class GridObstacle : public engine::Component {
 public:
  float updateError = 1;  // how far a corner or its rim may move untold

  void DoUpdateGraphs();  // tells where it was and where it is

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnDisabled() override { Leave(); }

 protected:
  bool HasCollider();  // it switches itself off without one
  bool IsDue() const;
  void Leave();

  engine::Ref<engine::Collider> coll2D;

 private:
  engine::Box prevBounds;
  float prevRotation = 0;
  bool prevEnabled = false;
};

// It never moves, but may be switched on and off.
class StaticGridObstacle2D : public GridObstacle {
 public:
  void OnEnabled() override;

 private:
  engine::Routine Arrive();
};

// It moves, turns, or has its collider switched.
class DynamicGridObstacle2D : public GridObstacle {
 public:
  float checkTime = 0.2f;  // real seconds between two looks

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  double lastCheckTime = -9999;
};

// The same until its owner falls; being hidden frees nothing.
class HouseGridObstacle2D : public DynamicGridObstacle2D {
 public:
  engine::Ref<GameUnit> owner;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override {}

 private:
  void OnOwnerDie(GameUnit& unit);
};

}  // namespace ZD
