// Each shot is a fan of small bullets.
#pragma once

#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

class MachineGun : public TankWeapon {
 public:
  int numberBullet = 3;
  float angleBetweenBullet = 1;
  float percentDamagePerBullet = 0.4f;

  void Fields(engine::FieldList& f) override;

 protected:
  void CreateBullet_Front(float damage) override;
  void CreateBullets_Diagonal(float left, float right) override;

 private:
  void Fan(float angle, int count, float damage, bool hasStats);
};

}  // namespace ZD
