// Each shot is a fan of small bullets.
#pragma once

#include "game/core/utils/brace_text.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

class MachineGun : public TankWeapon {
 public:
  void SetSubstatsMachineGun(const Helper::SubStats& record);
  void Fields(engine::FieldList& f) override;

 protected:
  void CreateBullet_Front(float damage) override;
  void CreateBullet_Diagonal(float angle, float damage) override;

 private:
  int numberBullet = 3;
  float angleBetweenBullet = 1;
  float percentDamagePerBullet = 0.4f;
};

}  // namespace ZD
