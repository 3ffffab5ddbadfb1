// A boat that runs its path, sets its rider down at the end, and leaps at the vehicle.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/ai/movers/path_mover.h"

namespace ZD {

class TakeOffSkill;

// Who gets off a boat or a bike makes for the target of that.
Enemy& DropRider(const engine::Object& original, const engine::Vec3& place, const Enemy& ridden);

class JetskiPathMover : public PathMover {
 public:
  std::vector<engine::Vec3> Path;
  engine::Ref<engine::Object> EnemyPrefab;
  engine::Box PatrolBox{{-2, -2}, {2, 2}};  // the rider's
  engine::Vec3 offsetPosSpawn;              // from the path's end
  bool UseCurvePath = true;
  bool StartFromPath = true;  // jumps to its start, else it drives there first
  bool DestroyWhenCompleted = true;
  engine::Ref<TakeOffSkill> takeOffSkill;
  float timeAttackWarning = 0.5f;

  void Go(const engine::Vec3& position) override;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 protected:
  virtual void SpawnEnemy();

 private:
  void Init();
  engine::Routine TakeOff();
  void Land();
  std::vector<engine::Vec3> points;  // of this run
};

// Its rider is seen on it until he gets off.
class JetskiMoverPathNew : public JetskiPathMover {
 public:
  engine::Ref<engine::Object> EnemyObject;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 protected:
  void SpawnEnemy() override;
};

}  // namespace ZD
