// One bullet an attack, out of the muzzle.
#pragma once

#include "engine/core/math.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class SingleShotWeapon : public Weapon {
 public:
  engine::Vec3 Offset;            // the muzzle
  bool useParentRotation = true;  // fires where the weapon looks, `angle` clockwise from there; else from up

  engine::Ref<engine::Object> effectGun;  // at the muzzle
  engine::Vec2 offsetFx;
  float rotateFx = 0;
  engine::Vec3 scale{1, 1, 1};

  engine::Ref<engine::Object> FxOnMaxDistance;  // where a bullet has flown as far as it may
  engine::Vec3 FxOnMaxDistanceOffset, FxOnMaxDistanceScale{1, 1, 1};

  using Weapon::Attack;
  void Attack() override;
  void PlayFx() override;

  void Fields(engine::FieldList& f) override;

 protected:
  float FiringAngle() const;
  void TellWhenFar(Bullet& bullet);
};

}  // namespace ZD
