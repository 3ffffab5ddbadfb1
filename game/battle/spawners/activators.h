// Activators that do something when they begin and end: tell others, wake sleeping units, raise a row of barriers.
#pragma once

#include <vector>

#include "game/battle/spawners/auto_activator.h"

namespace ZD {

class BaseAutoObstacle;

// Tells of its beginning and of its end twice: at once, as a warning, and when its delay has passed.
class SeftAutoActivator : public AutoActivator {
 public:
  engine::Event<> OnActive, OnDeactive;

  void Active() override;
  void Deactivate() override;
  void Go() { Active(); }
  void GoDeactive();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override { isActive = false; }

 private:
  engine::Routine Begin();
  engine::Routine End();
};

// Its units are hidden until it begins, and fall asleep where they are when it ends.
class SimpleAutoActivator : public AutoActivator {
 public:
  struct UnitData {
    engine::LifeRef<GameUnit> Unit;
    float ActiveDelay = 0, DeactivateDelay = 0;
    void Fields(engine::FieldList& f);
  };
  std::vector<UnitData> Units;

  void Active() override;
  void Deactivate() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Wake();
  engine::Routine PutToSleep();
};

// Obstacles rise one after the other, and sink again, the last one first.
class AutoObstacleActivator : public AutoActivator {
 public:
  engine::Ref<BaseAutoObstacle> ObstaclePrefab;
  std::vector<engine::Vec2> Positions;  // in the world
  engine::Vec2 Offset;
  engine::Vec3 Scale{1, 1, 1};
  float Rotation = 0;
  engine::Ref<engine::Object> Parent;
  float ActiveInterval = 1, DeactivateInterval = 1;
  bool DestroyAfterDeactivating = false;  // each goes so many seconds after it has sunk
  float DestroyTime = 3;
  int YieldsAt = -1;  // the row sinks early once so few fighters are left below it; -1: never

  void Active() override;
  void Deactivate() override;
  void DeactivateTrigger();  // whatever its condition says, once it has begun

  void Fields(engine::FieldList& f) override;

 private:
  using Obstacles = std::vector<engine::LifeRef<BaseAutoObstacle>>;
  engine::Routine Raise();
  engine::Routine Lower();
  engine::Routine Yield();
  bool HasTargetWon() const;

  Obstacles obstacles;
  engine::RoutineHandle raising;
};

}  // namespace ZD
