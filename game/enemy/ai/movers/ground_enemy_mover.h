// Finds its way around what stands on the map. Its object has a path agent; the walking itself is that one's.
#pragma once

#include "game/enemy/ai/movers/enemy_mover.h"

namespace engine {
class Animator;
class PathAgent;
}  // namespace engine

namespace ZD {

class GroundEnemyMover : public EnemyMover {
 public:
  engine::Ref<engine::Animator> Anim;  // if any, gets "Speed": 1 while it goes
  engine::Ref<engine::PathAgent> ai;   // on the same object unless said

  void SetMoveSpeed(float speed) override;
  void Go(const engine::Vec3& position) override;
  void Stop() override;
  void Pause() override { Stop(); }  // its mind sends it on
  void Resume() override;
  bool EnableRotation() const override;
  void SetEnableRotation(bool on) override;
  float RotationSpeed() const override;
  void SetRotationSpeed(float speed) override;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 protected:
  void TakeSpeeds() override;
  virtual void OnTargetReached();  // or as near as it can get
  virtual void ShowSpeed(float speed);
};

}  // namespace ZD
