// Flies straight to its place, whatever lies below, and drags a shadow over the ground.
#pragma once

#include "engine/time/tween.h"
#include "game/units/dynamic_enemy.h"

namespace ZD {

class FlyingEnemy : public DynamicEnemy {
 public:
  engine::Ref<engine::Object> shadowPrefab;
  engine::Vec3 shadowOffset{0, -0.2f};
  bool ForceUpdateShadow = false;  // also while it neither moves nor turns
  engine::Vec3 TargetPos;          // of the last move

  void MoveTo(const engine::Vec3& position) override;
  void Idle() override;  // at the end of its way, at once
  void Stop() override;  // where it is
  void ChangeMoveSpeed(float newMoveSpeed) override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  engine::Tween moveTweener;
  float tweenSpeed = 0;  // with which the running move began
  engine::LifeRef<engine::Object> shadow;
};

}  // namespace ZD
