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

 protected:
  // The angle of a fan's first bullet: an even number of them leaves the middle free.
  float Middle(float facing, int count) const { return count % 2 ? facing : facing - angleBetweenBullet / 2; }
};

}  // namespace ZD
