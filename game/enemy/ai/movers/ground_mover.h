// Find their way for any unit, at a speed of their own. Stopping them tells nobody.
#pragma once

#include "game/units/base_mover.h"

namespace engine {
class Animator;
class PathAgent;
}  // namespace engine

namespace ZD {

class GroundMover : public BaseMover {
 public:
  engine::Ref<engine::Animator> Anim;  // if any, gets "Speed": 1 while it goes
  engine::Ref<engine::PathAgent> ai;   // on the same object unless said

  void Go(const engine::Vec3& position) override;
  void Stop() override;
  void Pause() override { Stop(); }
  void Resume() override {}
  bool EnableRotation() const override;
  void SetEnableRotation(bool on) override;
  bool IsMoving() const override { return isMoving; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnDisabled() override { isMoving = false; }

 protected:
  virtual void SetMoving(bool on);
  bool isMoving = false;

 private:
  void OnTargetReached();
};

// Goes on after a pause, and can tell its animator which way it walks.
class GroundUnitMover : public GroundMover {
 public:
  bool EnableAnimSpeed = false;
  bool EnableAnimHorizontal = false, EnableAnimVertical = false;  // "X" and "Y": the last frame's step

  GroundUnitMover() { moveSpeed = 1; }

  void SetMoveSpeed(float speed) override;
  void Resume() override;
  float RotationSpeed() const override;
  void SetRotationSpeed(float speed) override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;

 protected:
  void SetMoving(bool on) override;

 private:
  engine::Vec2 prePos;
};

}  // namespace ZD
