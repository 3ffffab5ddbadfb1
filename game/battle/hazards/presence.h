// Triggers that know who is in them, for others to ask.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace ZD {

class BaseTank;
class Enemy;

class PlayerColliderCheck : public engine::Component {
 public:
  engine::Ref<BaseTank> effectedTank;

  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
};

// Forgets the vehicle a moment after it has left, and not when it has fallen there.
class DetectPlayerTriggerStay : public engine::Component {
 public:
  engine::Ref<BaseTank> tank;
  std::vector<engine::LifeRef<Enemy>> enemies;
  bool isPauseMove = false;

  bool IsEmpty() const { return !tank && enemies.empty(); }

  void OnStay(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;

 private:
  engine::Routine Forget(engine::Ref<BaseTank> leaving);
};

}  // namespace ZD
