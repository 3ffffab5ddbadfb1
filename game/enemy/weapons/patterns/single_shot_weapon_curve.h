// One bullet that glides along its right axis, as far as MaxDistance.
#pragma once

#include "engine/time/curve.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class SingleShotWeaponCurve : public Weapon {
 public:
  engine::Curve tweenCurve;
  engine::Ref<engine::Object> effectGun;
  engine::Vec2 offsetFx;
  float rotateFx = 0;
  engine::Vec3 scale{1, 1, 1};

  using Weapon::Attack;
  void Attack() override;
  void PlayFx() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Fire();
};

}  // namespace ZD
