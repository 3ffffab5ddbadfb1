// A whole ring of bullets, with a few gaps to drive through. The first gap lies anywhere, the others evenly after it.
#pragma once

#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

class HoleCircleWeapon : public GunWeapon {
 public:
  int numberOfBullet = 45, numberOfLoophole = 4;
  float loopholeAngle = 20;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
