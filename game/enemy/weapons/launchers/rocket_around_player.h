// Its rockets appear ahead of the vehicle and come back at it.
#pragma once

#include "engine/core/layers.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class RocketAroundPlayer : public Weapon {
 public:
  float Distance2Player = 4.5f;
  engine::LayerMask LayersIgnor;  // where none can appear: it starts at the launcher then

  // Of the rockets.
  bool FollowTarget = false;
  float RocketFollowTime = 0;
  bool CanRotate = true, UseAttackWarning = false;
  float HideAttackWarningTime = -1;

  using Weapon::Attack;
  void Attack() override;
  void AttackWarning(bool show) override { UseAttackWarning = show; }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Vec2 PlaceAhead(const engine::Object& target) const;
};

}  // namespace ZD
