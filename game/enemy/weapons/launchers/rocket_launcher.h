// Sends one rocket at its target with each attack.
#pragma once

#include "game/enemy/weapons/weapon.h"

namespace ZD {

class Rocket;

class RocketLauncher : public Weapon {
 public:
  engine::Ref<engine::Object> Icon;        // the rocket on the launcher: gone while one flies
  engine::LifeRef<engine::Object> Target;  // without one its rockets fly straight on
  bool UseOwnerTarget = false;
  bool RandomTargetOffset = false;  // how exactly it aims
  float RandomTargetOffsetRadius = 0.5f;

  // Of the rockets.
  bool FollowTarget = false;
  float RocketFollowTime = 0;
  bool CanRotate = true;
  float StartRotateAcceleration = 2, RotateAcceleration = 0.1f;
  bool HaveAttackWarning = true;
  float HideAttackWarningTime = -1, TimeRocketAlive = -1;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { ShowIcon(true); }

 protected:
  virtual void LimitAndMark(Rocket& rocket) const;

 private:
  void SetUp(Rocket& rocket);
  void ShowIcon(bool show) const;
};

// Its rockets know by themselves how long they fly and what they mark.
class RoketFllow : public RocketLauncher {
 protected:
  void LimitAndMark(Rocket& /*rocket*/) const override {}
};

}  // namespace ZD
