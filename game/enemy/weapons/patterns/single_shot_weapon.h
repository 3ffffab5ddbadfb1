// One bullet an attack, out of the muzzle.
#pragma once

#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

class SingleShotWeapon : public GunWeapon {
 public:
  engine::Vec3 Offset;            // the muzzle
  bool useParentRotation = true;  // fires where the weapon looks; else from up

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 protected:
  virtual engine::Vec3 Muzzle() const { return transform.ToWorld(Offset); }
  float FiringAngle() const { return useParentRotation ? Facing() : -angle; }
};

}  // namespace ZD
