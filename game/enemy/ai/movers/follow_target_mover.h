// Always goes forward, and turns after its owner's target: the nearer that is and the longer it goes, the harder.
#pragma once

#include "game/enemy/ai/movers/enemy_mover.h"
#include "game/enemy/ai/movers/steering.h"

namespace ZD {

class FollowTargetMover : public EnemyMover {
 public:
  float FollowTime = -1;  // seconds after which it keeps to where the target was; for ever at 0 and below
  engine::Vec2 TargetOffset;
  float StopDistance = 0.1f;
  bool CanRotate = true;
  float RotateAcceleration = 0.1f, StartRotateAcceleration = 0, MaxRotationAcceleration = 3;

  void Go(const engine::Vec3& ignored) override;
  void Stop() override;
  void Pause() override { life.isMoving = false; }
  void Resume() override { life.isMoving = life.isPlaying; }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  void Turn(float distance, float seconds);

  struct Life {
    Steering steering;
    float age = 0;
    engine::Vec2 destination;
    bool isMoving = false, isPlaying = false;  // the second also in a pause
  };
  Life life;
};

}  // namespace ZD
