// One bullet that glides along its right axis, as far as MaxDistance.
#pragma once

#include "engine/time/curve.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

class SingleShotWeaponCurve : public GunWeapon {
 public:
  engine::Curve tweenCurve;

  using Weapon::Attack;
  void Attack() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Fire();
};

}  // namespace ZD
