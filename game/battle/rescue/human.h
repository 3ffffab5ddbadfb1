// Somebody who was packed into a crate: waits, runs, and is glad.
#pragma once

#include <functional>

#include "engine/time/timer.h"
#include "game/effects/base_effect.h"

namespace ZD {

class Human : public BaseEffect {
 public:
  float moveSpeed = 1;  // units per second

  void Move(engine::Vec2 target, std::function<void()> arrived = nullptr);
  bool IsMoving() const;
  void PlayAnimationIdle();
  void PlayAnimationRun();
  // Calls once when that one comes so near.
  void NearesTarget(const engine::Object& target, float distance, std::function<void()> near);

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Ref<engine::Animator> animator;
  engine::Timer watching;
};

}  // namespace ZD
