// Enemies slide down a rope, one after the other, and jump off at its end. It never tells of an end: wait for their
// deaths.
#pragma once

#include <vector>

#include "engine/time/curve.h"
#include "game/battle/spawners/point_spawners.h"

namespace engine {
class Animator;
class LineRenderer;
}  // namespace engine

namespace ZD {

// The figure on the rope. It is drawn sliding to the left.
class RopeSlideAnim : public engine::Component {
 public:
  engine::Ref<engine::Animator> AnimSpawn;  // "Jump"
  float TimeJump = 0.75f;
  engine::Event<> OnFinishJump;

  void SlideOnRope(const engine::Vec3& des, float speed, const engine::Curve& curve);  // from its parent's origin

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Jump();
};

class GoRopeSpawner : public BaseSpawner {
 public:
  struct WaveData {
    engine::Ref<Enemy> Prefab;
    int NumEnemies = 2;
    float Interval = 1;
    engine::Vec3 StartOffset;
    void Fields(engine::FieldList& f);
  };

  WaveData EnemyData;
  engine::Ref<RopeSlideAnim> sliderPrefab;
  engine::Vec3 DestinationPostion;  // where they let go, around the spawner
  engine::Vec2 SpawnOffset;
  float SpeedMove = 3;
  engine::Curve MoveCure;
  engine::Box PatrolBox{{0, 0}, {1, 1}};  // in the world

  engine::Ref<engine::LineRenderer> LaserRenderer;  // the rope
  engine::Ref<engine::Object> Milestone;            // what it is tied to, so far behind the destination
  float LengthToMilestone = 1;

  int TotalUnit() const override { return !Loop && EnemyData.Prefab ? EnemyData.NumEnemies : 0; }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 protected:
  engine::Routine SpawnRun() override;

 private:
  void DrawRope();
  void SpawnEnemy();
  std::vector<engine::LifeRef<RopeSlideAnim>> sliders;
};

// A whole row at once, each on a rope of his own. The ropes hang there from the beginning.
class RopeRowSpawner : public MultiPointSpawnAndEndSpawn {
 public:
  engine::Ref<engine::LineRenderer> Rope;  // hung at each point, down to its end

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
};

}  // namespace ZD
