// A few streams of bullets like the arms of a pinwheel: with each attack they start a little further round.
#pragma once

#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

class PinwheelWeapon : public GunWeapon {
 public:
  int arms = 3;
  float turn = 9;  // degrees from one attack to the next, counter-clockwise

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 private:
  float heading = 0;
};

}  // namespace ZD
