// Sends one rocket at its target with each attack. A warning before it marks the place that the rocket will go for.
#pragma once

#include "engine/core/math.h"
#include "engine/physics/layers.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class Rocket;

class RocketLauncher : public Weapon {
 public:
  engine::Ref<engine::Object> Icon;  // the rocket on the launcher: gone while one flies
  engine::LifeRef<engine::Object> Target;
  bool UseOwnerTarget = false;
  bool RandomTargetOffset = false;  // how exactly it aims
  float RandomTargetOffsetRadius = 0.5f;
  engine::Ref<engine::Object> AttackWarningPrefab;
  bool NeedUpdateAttackWarning = false;  // which follows the target

  // Of the rockets.
  bool FollowTarget = false;
  float RocketFollowTime = 0;
  bool CanRotate = true;
  float StartRotateAcceleration = 2, RotateAcceleration = 0.1f;
  bool HaveAttackWarning = true;
  float HideAttackWarningTime = -1, TimeRocketAlive = -1;

  using Weapon::Attack;
  void Attack() override;
  void AttackWarning(bool show) override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  struct Start {
    engine::Vec3 place;
    float angle;
  };
  virtual Start FindStart() const;

 private:
  engine::Object* FindTarget();
  void Aim();
  void SetUp(Rocket& rocket);
  engine::Vec2 offset;  // from the target
  bool hasAimed = false;
  engine::LifeRef<engine::Object> warning;
};

// Its rockets appear ahead of the target and come back at it.
class RocketAroundPlayer : public RocketLauncher {
 public:
  float Distance2Player = 4.5f;
  engine::LayerMask LayersIgnor;  // where none can appear: it starts at the launcher then

  void Fields(engine::FieldList& f) override;

 protected:
  Start FindStart() const override;
};

}  // namespace ZD
