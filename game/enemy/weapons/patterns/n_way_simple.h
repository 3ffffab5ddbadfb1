// A fan of bullets at once, even on both sides of where the weapon looks.
#pragma once

#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

class NWaySimple : public GunWeapon {
 public:
  int numBullet = 1;
  float angleBetweenBullet = 20;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
