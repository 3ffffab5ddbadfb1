// Actions that work towards another object: for things that fly to their owner or stay with it.
#pragma once

#include "engine/core/event.h"
#include "game/vehicle/passives/base_action.h"

namespace ZD {

// Leaves its parent and stays on another object, without turning with that. It hides when that is gone.
class FollowObject : public BaseAction {
 public:
  engine::Ref<engine::Object> followTarget;
  engine::Vec2 offset;

  void OnInit() override;
  void OnUpdate() override;
  void Fields(engine::FieldList& f) override;
};

class MoveToTarget_ConditionDistance : public BaseAction {
 public:
  float distanceCheck = 0;  // it waits until the target is so near; not at 0
  float moveSpeed = 0;
  engine::Event<> actionComplete;  // with each update once it is there

  void OnInit() override;
  void Fields(engine::FieldList& f) override;

 protected:
  void Excute() override;

 private:
  bool Conditional();
  bool isMoving = false;
};

class NearTarget : public BaseAction {
 public:
  engine::Event<> eventComplete;  // with each update while it is near
  void SetDistance(float distance) { distanceCheck = distance; }
  void RemoveEvent() { eventComplete.Clear(); }

  void OnInit() override;
  void Fields(engine::FieldList& f) override;

 protected:
  void Excute() override { eventComplete.Raise(); }

 private:
  bool Conditional() const;
  float distanceCheck = 0;
};

}  // namespace ZD
