// What guns have in common, however many bullets they fire: a flash at the muzzle, and something to be seen where a
// bullet has flown as far as it may.
#pragma once

#include "engine/core/math.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class GunWeapon : public Weapon {
 public:
  engine::Ref<engine::Object> effectGun;
  engine::Vec2 offsetFx;
  float rotateFx = 0;
  engine::Vec3 scale{1, 1, 1};

  engine::Ref<engine::Object> FxOnMaxDistance;
  engine::Vec3 FxOnMaxDistanceOffset, FxOnMaxDistanceScale{1, 1, 1};

  void PlayFx() override;

  void Fields(engine::FieldList& f) override;

 protected:
  // Where the weapon looks, its own angle clockwise from there.
  float Facing() const { return transform.Angle() - angle; }
  // One bullet on its way.
  Bullet& Fire(const engine::Vec3& from, float speed, float direction);
  void TellWhenFar(Bullet& bullet);
};

}  // namespace ZD
