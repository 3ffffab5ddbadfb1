// Moves by its mover, and knows how it moves and whither it aims.
#pragma once

#include "game/units/dynamic_enemy.h"

namespace ZD {

class GroundEnemy : public DynamicEnemy {
 public:
  engine::Vec3 Position, PrePosition;  // in this frame and the one before
  float speed2 = 0;                    // the square of the way between them
  engine::Vec3 AimDirection;           // to its target, since it noticed that

  void MoveTo(const engine::Vec3& position) override;
  void Stop() override { Idle(); }
  void Ready() override;
  void ChangeMoveSpeed(float newMoveSpeed) override;
  bool EnableRotation() const override;
  void SetEnableRotation(bool on) override;
  using DynamicEnemy::Pause;
  void Pause() override;

  void OnEnabled() override;
  void OnStarted() override;
  void OnFrame() override;
};

}  // namespace ZD
