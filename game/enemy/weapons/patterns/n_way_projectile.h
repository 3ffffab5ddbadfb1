// Several fans, one after another, each bullet by bullet if wanted.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace ZD {

class NWayProjectile : public GunWeapon {
 public:
  bool UseParentRotation = true;  // looks where the skill's object does; else up
  int rowWay = 1, numWay = 0;     // fans, and the bullets of each
  float angleBetweenBullet = 20;
  float timeBetweenWay = 0.1f, timeBetweenBullet = 0;

  using Weapon::Attack;
  void Attack() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine FireRow(float delay);
};

}  // namespace ZD
