// Moves a unit: who wants it somewhere asks its mover. Each kind has its own way of getting there.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace ZD {

class GameUnit;

class BaseMover : public engine::Component {
 public:
  engine::Ref<GameUnit> Owner;  // on the same object unless said
  engine::Vec3 ToPosition;      // of the last Go

  engine::Event<GameUnit&> OnDone;   // arrived or stopped; not for a move that another one replaced
  engine::Event<GameUnit&> OnStart;  // inside Go, once the move has begun

  virtual float MoveSpeed() const { return moveSpeed; }  // units a second
  virtual void SetMoveSpeed(float speed) { moveSpeed = speed; }
  virtual void Go(const engine::Vec3& position) = 0;
  // To be there in so many seconds, if it can: for whoever keeps a place that moves.
  void StepTo(engine::Vec2 place, float seconds, float fastest);
  virtual void Stop() = 0;
  virtual void Pause() = 0;  // Resume goes on from there
  virtual void Resume() = 0;
  virtual bool EnableRotation() const { return enableRotation; }  // whether it may turn the unit
  virtual void SetEnableRotation(bool on) { enableRotation = on; }
  virtual float RotationSpeed() const { return rotationSpeed; }
  virtual void SetRotationSpeed(float speed) { rotationSpeed = speed; }
  virtual bool IsMoving() const { return false; }
  virtual bool IsRotating() const { return false; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnStarted() override;

 protected:
  float moveSpeed = 0, rotationSpeed = 0;
  bool enableRotation = false;
};

}  // namespace ZD
