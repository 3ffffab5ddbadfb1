// Movers that make new ways around their target again and again, until they are stopped.
#pragma once

#include <string>

#include "game/enemy/ai/movers/path_mover.h"

namespace engine {
class Animator;
}

namespace ZD {

class RingPathMover : public PathMover {
 public:
  float pathDistance = 3;  // of the ring from the target
  bool UseCurvePath = true;
  engine::EPath pathType = engine::EPath::CatmullRom;  // of the curve, if it goes along one
  float rotateDelay = 0;                               // it looks that share of its way ahead, and so drifts

  void Fields(engine::FieldList& f) override;

 protected:
  virtual std::vector<engine::Vec3> Plan(engine::Vec2 target) = 0;
  virtual void MoveNext(const std::vector<engine::Vec3>& points);
  virtual void TakePath();
  engine::Vec2 Middle() const;
};

// A bike that swerves around its target by fixed corners.
class MotoBikePathMover : public RingPathMover {
 public:
  int pathNumb = 6;                // corners of a lap
  float pathDistanceMultiple = 2;  // how far a lap is stretched and wound; 0 is a circle
  engine::Ref<engine::Object> EnemyPrefab;
  engine::Ref<engine::Object> offsetPosSpawn;  // where its rider gets off; on the spot without one

  void Go(const engine::Vec3& position) override;
  void SpawnEnemy();

  void Fields(engine::FieldList& f) override;

 protected:
  std::vector<engine::Vec3> Plan(engine::Vec2 target) override;
};

// A car that drives at its target, past it, and around. Once stopped it stands for the rest of its life.
class ChasePlayerPathMover : public RingPathMover {
 public:
  engine::Ref<engine::Animator> baseAnimator;
  std::string animatorTrigger = "Drift";  // at each new way
  std::vector<engine::Vec3> FirstPath;
  bool startAtPath = false;                               // jumps to the start of that
  float clampDistance = 2;                                // so many times nearer is its first corner
  float revokeDistance = 2, revokeTime = 3;               // away from the target for that long, it thinks again
  engine::Vec2 bottomLeft{-3, -1e6f}, topRight{3, 1e6f};  // it stays between these

  void Go(const engine::Vec3& position) override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnLateFrame() override;

 protected:
  std::vector<engine::Vec3> Plan(engine::Vec2 target) override;
  void MoveNext(const std::vector<engine::Vec3>& points) override;
  void TakePath() override;

 private:
  bool isActive = false, firstStart = false;
  float t = 0;
};

}  // namespace ZD
